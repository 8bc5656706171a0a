/*
 * Pins down the rules of the visitor screens that work without a server or a screen: invitations,
 * opening hours, number plates, the gate's verdict, sorting and links. Most cases are tables of
 * input and expected result, so a new case is one more row. The small builders at the top keep the
 * visitors short.
 */
import { expect, it } from 'vitest';
import { idsOf } from '@/api/ids';
import type { GateVerdict, Visitor } from './api';
import { verdictOf } from './gate/verdict';
import { bodyOf, draftOf, emptyInvitation, likelyInvitation, makeMain, openHour, withMain } from './invite/invitation';
import { erase, licenseOf, plateOf, type } from './invite/plate';
import { passAddress, posterAddress } from './parts/addresses';
import { hoursOf } from './parts/hours';
import { inOrder } from './settings/inOrder';

/**
 * A `sort` of 1 makes an ordinary visitor; 0 is the mark of the main one.
 */
const visitor = (userName: string, sort = 1): Visitor => ({ userName, phoneNumber: '139', sort });
/**
 * Puts order and rank into one string: 'b0 a1' is b first as the main one, then a.
 */
const names = (visitors: Visitor[]) => visitors.map(({ userName, sort }) => userName + sort).join(' ');

// `withMain` gets the new list and then the one before. From [] to [a], a gets 0; from [a, b] to
// [a], a keeps 1, since removing people must not promote anybody. `makeMain` moves the chosen one
// to the front and takes the 0 from the former.
it('only the first visitor of an empty list becomes the main one by themselves', () => {
  const [a, b] = [visitor('a'), visitor('b')];
  expect(names(withMain([a], []))).toBe('a0');
  expect(names(withMain([a], [a, b]))).toBe('a1');
  expect(names(makeMain([visitor('a', 0), b], b))).toBe('b0 a1');
});

// Without a changed invitation the type is 1 and there is no id. With one, its type and id are
// kept, and `isInvitation` is false for type 1 but true for 0 and 2.
it.each([
  [undefined, { invitationType: 1, id: undefined, isInvitation: undefined }],
  [{ id: '7', type: 0 } as const, { invitationType: 0, id: '7', isInvitation: true }],
  [{ id: '7', type: 1 } as const, { invitationType: 1, id: '7', isInvitation: false }],
  [{ id: '7', type: 2 } as const, { invitationType: 2, id: '7', isInvitation: true }],
])('an invitation %j is sent to be approved, whatever it was', (changed, fields) => {
  const { invitationRecord } = bodyOf(emptyInvitation, changed);
  expect(invitationRecord).toMatchObject({ auditStatus: 1, invitationType: fields.invitationType });
  expect([invitationRecord.id, invitationRecord.isInvitation]).toEqual([fields.id, fields.isInvitation]);
});

it('a new invitation is received like the last one, but by its host or by whoever is chosen', () => {
  // Decided already, with `auditStatus` 2, and with interviewee '9', who must not slip into the
  // new invitation.
  const invitationRecord = { id: '7', invitationType: 1, auditStatus: 2, intervieweeId: '9' } as const;
  const last = {
    invitationRecord: { ...invitationRecord, receptionLevel: '00001002' },
    tenantId: 1,
    invitationRecordMemberEditDtos: [],
    invitationRecordCarEditDtos: [],
  };
  const host = { id: '1', operatorId: '5', operatorName: '沈静' };
  expect(likelyInvitation(last, host)).toMatchObject({ receptionLevelType: '00001002', interviewee: host });
  // No host means nobody is filled in, although the last invitation names someone.
  expect(likelyInvitation(last).interviewee).toBeUndefined();
});

// The closing hour itself counts as closed: 18:00 at a gate open until 18:00 moves to the next
// day, while 17:00 stays. A time before opening moves to the opening of the same day. After
// closing, a gate that opens at 08:00 gives 09:00, one that opens at 10:00 gives 10:00.
it.each([
  ['18:00', '08:00', '18:00', '10 09:00'],
  ['17:00', '08:00', '18:00', '09 17:00'],
  ['09:00', '10:00', '16:00', '09 10:00'],
  ['16:00', '10:00', '16:00', '10 10:00'],
  // Past midnight, and around the clock.
  ['16:00', '18:00', '08:00', '09 16:00'],
  ['18:00', undefined, undefined, '09 18:00'],
])('of a visit at %s to a gate that is open from %s to %s, %s is proposed', (clock, startTime, endTime, proposed) =>
  expect(openHour(`2027-03-09 ${clock}`, { startTime, endTime })).toBe(`2027-03-${proposed}`),
);

