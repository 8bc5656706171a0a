/*
 * Decides at the gate whether visitors may enter, and keeps the record of their visits. A scanned
 * code leads to an invitation; once its state, date and hour have passed, the invitation gets one
 * visit for the day, with its members copied from the invited people. Missing identity cards are
 * sent back to the gate, which fills them in through the member route, and the last one marks the
 * visit as passed. The lists are different views of these same visits.
 */
import { randomUUID } from 'node:crypto';
import dayjs from 'dayjs';
import type {
  BookEntry,
  GateRecord,
  GateVerdict,
  Visitor,
  VisitorRecordMember,
} from '../../../src/modules/visitor/api';
import type { Company } from '../base/company';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import {
  config,
  EXPIRED,
  type Invitation,
  invitations,
  isKnown,
  mainVisitor,
  nameOf,
  now,
  stateOf,
  type Visit,
  visits,
} from './records';

/** Whether a pass opens the gate at this time of day. Hours that end before they begin go on past midnight. */
export function isOpen(clock: string, from?: string | null, to?: string | null) {
  // Without both ends there is no restriction.
  if (!from || !to) return true;
  // Times are compared as text and need two-digit hours. From 08:00 to 17:00, 12:00 is within both
  // ends. From 22:00 to 06:00 one end is enough: 23:30 passes by the first, 05:00 by the second,
  // and 12:00 by neither.
  return from <= to ? clock >= from && clock <= to : clock >= from || clock <= to;
}

/**
 * The invited people as members of a visit. Who was there before is told by their telephone number, or by the name too
 * where several share one, and stays as the gate knows them once their card is.
 */
function membersOf(visitId: string, invited: Visitor[], before: VisitorRecordMember[] = []): VisitorRecordMember[] {
  // Two people invited under one number can't be told apart by it, so for them the name has to
  // match as well.
  const isShared = (number: string) => invited.filter(({ phoneNumber }) => phoneNumber === number).length > 1;
  return invited.map((person) => {
    const { userName, phoneNumber, sort } = person;
    const known = before.find(
      (member) => member.phoneNumber === phoneNumber && (!isShared(phoneNumber) || member.userName === userName),
    );
    // Once a member is known, only the sorting follows the invitation. Until then the invitation's
    // values overwrite the old ones, so corrections made there still arrive.
    if (known) return isKnown(known) ? { ...known, sort } : { ...known, ...person };
    const memberId = randomUUID();
    return { ...person, id: `${visitId}-${memberId}`, visitorRecordGuid: visitId, memberId, tenantId: 1 };
  });
}

/** Today's visit by an invitation. The first scan registers it; a later one takes over what was changed since. */
function visitOf(company: Company, invitation: Invitation, today: string): Visit {
  // Takes out what a visit doesn't carry over from its invitation; the members are left out of
  // `fields` because they get ids of their own.
  const { code: _, type: __, hostId: ___, state: ____, members, ...fields } = invitation;
  // One visit per invitation and day: an invitation that is valid for three days can lead to three
  // visits.
  const known = visits(company).all.find(
    ({ invitationId, createTime }) => invitationId === invitation.id && createTime.startsWith(today),
  );
  if (known) {
    // Compares the list itself, not its contents. A change to the invitation is noticed only if it
    // puts a new list in place; altering the old one would go unseen. People no longer invited
    // drop out, since the new members are built from the invited ones.
    if (known.invited !== members)
      Object.assign(known, { invited: members, members: membersOf(known.id, members, known.members) });
    known.cars = invitation.cars;
    return known;
  }
  // Made beforehand because the ids of the members begin with it.
  const id = randomUUID();
  const visit: Visit = {
    ...fields,
    id,
    invitationId: invitation.id,
    receptionId: randomUUID(),
    createTime: now(),
    invited: members,
    members: membersOf(id, members),
    passed: false,
    isRead: false,
  };
  visits(company).all.unshift(visit);
  return visit;
}

/** What the gate says to a visitor's code: they may go in once everybody's identity card is known. */
export function checkAtGate(company: Company, code: string, moment = dayjs()): GateVerdict {
  const today = moment.format('YYYY-MM-DD');
  const invitation = invitations(company).all.find((each) => each.code === code) ?? refuse('没有找到这个访客码');
  // Expiry is answered first. Of the other states only 2 goes on; 3 was turned down, and the rest
  // are still undecided.
  const state = stateOf(invitation, moment.format('YYYY-MM-DD HH:mm:ss'));
  if (state === EXPIRED) refuse('访客码已过期');
  if (state !== 2) refuse(state === 3 ? '这份邀请没有通过审批' : '这份邀请还没有通过审批');
  // Only the day counts, so guests may come earlier than the hour of their invitation.
  if (invitation.startTime.slice(0, 10) > today) refuse(`来访日期是${dayjs(invitation.startTime).format('M月D日')}`);
  const { startTime, endTime } = config(company);
  if (!isOpen(moment.format('HH:mm'), startTime, endTime)) refuse(`允许接待的时间是 ${startTime}～${endTime}`);
  // Comes after all refusals, so a scan that is turned away leaves no visit behind.
  const visit = visitOf(company, invitation, today);
  // The stored `passed` never goes back, but `isPass` is about this scan: if somebody without a
  // known card joins a party that has already entered, the visit stays passed while the gate is
  // told to wait.
  const unknown = visit.members.filter((member) => !isKnown(member));
  // Who has gone in before stays in, whoever comes later.
  visit.passed ||= !unknown.length;
  return {
    receptionLevelName: nameOf(company, visit.receptionLevel),
    visitorRecordMembers: unknown.length ? unknown : null,
    isPass: !unknown.length,
  };
}

