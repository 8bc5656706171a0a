/*
 * Tests the pure functions between a plan, its form draft and the bodies sent to the server. They
 * cover creating and changing a plan, taking over a customer or lead, and keeping the hours in
 * step with the times.
 */
import { expect, it } from 'vitest';
import type { CalendarPlan } from '../records';
import { draftOf, type PlanDraft, planChangeBody, relationFields, withHours, workPlanBody } from './planDraft';
import { groupsOf } from './planFields';

/**
 * Both costs are filled in, and differ, so that the travel cases show which of them goes out as
 * travelCost.
 */
const draft: PlanDraft = {
  content: '谈合同',
  customer: { id: 'c1', name: '恒越机电' },
  planStartTime: '2027-03-03 09:30',
  planEndTime: '2027-03-04 18:00',
  people: [{ id: 'p1', text: '陈志远' }],
  selfCost: '12',
  otherCost: '35',
  reminderType: 3,
};

it.each<[string, Partial<PlanDraft>, object]>([
  ['a customer alone is no relation', {}, { relationId: null, relationName: null, relationBusiness: null }],
  [
    'a lead is one',
    { target: { id: 'l1', name: '改造', business: 15 } },
    { relationId: 'l1', relationBusiness: 15, customerId: 'c1' },
  ],
  ['whole days', { isFullDay: true }, { planStartTime: '2027-03-03 00:00', planEndTime: '2027-03-04 23:59' }],
  ['driving', { travelMode: 1 }, { travelMode: 1, travelCost: '12' }],
  ['another way', { travelMode: 2 }, { travelMode: 2, travelCost: '35' }],
  ['no way chosen, and so no cost that nobody sees', {}, { travelCost: undefined }],
  ['an hour ahead', {}, { remindTime: '2027-03-03 08:30', reminderType: 3 }],
  ['every week', { repeat: '每周' }, { rule: { repeatType: 1, interval: 1, startTime: '2027-03-03 09:30' } }],
])('makes a plan of the calendar: %s', (_, more, body) => {
  // Just the named keys are compared. With reminderType 3, the start at 09:30 gives a reminder at
  // 08:30; whole days stretch the same plan from 00:00 on the first day to 23:59 on the last.
  expect(workPlanBody({ ...draft, ...more }, true)).toMatchObject(body);
});

it('changes a plan without emptying what wasn’t touched', () => {
  const plan: CalendarPlan = {
    planId: '7',
    content: '谈合同',
    planStartTime: '2099-03-03 09:30:00',
    contactName: '顾明远',
    contactPhone: '139',
    positionDictCode: 'P2',
    operList: [{ operId: 'p1', operName: '陈志远', isSale: true }],
    hours: 2,
    isVisit: true,
    travelMode: 2,
    travelCost: 35,
    memo: '带样品',
    calPlanRule: { id: 'r1', repeatType: 1, interval: 1, isCustom: false },
  };
  // The plan has neither an end nor a state, so both must stay undefined and not go out with a
  // made-up value.
  const { planEndTime, followPlanState, ...body } = planChangeBody(draftOf(plan), true);
  expect(planEndTime).toBeUndefined();
  expect(followPlanState).toBeUndefined();
  // What was loaded goes out in the form's shape: the start loses its seconds, the hours 2 and the
  // cost 35 become text, and calPlanRule returns as repeatRule with its id.
  expect(body).toMatchObject({
    planId: '7',
    planStartTime: '2099-03-03 09:30',
    contactName: '顾明远',
    positionDictCode: 'P2',
    operIds: ['p1'],
    hours: '2',
    isVisit: true,
    travelCost: '35',
    memo: '带样品',
    repeatRule: { id: 'r1', repeatType: 1, interval: 1 },
  });
});

it('empties the hours of a plan where somebody has deleted them', () => {
  // Null says that the hours were emptied; undefined would look like a field that nobody touched.
  expect(planChangeBody({ ...draft, hours: '' }, true).hours).toBeNull();
});

it.each([
  ['the same customer', { id: 'c1' }, { target: undefined }],
  ['another one', { id: 'c2' }, { target: undefined, contact: undefined, contactPhone: undefined }],
  [
    'the same with a contact',
    { id: 'c1', phone: '139' },
    { target: undefined, contact: undefined, contactPhone: '139' },
  ],
])('a contact goes with its customer: %s', (_, row, changes) => {
  const fields = groupsOf({ isCalendar: true, about: 'customer' }).flatMap((group) => group.fields);
  // The strict comparison tells a missing key from one set to undefined. Choosing c1 again must
  // leave the contact keys out, so the contact stays, while c2 must set both to undefined, which
  // clears them.
  expect(fields.find(({ name }) => name === 'customer')?.also?.(row as never, draft)).toStrictEqual(changes);
});

it('names a plan as each form is answered', () => {
  const draft = { record: { id: 'a', planId: 'b' } };
  // With both ids at hand, the calendar's form sends the record's id and the other form its
  // planId.
  expect([true, false].map((isCalendar) => planChangeBody(draft, isCalendar).planId)).toEqual(['a', 'b']);
  // A record without an id falls back to its planId in the calendar as well.
  expect(planChangeBody({ record: { planId: 'b' } }, true).planId).toBe('b');
});

it('takes a lead’s own customer and contact', () => {
  const record = { id: 'l1', name: '改造', customerid: 'c1', customername: '恒越机电', contactPhone: '139' };
  // The relation's type 1 turns into business 15, and the customer comes from the lead's own
  // customerid and customername.
  expect(relationFields({ type: 1, record: { ...record, contactName: '顾明远' } })).toMatchObject({
    customer: { id: 'c1', name: '恒越机电' },
    target: { id: 'l1', business: 15 },
    contact: { text: '顾明远' },
    contactPhone: '139',
  });
});

it.each<[string, Partial<PlanDraft>, Partial<PlanDraft>, string | undefined]>([
  ['a later end', { hours: '1' }, { planEndTime: '2027-03-03 11:30' }, '2.5'],
  ['hours of one’s own', { hours: '4' }, { planEndTime: '2027-03-03 11:30' }, '4'],
  ['whole days', { hours: '1' }, { isFullDay: true }, undefined],
  ['an end on another day', { hours: '1' }, { planEndTime: '2027-03-04 10:00' }, undefined],
])('the hours follow the times: %s', (_, own, times, hours) => {
  // The plan lasts from 09:00 to 10:00, so hours of 1 match the times and follow them: an end at
  // 11:30 makes 2.5. Hours of 4 don't match, count as the person's own and stay.
  const before = { planStartTime: '2027-03-03 09:00', planEndTime: '2027-03-03 10:00', ...own };
  // The changes are laid over the old values, so hours that no longer apply must come back as an
  // explicit undefined; if the key were missing, the old 1 would remain.
  expect({ ...before, ...withHours(before, times) }.hours).toBe(hours);
});
