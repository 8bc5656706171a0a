/*
 * Checks how a drafted special task becomes the body that is sent, and how one part is moved to
 * the front.
 */
import { expect, it } from 'vitest';
import { type MissionDraft, missionBody, newPart, withFirst } from './mission';

const person = { id: 'p1', userId: 'p1', realName: '林晓梅' };
/**
 * Holds a name of its own and a project at once, so switching `isOwn` alone shows which of the two
 * gets sent.
 */
const draft: MissionDraft = {
  isOwn: true,
  name: '搬设备',
  project: { id: '4', name: '夹具验收' },
  leader: person,
  start: '2027-03-09',
  end: '2027-03-10',
  content: '搬到三号线',
  parts: [{ ...newPart(person), days: ['2027-03-09', '2027-03-10'] }],
};

it('sends the name or the project, whichever shows, and days that stay the same days everywhere', () => {
  const own = missionBody(draft);
  expect(own).not.toHaveProperty('projectId');
  expect(own).toMatchObject({ name: '搬设备', startTime: expect.stringMatching(/^2027-03-09T.*Z$/) });
  expect(own.details).toMatchObject([
    { dispatchId: 'p1', maxNumber: '8', endTime: expect.stringMatching(/^2027-03-10/) },
  ]);
  expect(missionBody({ ...draft, isOwn: false })).toMatchObject({ projectId: '4', name: '夹具验收' });
});

// No part has the id 9, so every comparison gives 0 and the stable sort leaves the order as it
// was.
it.each([
  ['3', ['3', '1', '2']],
  ['9', ['1', '2', '3']],
])('the part %s stands first, the others in their order', (id, order) => {
  expect(withFirst([{ id: '1' }, { id: '2' }, { id: '3' }], id).map((part) => part.id)).toEqual(order);
});
