/*
 * Decides which fields of a draft keep it from being sent, and with which text. Each kind of
 * application lists its rules in order, partly from the shared builders for start, end, length and
 * guarantors, and `broken` turns the list into one text per field. The order counts twice: the
 * first broken rule of a field keeps its place there, and the fields come out in the order in
 * which they first failed. All conditions are worked out before any is looked at, so each one has
 * to bear missing values.
 */
import type { ApplicationRule } from '@/api/kqRecords';
import type { ApplicationDraft } from './draft';

/** What keeps an application from being sent: by field, the text or key of the first rule that is broken there. */
export type Faults = Partial<Record<keyof ApplicationDraft, string>>;
/**
 * An empty object means that the draft may go out.
 */
type Fault = (draft: ApplicationDraft) => Faults;
/**
 * isBroken is judged by truthiness, so a condition may yield a text or undefined in place of a
 * boolean.
 */
type Rule = readonly [isBroken: unknown, field: keyof ApplicationDraft, text: string];

/**
 * `??=` keeps the first text of a field. Without an endTime, leave from "2027-03-09 08:00" also
 * counts as reversed and as crossing a month, yet the user is told only to select the finish time.
 */
const broken = (rules: Rule[]) => {
  const faults: Faults = {};
  for (const [isBroken, field, text] of rules) if (isBroken) faults[field] ??= text;
  return faults;
};

/** The company may ask for colleagues who vouch; then one is the least. */
export const guarantorsNeeded = ({ needSupport, atLeastNumber = 0 }: ApplicationRule) =>
  needSupport ? Math.max(1, atLeastNumber) : 0;

/**
 * Asks for no more than these two fields, so that a make-up punch, which isn't a whole draft, can
 * use it too. Where no guarantor is needed, least is 0 and no length is below it.
 */
function guarantorRule({ rule, goodFriends }: Pick<ApplicationDraft, 'rule' | 'goodFriends'>): Rule {
  const least = guarantorsNeeded(rule);
  return [goodFriends.length < least, 'goodFriends', `请选择至少${least}个担保人`];
}

const startRule = ({ startTime }: ApplicationDraft): Rule => [
  !startTime,
  'startTime',
  'attendance.select_start_time_tips',
];
const endRule = ({ endTime }: ApplicationDraft): Rule => [!endTime, 'endTime', 'attendance.select_finish_time_tips'];
/**
 * Goes by the sign of timeLength and leaves the times alone. Zero passes; the kinds that refuse it
 * add a rule of their own.
 */
const orderRule = ({ timeLength }: ApplicationDraft): Rule => [
  timeLength < 0,
  'endTime',
  'attendance.endTime_cannot_startTime_tips',
];

/**
 * Called first with the mode and then with the draft: leaveFault() checks new leave,
 * leaveFault(true) an edit. Only an edit is held against the overtime balance.
 */
export const leaveFault =
  (isEdit = false): Fault =>
  (draft) => {
    const { type, startTime = '', endTime = '', subTime, reason, rule } = draft;
    // Comparing texts gives the order in time only because both are written from year to minute
    // with leading zeros.
    const isReversed: Rule = [startTime > endTime, 'endTime', '开始时间不能大于结束时间'];
    const crossesMonth = startTime.slice(0, 7) !== endTime.slice(0, 7);
    // Without countOverWorkTimes the balance is 0, so an edit that takes off 1 hour is refused. If
    // it is there but has no times, the balance is unlimited.
    const balance = rule.countOverWorkTimes ? (rule.countOverWorkTimes.times ?? Number.POSITIVE_INFINITY) : 0;
    return broken([
      [!type, 'type', 'attendance.select_leave_type_tips'],
      startRule(draft),
      endRule(draft),
      ...(isEdit
        ? [isReversed, [crossesMonth, 'endTime', 'attendance.select_same_month'] as const]
        : [[crossesMonth, 'endTime', 'attendance.not_supported_cross_month_tips'] as const, isReversed]),
      orderRule(draft),
      [isEdit && subTime > balance, 'type', 'attendance.insufficient_overtime_balance_tips'],
      guarantorRule(draft),
      [!reason, 'reason', 'attendance.input_leave_reason_tips'],
    ]);
  };

/**
 * A negative length and one of exactly 0 both fall on endTime but can't hold together, so each
 * gets its own text. The test for 0 is strict: timeLength must be a number.
 */
export const overtimeFault: Fault = (draft) =>
  broken([
    [!draft.type, 'type', 'attendance.select_work_overtime_type_tips'],
    [!draft.date, 'date', 'attendance.select_work_date_tips'],
    startRule(draft),
    endRule(draft),
    orderRule(draft),
    [draft.timeLength === 0, 'endTime', 'attendance.work_overtime_cannot_zero_tips'],
    guarantorRule(draft),
    [!draft.reason, 'reason', 'attendance.input_work_overtime_reason_tips'],
  ]);

/**
 * An outing of no length is accepted, unlike overtime and a trip.
 */
export const outingFault: Fault = (draft) =>
  broken([
    [!draft.place, 'place', 'attendance.input_work_out_address_tips'],
    [!draft.date, 'date', 'attendance.select_work_out_date_tips'],
    startRule(draft),
    endRule(draft),
    orderRule(draft),
    guarantorRule(draft),
    [!draft.reason, 'reason', 'attendance.input_work_outside_reason_tips'],
  ]);

export const tripFault: Fault = (draft) =>
  broken([
    [!draft.place, 'place', 'attendance.select_travel_address_tips'],
    startRule(draft),
    endRule(draft),
    [draft.timeLength === 0, 'endTime', 'attendance.travel_time_cannot_zero_tips'],
    orderRule(draft),
    guarantorRule(draft),
    [!draft.reason, 'reason', 'attendance.select_location_business_trip_tips'],
  ]);

/**
 * Times here may be bare hours such as "18:01"; both must have the same form, since makeUpFault
 * compares them as texts. Only an undefined reason counts as missing there.
 */
interface MakeUp extends Pick<ApplicationDraft, 'rule' | 'goodFriends' | 'startTime' | 'endTime'> {
  reason?: string;
}

/** The check-out may be missing: only what stands there has to come after the check-in. */
export const makeUpFault = (draft: MakeUp) =>
  broken([
    [!draft.startTime, 'startTime', 'attendance.select_punch_in_time_tips'],
    [guarantorRule(draft)[0], 'goodFriends', '请选择担保人'],
    [draft.reason === undefined, 'reason', 'attendance.input_supplement_check_in_reason_tips'],
    [draft.endTime && draft.startTime! > draft.endTime, 'endTime', 'attendance.select_start_time_early_end_time_tips'],
  ]);
