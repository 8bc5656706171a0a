/*
 * Answers the requests behind a leader's team screens: which tenants and departments they may look
 * at, the figures of a day, the member list and a ranking by attendance. The figures, the list and
 * the ranking pick people with `team` and turn each into a day record; `userStatus` then reduces
 * that record to a number. Counts and list filters use the same number, so a figure and the list
 * behind it agree. Nothing is stored here: each answer is worked out anew from the company's
 * records.
 */
import dayjs from 'dayjs';
import type { MemberRecord } from '../../../src/modules/attendance/team/api';
import { DateUtils } from '../../../src/utils/DateUtils';
import { pageOf } from '../base/collection';
import { type Company, departments, type Person, tenants } from '../base/company';
import { tree } from '../base/directory';
import { allow, type Call, main } from '../base/sandbox';
import { applications } from './applications';
import { stateFor } from './approvals';
import { type Approved, type DayRecord, dayRecord, isAway, isWorkday, today } from './attendance';
import { headCount, lastOutside, standing, team } from './figures';

/** What leaders see of their team: a day in figures, and the members page by page. */
const at = (action: string) => `/api/Attendance/${action}`;

main.get(at('GetTeamTenantList'), '', ({ me }) =>
  tenants
    .filter(({ tenantID }) => me.tenants.includes(tenantID))
    .map(({ tenantID, abbreviation }) => ({ tenantId: tenantID, tenantName: abbreviation })),
);
// Administrators get the whole tree. A leader gets one root, their own department, because
// `tree(own.id)` returns only what lies below it. Everybody else gets an empty list.
main.get(at('TeamGetDepartmentTree'), 'tenantId', ({ me, args }) => {
  allow(me.tenants.includes(Number(args.tenantId)), '您不属于该企业');
  if (me.role === 'administrator') return tree();
  const own = departments.find(({ id }) => id === me.departmentId);
  return me.role === 'leader' && own ? [{ id: own.id, text: own.text, children: tree(own.id) }] : [];
});

/**
 * Standings that share a number are counted and filtered together, such as 外出 and 出差 under 2. A
 * standing without an entry is decided by the punches in `userStatus`.
 */
const codes: Record<string, number> = { 未打卡: 0, 休息: 0, 请假: 1, 外出: 2, 出差: 2, 迟到: 6, 早退: 7, 缺勤: 8 };

/** Where a member stands, by the code that the team's screens know. */
function userStatus(record: DayRecord): number {
  const { day, checkOutTime, approved, overtime } = record;
  const code = codes[standing(record)];
  if (code !== undefined) return code;
  // A past day without a check-out gets the same code as 缺勤. Today may still bring one, so it goes
  // on to the tests below.
  if (!checkOutTime && day < today()) return 8;
  // Comes before overtime: a day with both an approved `DayRecord` and overtime gives 4, not 3.
  if (approved.some(({ kind }) => kind === 'DayRecord')) return 4;
  return overtime ? 3 : 5;
}

/** What explains the status: the application, or the punches. */
function statusDetail(record: DayRecord) {
  const { approved, checkInTime, checkOutTime, late, early, isWorkday: due } = record;
  // An approved absence explains the day by itself, so the punches are not looked at.
  const reason = approved.find(isAway);
  if (reason) return `${reason.typeName} 至 ${dayjs(reason.endTime).format('M月D日 HH:mm')}`;
  const outside = lastOutside(record);
  if (!checkInTime && outside) return `${outside.signTime.slice(11, 16)} 在${outside.placeName || '外面'}签到`;
  if (!checkInTime && !checkOutTime) return due ? '没有打卡' : '休息日';
  // A missing punch leaves an empty entry, which the filter below drops: in at 08:10:00, no
  // check-out and late gives "08:10 上班，迟到 …".
  const times = [checkInTime && `${checkInTime.slice(0, 5)} 上班`, checkOutTime && `${checkOutTime.slice(0, 5)} 下班`];
  // Only one fault is named; late goes before early when a day has both.
  const fault = late ? `迟到 ${DateUtils.lasting(late)}` : early ? `早退 ${DateUtils.lasting(early)}` : '';
  return [...times, fault].filter(Boolean).join('，');
}

