/*
 * Checks the rules of a batch without a screen or server: which approvals are kept out, how many
 * fit in one request, and which count as done after the answer.
 */
import { expect, it } from 'vitest';
import { mapWorkbenchItem } from '../parts/item';
import type { Raw } from '../parts/values';
import { blockedInBatch, createBatchAgreeRequest, getCompletedBatchApprovalIds } from './batch';

/**
 * Fit for a batch by default, so a case names only what makes it differ. Version 0 is deliberate
 * enough to matter: it has to pass as a real version, unlike null or an empty one.
 */
const item = (raw: Raw) => mapWorkbenchItem({ taskId: 1, version: 0, ...raw });

it.each([
  ['an ordinary one', {}, false],
  ['one that looks wrong', { risk: '超预算' }, true],
  ['one to be decided face to face', { needScan: true }, true],
  ['an expense of another system', { sourceSystem: 'AI_APPROVAL', externalTaskId: 'F1' }, true],
  ['one without a version', { version: null }, true],
  ['one with an empty version', { version: '' }, true],
])('%s: has to be opened? %#', (_, raw, isBlocked) => {
  expect(!!blockedInBatch(item(raw))).toBe(isBlocked);
});

it('a hundred go at once', () => {
  const items = Array.from({ length: 120 }, (_, place) => item({ taskId: place + 1 }));
  expect(createBatchAgreeRequest(items).items).toHaveLength(100);
});

// The entries carry a decision in all these cases, so an unknown or absent status is done. Words
// of failure outrank it, even in UNSUCCESSFUL and DISAGREE, which contain a word of success.
it.each([
  ['SUCCESS', true],
  ['已跳过', true],
  ['APPROVED', true],
  ['RUNNING', true],
  [undefined, true],
  ['UNSUCCESSFUL', false],
  ['DISAGREE', false],
  ['FAILED', false],
  ['处理失败', false],
])('an entry with the status %s is done: %s', (status, isDone) => {
  const answer = { items: [{ taskId: 1, decision: 'AGREE', status }] };
  expect(getCompletedBatchApprovalIds(answer, [item({})])).toEqual(isDone ? ['1'] : []);
});

// A missing count proves nothing, so it leaves the approval waiting just as a count of 1 does.
it('without entries all are done only if none is said to have failed', () => {
  expect(getCompletedBatchApprovalIds({ failedCount: 0 }, [item({})])).toEqual(['1']);
  expect(getCompletedBatchApprovalIds({ failedCount: 1 }, [item({})])).toEqual([]);
  expect(getCompletedBatchApprovalIds({}, [item({})])).toEqual([]);
});
