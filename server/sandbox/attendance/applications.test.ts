/*
 * Checks the life of an application from filing to approval, refusal or voiding, and how its
 * length is counted. Each test gets a new company with one leave already filed and waiting, so the
 * tests may change its state freely. The people are picked for their part in that leave: two
 * approvers in turn, a colleague who can vouch, and somebody it doesn't concern.
 */
import { beforeEach, describe, expect, it } from 'vitest';
import { Company, type Person } from '../base/company';
import { workday } from './applicationSamples';
import {
  type Application,
  applications,
  apply,
  decide,
  guarantee,
  lengthOf,
  mayRead,
  REFUSED_GUARANTEE,
  requestVoid,
  ruleOnVoid,
  waitsForApprover,
  withdraw,
} from './applications';

let company: Company;
let someone: Record<'applicant' | 'leader' | 'personnel' | 'friend' | 'stranger', Person>;
let leave: Application;
beforeEach(() => {
  company = new Company('test');
  const by = (number: string) => company.people.find((person) => person.number === number)!;
  someone = {
    applicant: by('20418'),
    leader: by('20107'),
    personnel: by('10001'),
    friend: by('20419'),
    stranger: by('30211'),
  };
  // `file` is declared further down, which works because this callback runs only after the whole
  // module has been evaluated.
  leave = file();
});
/**
 * Forty working days ahead lies beyond every sample, so the leave clashes with none of them. Leave
 * needs no guarantor by rule: without any it starts as "Waiting", with some as "Guarantee". They
 * are given by guid.
 */
const file = (guarantors: string[] = []) =>
  apply(company, someone.applicant, {
    type: 'Proposal',
    startTime: `${workday(40)} 08:00`,
    endTime: `${workday(40)} 18:00`,
    detail: '年假',
    reason: '回老家',
    guarantors,
  });

describe('an application', () => {
  it('goes from approver to approver, each in turn', () => {
    expect(() => decide(someone.personnel, leave, 'Passed')).toThrow('还没有轮到您审批');
    decide(someone.leader, leave, 'Passed', '同意');
    expect([leave.status, waitsForApprover(leave, someone.personnel)]).toEqual(['Waiting', true]);
    decide(someone.personnel, leave, 'Passed');
    expect(leave.status).toBe('Passed');
    expect(() => decide(someone.personnel, leave, 'Nopass')).toThrow('已经处理过了');
  });

  it('ends with the first refusal', () => {
    decide(someone.leader, leave, 'Nopass', '请改期');
    expect(leave).toMatchObject({ status: 'Nopass', auditReason: '请改期' });
    expect(() => withdraw(someone.applicant, leave)).toThrow('不能撤回');
  });

  it('waits for those who vouch before its approvers see it', () => {
    // The leave from `beforeEach` covers the same hours and would block a second one; once
    // withdrawn it no longer counts as active.
    withdraw(someone.applicant, leave);
    const vouched = file([someone.friend.userGuid]);
    expect([vouched.status, waitsForApprover(vouched, someone.leader)]).toEqual(['Guarantee', false]);
    expect(() => guarantee(company, someone.stranger, vouched, '属实', [])).toThrow('不需要您担保');
    guarantee(company, someone.friend, vouched, '属实', []);
    expect([vouched.status, waitsForApprover(vouched, someone.leader)]).toEqual(['Waiting', true]);
  });

  it('ends when somebody refuses to vouch', () => {
    withdraw(someone.applicant, leave);
    const vouched = file([someone.friend.userGuid]);
    guarantee(company, someone.friend, vouched, REFUSED_GUARANTEE, []);
    expect(vouched).toMatchObject({ status: 'Nopass', auditReason: '马秀兰拒绝担保' });
  });

  it('is voided by its last approver, when its applicant asks for it', () => {
    expect(() => requestVoid(someone.applicant, leave, '')).toThrow('只有已通过的申请可以作废');
    // Set directly, without going through the approvers. Their steps still say "Waiting", which
    // doesn't matter here: a request to void looks at the application's status, and its ruling
    // falls to the last step.
    leave.status = 'Passed';
    expect(() => requestVoid(someone.friend, leave, '')).toThrow('只能作废自己的申请');
    requestVoid(someone.applicant, leave, '不去了');
    expect(() => ruleOnVoid(someone.leader, leave, 'Invalid')).toThrow('还没有轮到您审批');
    ruleOnVoid(someone.personnel, leave, 'Invalid');
    expect(leave.status).toBe('Invalid');
  });

  it('is read by those whom it concerns', () => {
    const readers = Object.entries(someone).filter(([, person]) => mayRead(company, person, leave));
    expect(readers.map(([who]) => who)).toEqual(['applicant', 'leader', 'personnel']);
  });

  it('is not filed twice for the same time', () => {
    expect(() => file()).toThrow('这段时间您已经有请假申请了');
  });
});

it('has samples in every state', () => {
  // The leave just filed is among them, but it only adds another "Waiting".
  const states = new Set(applications(company).all.map(({ status }) => status));
  expect([...states].sort()).toEqual(['Guarantee', 'Invalid', 'Nopass', 'Passed', 'Waiting', 'WaitingInvalid']);
});

// 9 March 2027 is a Tuesday. From 11:30 to 13:30 only two half hours count, as noon to 13:00 is
// free; Friday to Monday is 8 + 8, the weekend adding nothing. A trip counts the nights between
// its dates plus half a day for each end that isn't at noon: 1 + 2/2 = 2, or 1 + 0 = 1.
it.each([
  ['Proposal', '2027-03-09 08:00', '2027-03-09 18:00', 8],
  ['Proposal', '2027-03-09 13:00', '2027-03-10 12:00', 8],
  ['Proposal', '2027-03-09 11:30', '2027-03-09 13:30', 1],
  ['Proposal', '2027-03-12 08:00', '2027-03-15 18:00', 16],
  ['Proposal', '2027-03-13 08:00', '2027-03-14 18:00', 0],
  ['Proposal', '2027-03-09 10:00', '2027-03-09 09:30', -0.5],
  ['OverWork', '2027-03-09 18:00', '2027-03-09 20:30', 2.5],
  ['Trip', '2027-03-09 08:00', '2027-03-10 17:00', 2],
  ['Trip', '2027-03-09 12:00', '2027-03-10 12:00', 1],
] as const)('%s from %s to %s lasts %d', (kind, from, to, length) => {
  expect(lengthOf(kind, from, to)).toBe(length);
});

// An unreadable date gives NaN minutes, which fails the comparison with a year just as too long a
// span does. The check has to come before the loop over the days, which would never reach an end
// that is no date.
it.each([
  ['no date', 'abc', '2027-03-09 18:00'],
  ['a thousand years', '1000-01-01 08:00', '3000-01-01 08:00'],
])('refuses %s instead of counting for ever', (_, from, to) => {
  expect(() => lengthOf('Proposal', from, to)).toThrow('最长一年');
});
