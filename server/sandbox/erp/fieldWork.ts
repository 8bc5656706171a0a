/*
 * Turns granted outings and business trips from the attendance into the field work that expense
 * lines refer to, and lists a person's travelled routes. The same records serve a route of the
 * main service and knownFieldWork, which fills in a line's relation when a document is saved.
 * Sign-ins are compared with those dates when a document is read, and the list of routes looks
 * back into the documents to mark what is already claimed.
 */
import type { Relation } from '../../../src/modules/erp/records';
import type { FieldWork, TravelPath } from '../../../src/modules/erp/related/api';
import { applications } from '../attendance/applications';
import { fieldSigns } from '../attendance/fieldSignIn';
import type { Company, Person } from '../base/company';
import { allow, main } from '../base/sandbox';
import { tripsOf } from '../base/trips';
import { at, erp } from './backEnd';
import { decidesAbout, documents, stateOf } from './records';

const kinds: Partial<Record<string, string>> = { Out: '外勤', Trip: '出差' };
/**
 * Compares dates as text, which works for YYYY-MM-DD; both ends count. The bounds are cut to ten
 * characters but day is not, so callers cut it: "2027-03-10 17:00" would sort after "2027-03-10"
 * and miss the last day.
 */
const within = (day: string, from: string, to: string) => day >= from.slice(0, 10) && day <= to.slice(0, 10);

/** The outings and business trips that were granted, as other services know them. */
const fieldWorkOf = (company: Company, person: Person): (FieldWork & { reason: string })[] =>
  applications(company)
    .all.filter(
      ({ operatorGuid, type, status }) => operatorGuid === person.userGuid && kinds[type] && status === 'Passed',
    )
    .map(({ id, type, startTime, endTime, timeLength, detail, reason }) => ({
      vkBillId: id,
      code: `${type === 'Out' ? 'WQ' : 'CC'}${startTime.slice(0, 10).replaceAll('-', '')}${id.padStart(3, '0')}`,
      billType: kinds[type] ?? '',
      place: detail,
      startTime,
      endTime,
      timeLength: type === 'Trip' ? timeLength * 8 : timeLength,
      reason,
    }));

main.get('/api/Attendance/ExternalGetAllOutInfoList', 'userId startTime endTime', ({ company, me, args }) => {
  allow(args.userId === me.userGuid, '只能查看自己的外勤');
  // Only the start decides: work that began before the period is left out even if it reaches into
  // it. The reason is taken off because just knownFieldWork needs it.
  return fieldWorkOf(company, me)
    .filter(({ startTime = '' }) => within(startTime.slice(0, 10), args.startTime, args.endTime))
    .map(({ reason, ...record }) => record);
});

/** What a cost says of its field work, filled in from the attendance. */
export function knownFieldWork(company: Company, relation: Relation): Relation {
  const application = applications(company).find(relation.relationId);
  const person = application && company.person(application.operatorGuid);
  const record = person && fieldWorkOf(company, person).find(({ vkBillId }) => vkBillId === relation.relationId);
  // An application that is unknown, not granted or of another kind leaves the relation as the form
  // sent it.
  if (!record) return relation;
  // From here on only the type comes from the form. The mileage carries timeLength, which
  // fieldWorkOf has multiplied by 8 for a business trip, so 2 becomes 16.
  const { vkBillId, code: relationName, place: name, startTime: date, endTime: endDate, timeLength, reason } = record;
  return {
    ...{ type: relation.type, relationId: vkBillId, vkBillId, relationName, name, date, endDate },
    billDate: date?.slice(0, 10),
    mileage: timeLength,
    memo: reason,
  };
}

/** Whether somebody signed in outside during their field work. */
export const wasThere = (company: Company, userId: string, { date = '', endDate = date }: Relation) =>
  fieldSigns(company).all.some(
    ({ operatorGuid, signInTime }) =>
      operatorGuid === userId && !!signInTime && within(signInTime.slice(0, 10), date, endDate),
  );

erp.get(at('getSignInfos'), 'userId startTime endTime', ({ company, me, args }) => {
  const person = company.person(args.userId);
  allow(
    person && (person === me || company.leads(me, person) || decidesAbout(company, me, person)),
    '没有权限查看这个人的行程',
  );
  // Counts the same states as refuseClaimedTwice in documents.ts, so a route marked as free here
  // isn't refused there on account of another document.
  const isClaimed = (routeId: string) =>
    documents(company).all.some(
      (document) =>
        [1, 2, 3].includes(stateOf(document)) &&
        document.lines
          .flatMap(({ expenseRelationInfos }) => expenseRelationInfos)
          .some(({ type, relationId }) => type === 3 && relationId === routeId),
    );
  // An unknown person has been refused above. In the result, route 12 on 2027-03-09 gets the code
  // XC20270309012.
  return tripsOf(company, person!)
    .filter(({ date }) => within(date, args.startTime, args.endTime))
    .map(
      ({ routeId, planDispatchIdName, routeStart, routeEnd, date, mileage }): TravelPath => ({
        vkBillId: routeId,
        code: `XC${date.replaceAll('-', '')}${routeId.padStart(3, '0')}`,
        jobTaskName: planDispatchIdName || undefined,
        startPlaceName: routeStart,
        endPlaceName: routeEnd,
        signDate: date,
        roadLength: mileage,
        isClaimed: isClaimed(routeId),
      }),
    );
});
