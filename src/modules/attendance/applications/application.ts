import { AlarmClock, ClockPlus, Footprints, type LucideIcon, Luggage, MapPinPlus, TreePalm } from 'lucide-react';
import type { ApplicationState } from '@/api/KQConstants';
import type {
  ApplicationRecord,
  AttachedSign,
  AuditStep,
  GuarantorEntry,
  NamedPerson,
  StoredFile,
  SupplementRecord,
} from '@/api/kqRecords';
import type { Tone } from '@/components/Status';
import { translate } from '@/translations';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';

/** The kinds that people apply for. */
export type Kind = 'Proposal' | 'OverWork' | 'Out' | 'Trip' | 'DayRecord' | 'OutSign';

/** How each kind is called and shown, and how the names of its lists on the wire begin. */
export const kinds: Record<Kind, { prefix: Prefix; name: string; icon: LucideIcon }> = {
  Proposal: { prefix: 'proposal', name: '请假', icon: TreePalm },
  OverWork: { prefix: 'overWork', name: '加班', icon: AlarmClock },
  Out: { prefix: 'out', name: '外出', icon: Footprints },
  Trip: { prefix: 'trip', name: '出差', icon: Luggage },
  DayRecord: { prefix: 'dayRecord', name: '补卡', icon: ClockPlus },
  OutSign: { prefix: 'outSign', name: '外勤补签', icon: MapPinPlus },
};
type Prefix = 'proposal' | 'overWork' | 'out' | 'trip' | 'dayRecord' | 'outSign';
export const isKind = (kind: string | undefined): kind is Kind => !!kind && kind in kinds;

/** Where an application stands: a translation key and its colour. */
const stamps: Record<ApplicationState, readonly [text: string, tone: Tone]> = {
  Passed: ['attendance.state_passed', 'done'],
  Nopass: ['attendance.state_refused', 'refused'],
  Waiting: ['attendance.state_waiting', 'waiting'],
  Invalid: ['attendance.state_void', 'withdrawn'],
  WaitingInvalid: ['attendance.state_void_waiting', 'waiting'],
  Guarantee: ['attendance.state_guarantee', 'waiting'],
  HaveGuarantee: ['attendance.state_guaranteed', 'done'],
};
export const states: Partial<Record<string, readonly [text: string, tone: Tone]>> = stamps;

export const overtimeKinds: Record<string, string> = {
  Workingday: 'attendance.work_overtime_weekdays',
  Weekend: 'attendance.work_overtime_weekend',
  Legalholiday: 'attendance.work_overtime_holiday',
};
/** The kind of overtime in words; some servers tell it in words already. */
export const overtimeWords = (kind = '') => translate(overtimeKinds[kind] ?? '') || kind;

/** How far an application has come; its steps say "Waiting" long before it is their turn. */
const course: ApplicationState[] = [
  'Waiting',
  'Guarantee',
  'HaveGuarantee',
  'Passed',
  'Nopass',
  'WaitingInvalid',
  'Invalid',
];

/** Where an application stands by its steps and by its row in a list, the later of both: many records don't say it. */
function stateBy(steps: AuditStep[], row?: ApplicationState): ApplicationState | undefined {
  const has = (state: ApplicationState) => steps.some(({ auditStatus }) => auditStatus === state);
  const isPassed = steps.length > 0 && steps.every(({ auditStatus }) => auditStatus === 'Passed');
  const said = (['Nopass', 'WaitingInvalid', 'Waiting'] as const).find(has) ?? (isPassed ? 'Passed' : undefined);
  return course.findLast((state) => state === said || state === row);
}

/** An application with its lists under the same names for every kind. */
export interface Application {
  kind: Kind;
  operatorName?: string;
  image?: string | null;
  state?: ApplicationState;
  createTime?: string;
  startTime?: string | null;
  endTime?: string | null;
  timeLength?: number;
  /** The leave type, the kind of overtime, or the place. */
  detail?: string;
  reason?: string;
  memo?: string | null;
  auditReason?: string | null;
  steps?: AuditStep[];
  copied?: NamedPerson[];
  guarantors?: GuarantorEntry[];
  /** Companions, or the participants of overtime. */
  together?: NamedPerson[];
  signs?: Omit<AttachedSign, 'guid'>[];
  pictures?: StoredFile[];
}

/** Pictures and films can be shown; a file of another type is no evidence to look at. */
export const isSeen = ({ memo }: StoredFile) => !memo || /image|video/.test(memo);

/** Reads the record that a lookup or a list answered; `row` is the state of the row that led to it. */
export function readApplication(
  kind: Kind,
  record: ApplicationRecord | SupplementRecord,
  row?: ApplicationState,
): Application {
  const { prefix } = kinds[kind];
  const supplement = record as SupplementRecord;
  const isSupplement = kind === 'DayRecord' || kind === 'OutSign';
  const said = isSupplement ? supplement.auditStates : (record as ApplicationRecord).status;
  const steps = many(record[`${prefix}AuditDetailList`]);
  return {
    kind,
    operatorName: record.userName,
    image: record.image,
    state: said && said in stamps ? said : stateBy(steps, row),
    createTime: record.createTime,
    startTime: supplement.checkInTime ?? supplement.signTime ?? record.startTime,
    endTime: kind === 'DayRecord' ? supplement.checkOutTime : record.endTime,
    timeLength: record.timeLength,
    detail: kind === 'Proposal' || kind === 'OverWork' ? record.type : (record.place ?? supplement.signPlace),
    reason: record.reason,
    memo: (isSupplement && supplement.remark) || supplement.memo,
    auditReason: record.auditReason,
    steps,
    copied: many(record[`${prefix}CopyPersonList`]),
    guarantors: many(record[`${prefix}GuarantDetailList`]),
    together: many(record[`${prefix}TogetherDetailList`] ?? record.overWorkDetails),
    signs: many(record.signList),
    pictures: many((isSupplement && supplement.status && supplement.fileList) || record.imageList),
  };
}