// A missing zero, seconds and a date in front are all brought to the form HH:mm.
it.each(['08:00', '8:00:00', '2020-07-23 08:00:00'])('a gate that opens at "%s" opens at eight', (startTime) =>
  expect(hoursOf({ startTime }).startTime).toBe('08:00'),
);

// Chosen times are text with a space and no seconds, so `draftOf` has to bring the server's into
// that form before they can be compared.
it.each(['2027-03-09T09:00:00', '2027-03-09 09:00'])(
  'a time that came as %s compares with a chosen one',
  (startTime) => {
    // Both lists are null in this case, which `draftOf` has to take as well.
    const invitationRecord = { id: '7', invitationType: 0, auditStatus: 0, startTime } as const;
    const lists = { invitationRecordMemberEditDtos: null, invitationRecordCarEditDtos: null };
    expect(draftOf({ invitationRecord, tenantId: 3, ...lists }).startTime).toBe('2027-03-09 09:00');
  },
);

// Runs `draftOf` and `bodyOf` one after the other: the member's id and the tenant have to survive
// the way through the draft, though the form doesn't ask for them.
it('what the server knows of visitors goes back to it', () => {
  const members = [{ ...visitor('a', 0), id: '5' }];
  const invitationRecord = { id: '7', invitationType: 0, auditStatus: 0 } as const;
  const invitation = { invitationRecord, tenantId: 3, invitationRecordMemberEditDtos: members };
  const body = bodyOf(draftOf({ ...invitation, invitationRecordCarEditDtos: [] }), { id: '7', type: 0 });
  expect(body).toMatchObject({ tenantId: 3, invitationRecordMemberEditDtos: [{ id: '5' }] });
});

// Seven or eight characters make a plate. A ninth replaces the last, so 6 becomes 7 in the third
// row, and six characters give undefined.
it.each([
  ['苏E7K2M9', '苏E7K2M9'],
  ['苏E7K2M96', '苏E7K2M96'],
  ['苏E7K2M967', '苏E7K2M97'],
  ['苏E7K2M', undefined],
])('typing %s gives the plate %s', (keys, plate) => expect(licenseOf([...keys].reduce(type, plateOf()))).toBe(plate));

// Erasing at place 1 empties E and goes to 0; the remaining places keep their boxes, and just the
// joined plate closes the gap. Erasing at 0 empties 苏 and stays there.
it('erasing empties a place and goes back, at the first one it stays', () => {
  const plate = erase({ ...plateOf('苏E7K2M96'), at: 1 });
  expect([plate.at, licenseOf(plate)]).toEqual([0, '苏7K2M96']);
  expect(erase(plate)).toMatchObject({ at: 0, boxes: ['', '', '7', 'K', '2', 'M', '9', '6'] });
});

// A null list of members leaves the verdict to `isPass`, where missing counts as a pass. An empty
// or absent list leads to 'cards', even with `isPass` true.
it.each<[GateVerdict | null, string]>([
  [null, 'pass'],
  [{ visitorRecordMembers: null }, 'pass'],
  [{ visitorRecordMembers: null, isPass: false }, 'refused'],
  [{ visitorRecordMembers: [] }, 'cards'],
  [{ isPass: true }, 'cards'],
])('the gate says %j: %s', (item, verdict) => expect(verdictOf(item)).toBe(verdict));

// The order names only b and a; c and d aren't in it and follow in the order they came.
it('rows that came after others were moved stand behind them', () => {
  const rows = ['a', 'b', 'c', 'd'].map((id) => ({ id }));
  expect(inOrder(rows, ['b', 'a']).map(({ id }) => id)).toEqual(['b', 'a', 'c', 'd']);
});

// The patterns respect case, which is the point: the same lower-case id ends in capitals in one
// link and stays small in the other.
it('the link to a pass names the invitation as the company writes its ids, a poster’s code stays to the letter', () => {
  const id = '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10';
  const small = id.toLowerCase();
  // Has to come before `passAddress`, which can restore the capitals only after they have been
  // noted here.
  idsOf('/main/api/Visitor').hear('id', id, small);
  expect(passAddress(small)).toMatch(new RegExp(`${id}$`));
  expect(posterAddress(small)).toMatch(new RegExp(`${small}$`));
});
