/*
 * Checks the day that bodyOf sends: plain text for a new draft, noon in UTC for everything else.
 */
import { expect, it } from 'vitest';
import { bodyOf, draftOf } from './document';

const draft = draftOf({
  id: '1',
  title: '杭州',
  auditStatus: 0,
  applicantDate: '2027-03-09',
  detailInfos: [],
});

it('names the same day wherever the service reads it, also in UTC', () => {
  expect(bodyOf(draft, true).applicantDate).toBe('2027-03-09');
  expect(bodyOf(draft, false).applicantDate).toBe('2027-03-09T12:00:00.000Z');
});