main.post('/api/Visitor/CheckVisitorRecordDoorer', 'code', ({ company, me, args }) => {
  allow(may(me, 'SecurityGuardValidationScan'));
  return checkAtGate(company, String(args.code));
});

/** What all lists tell of a visit. */
export const rowOf = (visit: Visit) => ({
  visitorRecordGuid: visit.id,
  userName: mainVisitor(visit.members)?.userName ?? '',
  peopleTotal: visit.members.length,
  imageUrl: null,
  createTime: visit.createTime,
});
const bookEntry = (visit: Visit): BookEntry => ({
  ...rowOf(visit),
  companyName: visit.company,
  isRead: visit.isRead,
});
export const whereTo = (company: Company, { intervieweeId }: Visit) => {
  const person = company.person(intervieweeId);
  // A host who can't be found gives an empty text, so the list still appears.
  return person ? company.departmentName(person) : '';
};

const seesRecords = 'VisitorRecordList';

main.get('/api/Visitor/GetVisitorRecordScanListByPage', 'isAll page rows', ({ company, me, args }) => {
  allow(may(me, seesRecords));
  const isAll = String(args.isAll) === 'true';
  // `times` is needed only when the list is limited, so it is checked here by hand.
  if (!isAll && args.times === undefined) return refuse('缺少参数 times', 400);
  // With 0 the list starts today, with 7 it begins seven days back. A time of creation on the
  // first day is longer text than the bare date and therefore counts as later.
  const since = dayjs().subtract(Number(args.times), 'day').format('YYYY-MM-DD');
  const { rows, total } = visits(company).page(args, ({ createTime }) => isAll || createTime >= since);
  const asRecord = (visit: Visit): GateRecord => ({
    ...rowOf(visit),
    autoPassed: visit.passed,
    isORC: !visit.members.every(isKnown),
    intervieweeOrgName: whereTo(company, visit),
  });
  return { rows: rows.map(asRecord), total };
});

/**
 * Without a code every kind of visitor is wanted.
 */
const ofKind = (code: unknown) => (visit: Visit) => !code || visit.visitorsTypeCode === code;

main.get('/api/Visitor/GetVisitorRecordScanAutoListByPage', 'type page rows', ({ company, me, args }) => {
  allow(may(me, seesRecords));
  const isWanted = ofKind(args.visitorsTypeCode);
  const { rows, total } = visits(company).page(args, (visit) => visit.isSelfService && isWanted(visit));
  return { rows: rows.map(bookEntry), total };
});

main.get('/api/Visitor/GetVisitorRecordAccountPaged', 'type page rows', ({ company, me, args }) => {
  allow(may(me, 'VisitorBookList'));
  const isWanted = ofKind(args.visitorsTypeCode);
  // The book holds only visits that were let in, whereas the scan lists also show those still
  // waiting.
  const { rows, total } = visits(company).page(args, (visit) => visit.passed && isWanted(visit));
  return { rows: rows.map(bookEntry), total };
});

main.get('/api/Visitor/GetVisitorRecordMemberList', 'id', ({ company, me, args }) => {
  allow(may(me, seesRecords));
  return visits(company).get(args.id).members;
});

main.post('/api/Visitor/EditVisitorRecordMember', 'id visitorRecordGuid isOCR', ({ company, me, args }) => {
  allow(may(me, seesRecords));
  const visit = visits(company).get(args.visitorRecordGuid);
  const member = visit.members.find(({ id }) => id === args.id) ?? refuse('没有这位来访人员');
  const { userName, phoneNumber, role, idCard, idCardImg } = args;
  if (!userName || !phoneNumber) refuse('请填写姓名和手机');
  // Changes the stored member directly. An optional value missing from the call, such as `role`,
  // overwrites the old one with undefined, so the caller has to send all of them.
  Object.assign(member, { userName, phoneNumber, role, idCard, idCardImg });
  // The last card that was missing lets the party in.
  visit.passed ||= visit.members.every(isKnown);
});
