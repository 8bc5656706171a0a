/*
 * Opens the approval page against the sandbox, signed in both to the app and to the expense
 * system. Each test lets real requests through a replaced fetch and alters just the answer it is
 * about: one rewrites the steps of an approval, the other the reply to an approval. The real fetch
 * is put back at the end.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { company, openScreen, signIn } from '@/test/sandbox';
import { documents } from '../../../../server/sandbox/approvals/documents';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { costSystem } from '../session';

it('asks whoever has the task, also where they have agreed in an earlier step', async () => {
  await signIn('leader');
  await costSystem.identity.signIn('20107', PASSWORD);
  const { id, externalTaskId } = documents(company()).all.find(({ sourceSystem }) => sourceSystem === 'AI_APPROVAL')!;
  const real = fetch;
  // Must be in place before the screen opens, because the page loads its instance at once. Answers
  // from other addresses go through untouched.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await real(url, init);
    if (!url.includes('/instances/')) return answer;
    const { data, ...around } = await answer.json();
    const [node] = data.nodes;
    // Makes the first step look agreed by its first participant and adds an active second step,
    // while the task itself stays open in the sandbox. The approve button must therefore follow
    // the task and not the participant's status.
    const decided = { ...node, participants: [{ ...node.participants[0], status: 'Approved' }] };
    return Response.json({ ...around, data: { ...data, nodes: [decided, { name: '复核', status: 'Active' }] } });
  });
  await openScreen('ApprovalDetail', { approvalInstanceId: id, approvalTaskId: externalTaskId }, 'leader');
  await screen.findByRole('button', { name: '通过' });
  vi.stubGlobal('fetch', real);
  expect(screen.getByText('复核')).toBeTruthy();
});

it('claims no success where the service says in its answer that the decision didn’t count', async () => {
  await signIn('leader');
  await costSystem.identity.signIn('20107', PASSWORD);
  const { id, externalTaskId } = documents(company()).all.find(({ sourceSystem }) => sourceSystem === 'AI_APPROVAL')!;
  await openScreen('ApprovalDetail', { approvalInstanceId: id, approvalTaskId: externalTaskId }, 'leader');
  const real = fetch;
  // The envelope reports SUCCESS while the data inside says false, so looking at the outer code
  // alone would pass this off as an approval.
  const data = { success: false, message: '任务已由他人处理' };
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) =>
    url.includes('/approve') ? Response.json({ code: 'SUCCESS', msg: '', data }) : real(url, init),
  );
  await userEvent.click(await screen.findByRole('button', { name: '通过' }));
  await screen.findByText('任务已由他人处理');
  vi.stubGlobal('fetch', real);
});
