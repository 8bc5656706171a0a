import dayjs from 'dayjs';
import type { ApplicationKind } from '../../../src/api/KQConstants';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, refuse } from '../base/sandbox';

/**
 * The attendance world: places, shifts, and what each person did on each day. Days gone by are worked out from the
 * person and the day, the same at every asking, so 500 people cost nothing until somebody looks. Today holds the
 * punches that were really made.
 */

interface Place {
  id: string;
  place: string;
  /** Metres around it. */
  range: number;
  /** Latitude; like the longitude in GCJ-02. */
  dimension: number | null;
  longitude: number | null;
  departmentId?: string;
}

/** A place belongs to a department, or to all that have none of their own. */
export const places = collection<Place>('attendancePlace', () => [
  { id: '1', place: '启衡精密 东门', range: 300, dimension: 31.297015, longitude: 120.589677 },
  { id: '2', place: '苏州展厅', range: 200, dimension: 31.29721, longitude: 120.58991, departmentId: 'D2' },
  { id: '3', place: '无锡办事处', range: 200, dimension: 31.49117, longitude: 120.31191, departmentId: 'D2' },
  { id: '4', place: '上海办事处', range: 200, dimension: 31.23037, longitude: 121.4737, departmentId: 'D2' },
]);

export function placesOf(company: Company, person: Person) {
  const own = places(company).all.filter((place) => place.departmentId === person.departmentId);
  return own.length ? own : places(company).all.filter((place) => !place.departmentId);
}

const workshop = { name: '早班', checkInTime: '08:00', checkOutTime: '17:30' };
const office = { name: '行政班', checkInTime: '09:00', checkOutTime: '18:00' };
type Shift = typeof workshop;
const shiftOf = (person: Person): Shift => (person.departmentId.startsWith('D1') ? workshop : office);

export const today = () => dayjs().format('YYYY-MM-DD');
export const isWorkday = (day: string) => ![0, 6].includes(new Date(day).getUTCDay());

/** The ways of punching, as the server numbers them. */
export const signWay = { face: 4, app: 5, field: 6, makeUp: 9, card: 12, gps: 14 } as const;

interface Punch {
  /** "2027-03-09 07:52:10" */
  signTime: string;
  signWay: number;
  placeName: string;
}

/** An approved application, as far as the figures of a day depend on it. Times are "2027-03-09 18:00". */
export interface Approved {
  id: string;
  kind: ApplicationKind;
  /** Such as "年假". */
  typeName: string;
  startTime: string;
  endTime: string;
  /** Hours. */
  timeLength: number;
  reason: string;
  /** Where somebody signed in, if it is a field sign-in that was filed afterwards. */
  place?: string;
}

/** What the days need to know of what others keep; their files put their own functions here. */
export const applications = {
  /** A person's approved ones, whatever their day. */
  approvedOf: (_company: Company, _person: Person): Approved[] => [],
  /** How a make-up punch that was applied for a day stands. */
  makeUpOf: (_company: Company, _person: Person, _day: string): { auditStates?: string; auditReason?: string } => ({}),
  /** A person's field sign-ins of the time before the company began to play; later ones are punches. */
  signsOf: (_company: Company, _person: Person): Omit<Punch, 'signWay'>[] => [],
};

/** Applications that explain why somebody isn't there. */
export const isAway = ({ kind }: Approved) => ['Proposal', 'Out', 'Trip'].includes(kind);

export interface DayRecord {
  day: string;
  isWorkday: boolean;
  shift: Shift;
  /** Everything the day holds, in order; a field sign-in is neither check-in nor check-out. */
  punches: Punch[];
  /** "07:52:10" */
  checkInTime?: string;
  checkOutTime?: string;
  /** Minutes. */
  late: number;
  early: number;
  /** A working day gone by on which somebody was nowhere, and nothing explains it. */
  absent: boolean;
  /** Hours. */
  overtime: number;
  approved: Approved[];
}

export const minutesOf = (time: string) => Number(time.slice(0, 2)) * 60 + Number(time.slice(3, 5));
const pad = (number: number) => String(Math.floor(number)).padStart(2, '0');

/** A number from 0 to 1 that is always the same for the same words. */
export function draw(words: string) {
  let hash = 2166136261;
  for (let at = 0; at < words.length; at++) hash = Math.imul(hash ^ words.charCodeAt(at), 16777619);
  hash = Math.imul(hash ^ (hash >>> 15), 2246822507);
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909);
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32;
}

/** What was really punched, by person and day. */
type Made = { punches: Punch[]; checkIn?: string; checkOut?: string };
const madeBy = (company: Company) => company.state('punches', () => new Map<string, Made>());

/** The accounts that people sign in with: their today starts empty. The others come and go by themselves. */
const byHand = ['20418', '20107', '10001', '30211', '30101'];

