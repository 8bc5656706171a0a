import type { ApplicationRule } from '@/api/kqRecords';
import type { ApplicationDraft } from './draft';

/** What keeps an application from being sent: the text, or its key, of the first rule that it breaks. */
type Fault = (draft: ApplicationDraft) => string | undefined;
type Rule = readonly [isBroken: unknown, text: string];

const firstBroken = (rules: Rule[]) => rules.find(([isBroken]) => isBroken)?.[1];

/** The company may ask for colleagues who vouch; then one is the least. */
export const guarantorsNeeded = ({ needSupport, atLeastNumber = 0 }: ApplicationRule) =>
  needSupport ? Math.max(1, atLeastNumber) : 0;

function guarantorRule({ rule, goodFriends }: Pick<ApplicationDraft, 'rule' | 'goodFriends'>): Rule {
  const least = guarantorsNeeded(rule);
  return [goodFriends.length < least, `请选择至少${least}个担保人`];
}

const startRule = ({ startTime }: ApplicationDraft): Rule => [!startTime, 'attendance.select_start_time_tips'];
const endRule = ({ endTime }: ApplicationDraft): Rule => [!endTime, 'attendance.select_finish_time_tips'];
const orderRule = ({ timeLength }: ApplicationDraft): Rule => [
  timeLength < 0,
  'attendance.endTime_cannot_startTime_tips',
];

export const leaveFault =
  (isEdit = false): Fault =>
  (draft) => {
    const { type, startTime = '', endTime = '', subTime, reason, rule } = draft;
    const isReversed: Rule = [startTime > endTime, '开始时间不能大于结束时间'];
    const crossesMonth = startTime.slice(0, 7) !== endTime.slice(0, 7);
    const balance = rule.countOverWorkTimes ? (rule.countOverWorkTimes.times ?? Number.POSITIVE_INFINITY) : 0;
    return firstBroken([
      [!type, 'attendance.select_leave_type_tips'],
      startRule(draft),
      endRule(draft),
      ...(isEdit
        ? [isReversed, [crossesMonth, 'attendance.select_same_month'] as const]
        : [[crossesMonth, 'attendance.not_supported_cross_month_tips'] as const, isReversed]),
      orderRule(draft),
      [isEdit && subTime > balance, 'attendance.insufficient_overtime_balance_tips'],
      guarantorRule(draft),
      [!reason, 'attendance.input_leave_reason_tips'],
    ]);
  };

export const overtimeFault: Fault = (draft) =>
  firstBroken([
    [!draft.type, 'attendance.select_work_overtime_type_tips'],
    [!draft.date, 'attendance.select_work_date_tips'],
    startRule(draft),
    endRule(draft),
    orderRule(draft),
    [draft.timeLength === 0, 'attendance.work_overtime_cannot_zero_tips'],
    guarantorRule(draft),
    [!draft.reason, 'attendance.input_work_overtime_reason_tips'],
  ]);

export const outingFault: Fault = (draft) =>
  firstBroken([
    [!draft.place, 'attendance.input_work_out_address_tips'],
    [!draft.date, 'attendance.select_work_out_date_tips'],
    startRule(draft),
    endRule(draft),
    orderRule(draft),
    guarantorRule(draft),
    [!draft.reason, 'attendance.input_work_outside_reason_tips'],
  ]);

export const tripFault: Fault = (draft) =>
  firstBroken([
    [!draft.place, 'attendance.select_travel_address_tips'],
    startRule(draft),
    endRule(draft),
    [draft.timeLength === 0, 'attendance.travel_time_cannot_zero_tips'],
    orderRule(draft),
    guarantorRule(draft),
    [!draft.reason, 'attendance.select_location_business_trip_tips'],
  ]);

interface MakeUp extends Pick<ApplicationDraft, 'rule' | 'goodFriends' | 'startTime' | 'endTime'> {
  reason?: string;
}

/** The check-out may be missing: only what stands there has to come after the check-in. */
export const makeUpFault = (draft: MakeUp) =>
  firstBroken([
    [!draft.startTime, 'attendance.select_punch_in_time_tips'],
    [guarantorRule(draft)[0], '请选择担保人'],
    [draft.reason === undefined, 'attendance.input_supplement_check_in_reason_tips'],
    [draft.endTime && draft.startTime! > draft.endTime, 'attendance.select_start_time_early_end_time_tips'],
  ]);