/**
 * Reads the answer that an approver gets: the record under a name of its kind, and beside it the lists. A kind without
 * a record of its own there answers nothing.
 */
export function readAudit(
  kind: Kind,
  answer: Record<string, unknown>,
  row?: ApplicationState,
): Application | undefined {
  const { prefix } = kinds[kind];
  const told = (answer[`${prefix}Model`] ?? answer.attendanceOutSignRe) as ApplicationRecord | undefined;
  // Of a trip the lists alone may come.
  const record = told ?? (kind === 'Trip' ? ({} as ApplicationRecord) : undefined);
  const beside = Object.entries(answer).filter(([name]) => name.startsWith(prefix));
  return (
    record &&
    readApplication(
      kind,
      {
        ...record,
        ...Object.fromEntries(beside),
        imageList: (answer[`${prefix}imageList`] as StoredFile[] | undefined) ?? record.imageList,
        signList: (answer[`${prefix}SignList`] as ApplicationRecord['signList']) ?? record.signList,
        overWorkDetails: (answer.overWorkDetailList as NamedPerson[] | undefined) ?? record.overWorkDetails,
      },
      row,
    )
  );
}

const UNKNOWN = 'unknown-';
/** The id of somebody as the server knows it; of some a record tells only the name. */
export const idOf = ({ id }: { id: string }) => (id.startsWith(UNKNOWN) ? undefined : id);

/** The people of a record as forms and rows of faces take them. */
export const asPeople = (people: NamedPerson[]) =>
  people.map(({ operatorGuid, operatorName, operatorHead, image }, place) => ({
    id: operatorGuid ?? UNKNOWN + place,
    realName: operatorName,
    image: operatorHead ?? image,
  }));

type Lasting = Pick<Application, 'startTime' | 'endTime' | 'timeLength'>;

/**
 * A leave in days, where it is half days. Some servers count it in hours, others in days: a day of leave takes more than
 * four hours by the clock.
 */
export function leaveDays({ startTime, endTime, timeLength = 0 }: Lasting): number | undefined {
  const hours = startTime && endTime ? dayjs(endTime).diff(dayjs(startTime), 'hour', true) : 0;
  const mostDays = Math.ceil(hours / 24);
  if (timeLength <= mostDays && hours >= 4 * timeLength) return timeLength;
  return timeLength % 4 === 0 ? timeLength / 8 : undefined;
}

/** Leave is told in days where it can be; a trip is counted in days. */
export function lengthWords(kind: Kind, lasting: Lasting): string {
  const { timeLength } = lasting;
  if (!timeLength || timeLength < 0) return '';
  const days = kind === 'Trip' ? timeLength : kind === 'Proposal' ? leaveDays(lasting) : undefined;
  return days === undefined ? `${timeLength} 小时` : `${days} 天`;
}

/** Whose application of which kind, as a title: "林晓梅的请假". */
export const whose = ({ operatorName, typeName }: { operatorName?: string; typeName?: string }) =>
  [operatorName, typeName].filter(Boolean).join(translate('attendance.de'));

/** What and how much: "年假 2 天", "加班 3 小时". */
export const headline = ({ kind, detail, ...lasting }: Lasting & Pick<Application, 'kind' | 'detail'>) =>
  [kind === 'Proposal' && detail ? detail : kinds[kind].name, kind !== 'DayRecord' && lengthWords(kind, lasting)]
    .filter(Boolean)
    .join(' ');

const starts: Record<string, string> = { '08:00': '上午', '12:00': '下午', '13:00': '下午' };
const ends: Record<string, string> = { '12:00': '上午', '17:00': '下午', '18:00': '下午' };

/** When: "3月15日 上午 – 3月16日 下午" for whole and half days, else "3月10日 18:00 – 21:00". */
export function periodWords({ kind, startTime, endTime }: Pick<Application, 'kind' | 'startTime' | 'endTime'>): string {
  if (!startTime) return '';
  const [from, to] = [dayjs(startTime), dayjs(endTime || startTime)];
  const [day, lastDay] = [DateUtils.dayWords(from), DateUtils.dayWords(to)];
  const isSameDay = from.isSame(to, 'day');
  const [start, end] = [starts[from.format('HH:mm')], ends[to.format('HH:mm')]];
  if ((kind === 'Proposal' || kind === 'Trip') && start && end) {
    if (!isSameDay) return `${day} ${start} – ${lastDay} ${end}`;
    return `${day} ${start === end ? start : '全天'}`;
  }
  if (from.isSame(to)) return `${day} ${from.format('HH:mm')}`;
  return `${day} ${from.format('HH:mm')} – ${isSameDay ? '' : `${lastDay} `}${to.format('HH:mm')}`;
}

const signMoment = (time: string | null | undefined, missing: string) =>
  DateUtils.timeWords(time) ?? translate(missing);
/** Where a field sign-in began, and where it ended if that was elsewhere. */
export const signPlaces = ({ signInPlace, leavePlace }: Pick<AttachedSign, 'signInPlace' | 'leavePlace'>) =>
  [...new Set([signInPlace, leavePlace])].filter(Boolean).join(' – ');
/** When a field sign-in began and ended. */
export const signWords = ({ signInTime, leaveTime }: Pick<AttachedSign, 'signInTime' | 'leaveTime'>) =>
  DateUtils.span(signInTime, leaveTime) ??
  `${signMoment(signInTime, 'attendance.no_check_in_time')} – ${signMoment(leaveTime, 'attendance.no_check_out_time')}`;