/** The applications of these people that wait for a decision, as far as they had been filed by a day. */
export const openBills = (company: Company, people: Person[], date: string) => {
  const guids = new Set(people.map(({ userGuid }) => userGuid));
  // The first ten characters of `createTime` are its day, compared as text, so an application
  // filed on `date` itself still counts.
  return applications(company).all.filter(
    ({ operatorGuid, status, createTime }) =>
      guids.has(operatorGuid) && ['Waiting', 'WaitingInvalid'].includes(status) && createTime.slice(0, 10) <= date,
  );
};

main.get(at('TeamManageKaoQinDataInfo'), 'date depId', ({ company, me, args }) => {
  const people = team({ company, me }, args.depId);
  const records = people.map((person) => dayRecord(company, person, args.date));
  const statuses = records.map(userStatus);
  const members = (code: number) => statuses.filter((status) => status === code).length;
  // A press on one of these opens what waits for the leader's own decision.
  const waiting = openBills(company, people, args.date).filter((bill) => stateFor(me, bill) === bill.status);
  // Counts several kinds as one figure: one waiting `Out` and two `Trip` make an `outBillCount` of
  // 3.
  const bills = (...kinds: Approved['kind'][]) => waiting.filter(({ type }) => kinds.includes(type)).length;
  return {
    ...headCount(records),
    overtimeBillCount: bills('OverWork'),
    freeCount: members(0),
    outBillCount: bills('Out', 'Trip'),
    repairBillCount: bills('DayRecord'),
    leaveBillCount: bills('Proposal'),
    leaveCount: { count: members(1) },
    outCount: { count: members(2) },
    overtimeCount: { count: members(3) },
    lateCount: { count: members(6) },
    earlyCount: { count: members(7) },
    abnormalCount: { count: members(8) },
  };
});

/** The members that pass the filters of a list, as they stand on its day. */
function members({ company, me, args }: Call) {
  // The text "0" is truthy and becomes the number 0, so code 0 can be filtered for. Without the
  // argument the status stays undefined and everybody passes.
  const status = args.userStatus && Number(args.userStatus);
  return team({ company, me }, args.depId)
    .filter(({ realName }) => realName.includes(args.userName ?? ''))
    .flatMap((person): { person: Person; member: MemberRecord }[] => {
      const record = dayRecord(company, person, args.date);
      const member = {
        id: person.userGuid,
        userGuid: person.userGuid,
        userName: person.realName,
        phoneNumber: person.phoneNumber,
        depName: company.departmentName(person),
        headImg: person.image,
        source: person.departmentId === 'D2' ? 2 : 1,
        crmUserGuid: person.userGuid,
        userStatus: userStatus(record),
        statusDetail: statusDetail(record),
      };
      // An empty array drops the person. The person is kept beside the member because the ranking
      // needs them for further day records.
      return status === undefined || member.userStatus === status ? [{ person, member }] : [];
    });
}

main.get(at('TeamManageUserList'), 'date depId page rows', (call) =>
  pageOf(
    members(call).map(({ member }) => member),
    call.args,
  ),
);

const RANKED_DAYS = 30;
/** The same people by the days on which they came, of the last 30. */
main.get(at('TeamManageUserRanking'), 'date depId page rows', (call) => {
  // Counts back from the asked day, itself included, and then keeps the workdays, so fewer than 30
  // usually remain.
  const days = Array.from({ length: RANKED_DAYS }, (_, back) =>
    dayjs(call.args.date).subtract(back, 'day').format('YYYY-MM-DD'),
  ).filter(isWorkday);
  // Everybody's days are counted before the page is cut, since the order depends on them all. A
  // check-in is enough for a day to count.
  const ranked = members(call).map(({ person, member }) => ({
    ...member,
    days: days.filter((day) => dayRecord(call.company, person, day).checkInTime).length,
  }));
  return pageOf(
    ranked.sort((one, other) => other.days - one.days),
    call.args,
  );
});
