/*
 * Checks both directions of a plan: planOf, which turns the server's record into form values, and
 * planForm, which turns those into the request body. The cases share one recurring plan and change
 * parts of it.
 */
import { expect, it } from 'vitest';
import type { UpkeepPlan } from '../api';
import { planForm, planOf } from './plan';

const photo = (name: string) => new File(['…'], name, { type: 'image/png' });
const item: UpkeepPlan = {
  id: '7',
  name: '润滑',
  isRecur: true,
  status: 0,
  nextTime: '2027-03-09T00:00:00',
  intervaltDays: 30,
  memo: '加油',
  equipmentId: 'E1',
  equipmentName: '1号机',
  imgUrls: ['old.png'],
};
/**
 * Writes the body as one line in the order of its parts, so a part that moved fails a case just as
 * a missing one does. A file stands by its name.
 */
const parts = (form: FormData) =>
  [...form].map(([name, value]) => `${name}=${value instanceof File ? value.name : value}`).join(' ');

it.each(['2027-03-09 00:00:00', '2027/3/9', '2027-3-9'])('knows the day of %s', (nextTime) =>
  expect(planOf({ ...item, nextTime }).StartTime).toBe('2027-03-09'),
);

it('a plan without a machine has none to send: one has to be chosen', () => {
  const { equipmentId: _, ...plan } = item;
  expect(planOf(plan as UpkeepPlan).selectedEquipment).toBeUndefined();
});

// An emptied remark is sent as an empty Memo because the record had one. The new plan has no
// record, so both id and Memo are left out, and its 30 days stay behind because it isn't
// recurring.
it.each([
  [
    'untouched',
    true,
    item,
    {},
    'id=7 name=润滑 EquipmentId=E1 IsRecur=true NextTime=2027-03-09 IntervaltDays=30 Memo=加油',
  ],
  [
    'once, its remark emptied',
    false,
    item,
    { memo: '' },
    'id=7 name=润滑 EquipmentId=E1 IsRecur=false NextTime=2027-03-09 Memo=',
  ],
  [
    'new, with pictures',
    false,
    undefined,
    { ...planOf(item), record: undefined, memo: '', pictures: [photo('a.png'), photo('b.png')] },
    'name=润滑 EquipmentId=E1 IsRecur=false NextTime=2027-03-09 ImgFiles=a.png ImgFiles=b.png',
  ],
])('what is sent of a plan: %s', (_, isRecur, before, changed, sent) =>
  expect(parts(planForm(isRecur, { ...planOf(before), ...changed }))).toBe(sent),
);