/** The usual day of a person: some minutes early, now and then late, long or forgotten. */
function usualDay(person: Person, day: string, shift: Shift): Made {
  const chance = (what: string) => draw(`${person.number} ${day} ${what}`);
  if (!isWorkday(day) || chance('absent') < 0.008) return { punches: [] };
  const start = minutesOf(shift.checkInTime);
  const end = minutesOf(shift.checkOutTime);
  const came = chance('late') < 0.04 ? start + 2 + chance('minutes') * 35 : start - 2 - chance('minutes') * 22;
  const extra = chance('leave');
  const left =
    extra < 0.02 ? end - 10 - chance('early') * 60 : extra < 0.14 ? end + 60 + chance('long') * 120 : end + extra * 20;
  const time = (minute: number, what: string) => `${pad(minute / 60)}:${pad(minute % 60)}:${pad(chance(what) * 60)}`;
  const checkIn = chance('no in') < 0.01 ? undefined : time(came, 'in');
  const checkOut = chance('no out') < 0.015 ? undefined : time(left, 'out');
  const way = [signWay.face, signWay.app, signWay.card][Math.floor(draw(person.number) * 3)]!;
  return { checkIn, checkOut, punches: [checkIn, checkOut].flatMap((at) => (at ? [punchAt(day, at, way)] : [])) };
}
const punchAt = (day: string, time: string, way: number, placeName = '启衡精密 东门'): Punch => ({
  signTime: `${day} ${time}`,
  signWay: way,
  placeName,
});

/** What of a usual day happened before a moment ("2027-03-09 07:52:10"). */
function until(moment: string, { punches, checkIn, checkOut }: Made, day: string): Made {
  const happened = (time?: string) => (time && `${day} ${time}` <= moment ? time : undefined);
  return {
    punches: punches.filter((punch) => punch.signTime <= moment),
    checkIn: happened(checkIn),
    checkOut: happened(checkOut),
  };
}

/** What a person did on a day ("2027-03-09"), with their approved applications taken into account. */
export function dayRecord(company: Company, person: Person, day: string): DayRecord {
  const shift = shiftOf(person);
  const workday = isWorkday(day);
  const approved = applications
    .approvedOf(company, person)
    .filter(({ startTime, endTime }) => startTime.slice(0, 10) <= day && day <= endTime.slice(0, 10));
  const away = approved.filter(isAway);
  const isAwayAt = (time: string) =>
    away.some(({ startTime, endTime }) => startTime <= `${day} ${time}` && `${day} ${time}` <= endTime);

  const isAwayAllDay = isAwayAt(shift.checkInTime) && isAwayAt(shift.checkOutTime);
  const made = madeBy(company).get(`${person.userGuid} ${day}`);
  const punchesByHand = (made || day === today()) && byHand.includes(person.number);
  // From their first punch on the day holds only what they do themselves, also when it is over.
  const end = made?.punches[0]?.signTime ?? dayjs().format('YYYY-MM-DD HH:mm:ss');
  const past: Made = isAwayAllDay || punchesByHand ? { punches: [] } : until(end, usualDay(person, day, shift), day);
  const makeUp = approved.find(({ kind }) => kind === 'DayRecord');
  const madeUp = [makeUp?.startTime, makeUp?.endTime].map((time) => time?.slice(11) || undefined);
  const checkInTime = madeUp[0] ?? made?.checkIn ?? past.checkIn;
  const checkOutTime = madeUp[1] ?? made?.checkOut ?? past.checkOut;
  const punches = [
    ...past.punches,
    ...(made?.punches ?? []),
    ...madeUp.flatMap((time) => (time ? [punchAt(day, time.padEnd(8, ':00'), signWay.makeUp)] : [])),
    ...approved.flatMap(({ place, startTime }) =>
      place ? [punchAt(day, startTime.slice(11).padEnd(8, ':00'), signWay.field, place)] : [],
    ),
    ...applications
      .signsOf(company, person)
      .flatMap((sign) => (sign.signTime.startsWith(day) ? { ...sign, signWay: signWay.field } : [])),
  ];

  const late = checkInTime && !isAwayAt(shift.checkInTime) ? minutesOf(checkInTime) - minutesOf(shift.checkInTime) : 0;
  const stayed = checkOutTime ? minutesOf(checkOutTime) - minutesOf(shift.checkOutTime) : 0;
  const overtime = approved.filter(({ kind }) => kind === 'OverWork');
  return {
    day,
    isWorkday: workday,
    shift,
    punches: punches.sort((one, other) => (one.signTime < other.signTime ? -1 : 1)),
    checkInTime,
    checkOutTime,
    late: workday ? Math.max(0, late) : 0,
    early: workday && !isAwayAt(shift.checkOutTime) ? Math.max(0, -stayed) : 0,
    absent: workday && day < today() && !punches.length && !away.length,
    overtime: overtime.length
      ? overtime.reduce((sum, { timeLength }) => sum + timeLength, 0)
      : stayed >= 60
        ? Math.floor(stayed / 30) / 2
        : 0,
    approved,
  };
}

/** Adds a punch of this moment. Without a direction it only stands among the day's punches, as a field sign-in does. */
export function addPunch(
  company: Company,
  person: Person,
  { direction, ...punch }: { direction?: 'checkIn' | 'checkOut'; signWay: number; placeName: string },
) {
  const now = dayjs();
  const key = `${person.userGuid} ${now.format('YYYY-MM-DD')}`;
  const made = madeBy(company).get(key) ?? { punches: [] };
  madeBy(company).set(key, made);
  made.punches.push({ signTime: now.format('YYYY-MM-DD HH:mm:ss'), ...punch });
  if (direction) made[direction] = now.format('HH:mm:ss');
}

/** The person that a request names: oneself, or somebody whom the caller leads. */
export function readable({ company, me, args }: Pick<Call, 'company' | 'me' | 'args'>): Person {
  const guid = args.operatorGuid ?? args.userGuid ?? me.userGuid;
  const person = company.person(guid) ?? refuse('员工不存在');
  allow(person === me || company.leads(me, person), '只能查看自己或本部门员工的考勤');
  return person;
}
