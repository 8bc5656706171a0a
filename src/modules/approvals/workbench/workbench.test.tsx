/*
 * Plays the workbench through its screens against the sandbox server, whose documents and
 * transfers are read directly to see what was really stored. Documents are found by title and
 * opened by the id of their first step. Several tests raise a step's version behind the page's
 * back, to show that an outdated request is refused and that the user can simply press again.
 */
import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { money } from '@/components/Yuan';
import { openByName } from '@/navigation/NavigationService';
import { company, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { documents, transfers } from '../../../../server/sandbox/approvals/documents';
import { issuePass } from '../../../../server/sandbox/base/passes';
import { ApprovalApi } from '../api';

/**
 * Waits for the key to appear, so it can follow directly on a step that loads something.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
/** Those that had to be loaded take no press at first. */
const choose = (name: RegExp) => waitFor(() => userEvent.click(screen.getByRole('radio', { name })));
/**
 * Looked up anew at each call, so that an expectation sees the present state and not an earlier
 * copy.
 */
const titled = (title: string) => documents(company()).all.find((document) => document.title === title)!;
const stepOf = (title: string) => titled(title).steps[0]!;
const openTask = (title: string) =>
  openScreen('ApprovalWorkbenchDetailRoute', { approvalId: stepOf(title).nodeId }, 'leader');

// Three are ticked, and one of them changes on the server before the batch arrives, so a single
// answer holds both success and failure.
it('agrees to several at once, but not to what has to be looked at, and names what failed', async () => {
  await openScreen('ApprovalWorkbenchHomeRoute', undefined, 'leader');
  await screen.findByText('恒越机电年度供货');
  await press('批量');
  const risky = screen.getByRole('checkbox', { name: /恒越机电年度供货/ });
  expect(risky.getAttribute('aria-disabled')).toBe('true');
  const names = ['去供应商处验收工装', '防护手套 40 双', '机加刀具季度补货'];
  for (const name of names) await userEvent.click(screen.getByRole('checkbox', { name: new RegExp(name) }));
  // The page still holds the old version of the second document, which makes the server refuse
  // that one alone.
  rightBefore('batch-agree', () => stepOf(names[1]!).version++);
  await press('批量同意 3 项');
  const sum = names.reduce((all, name) => all + (titled(name).amount ?? 0), 0);
  await screen.findByText(`共 ¥${money(sum)}`);
  // The first key only opens the question; nothing may be decided until it is answered.
  expect(stepOf(names[0]!).status).toBe('PENDING');
  await press('同意');
  const result = await screen.findByRole('dialog', { name: '批量审批完成：成功 2 项，失败 1 项，跳过 0 项' });
  within(result).getByText(new RegExp(names[1]!));
  within(result).getByText(/单据已有变化/);
  expect(names.map((name) => stepOf(name).status)).toEqual(['APPROVED', 'PENDING', 'APPROVED']);
  // What was agreed to has to leave the list without a reload by hand.
  await waitFor(() => expect(screen.queryByText(names[0]!)).toBeNull());
});

// Raises the version after the form is filled in. The first press must store no transfer, and the
// second must succeed with the reason still there, without typing it again.
it('a question to a colleague that was refused for an older version goes out with the new one', async () => {
  const title = '机加刀具季度补货';
  await openTask(title);
  await press('转签');
  await press(/^协审人/);
  await choose(/沈静/);
  await userEvent.type(screen.getByRole('textbox', { name: '转签原因' }), '价格比去年高');
  stepOf(title).version++;
  await press('发起转签');
  await screen.findByRole('alert');
  expect(transfers(company()).all.some(({ nodeId }) => nodeId === stepOf(title).nodeId)).toBe(false);
  await press('发起转签');
  await waitFor(() => expect(transfers(company()).all[0]).toMatchObject({ reason: '价格比去年高' }));
});

it('a paused document says why it waits', async () => {
  await openTask(documents(company()).all.find(({ localProcessStatus }) => localProcessStatus === 'PAUSED')!.title);
  await screen.findByText('流程已暂停，请联系管理员');
});

// While the colleague is asked, the leader has no key to agree. The colleague's answer is given
// through the API under another login, after which the leader opens the document again and
// decides.
it('asks a colleague first, who answers, and then decides', async () => {
  const title = '机加刀具季度补货';
  await openTask(title);
  await press('转签');
  await press(/^协审人/);
  await choose(/沈静/);
  await userEvent.type(screen.getByRole('textbox', { name: '转签原因' }), '价格比去年高');
  await press('发起转签');
  await screen.findByText('等待协审');
  expect(screen.queryByRole('button', { name: '同意' })).toBeNull();
  const [transfer] = transfers(company()).all;

  await signIn('administrator');
  const operatorId = company().guidOf('10001');
  // Carries the transfer's own version, which is separate from that of the step.
  const answer = { operatorId, decision: 'AGREE', opinion: '行情如此', expectedVersion: transfer!.version };
  await ApprovalApi.SubmitApprovalTransferDecision(transfer!.id, answer);

  await signIn('leader');
  openByName('ApprovalWorkbenchHomeRoute');
  openByName('ApprovalWorkbenchDetailRoute', { approvalId: stepOf(title).nodeId });
  await screen.findAllByText('行情如此');
  // More than one key may bear this name, so the last one in the document is pressed.
  const keys = await screen.findAllByRole('button', { name: '同意' });
  await userEvent.click(keys.at(-1)!);
  await waitFor(() => expect(stepOf(title).status).toBe('APPROVED'));
});

// The transfer is made through the API before the page opens, so the page has to find it in the
// loaded details to offer the recall.
it('takes a question to a colleague back, and decides alone', async () => {
  const title = '机加刀具季度补货';
  await signIn('leader');
  const asked = {
    clientRequestId: 'once',
    operatorId: company().guidOf('20107'),
    transfereeId: company().guidOf('10001'),
    reason: '价格',
    expectedTaskVersion: 1,
  };
  await ApprovalApi.CreateApprovalTransfer(stepOf(title).nodeId, asked);
  await openTask(title);
  await press('撤回转签');
  // The key on the page and the one that confirms have the same name; searching inside the dialog
  // picks the second.
  await userEvent.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: '撤回转签' }));
  await screen.findByText('转签已撤回');
  await press('同意');
  await waitFor(() => expect(stepOf(title).status).toBe('APPROVED'));
});

// Unlike the workbench's own page, which moves on to the history after agreeing, this one remains
// and loses its key.
it('stays on the page of an OA node, which then shows what has become of it', async () => {
  const title = 'F-210 法兰盘产线改造';
  const { id: applicationId } = titled(title);
  const { nodeId } = stepOf(title);
  await openScreen('OaApprovalNodeDetail', { sourceSystem: 'OA', applicationId, nodeId, taskId: nodeId }, 'leader');
  await press('同意');
  await screen.findByText('本节点已同意');
  await waitFor(() => expect(screen.queryByRole('button', { name: '同意' })).toBeNull());
  screen.getByRole('heading', { name: title });
  expect(stepOf(title).status).toBe('APPROVED');
});

it('agrees face to face only after reading the applicant’s own pass', async () => {
  const title = '旺季调休 2 天';
  await openTask(title);
  // Types the code of a person's pass by hand in place of the camera, so any person of the company
  // can be tried.
  const scan = async (number: string) => {
    await press('扫码核对');
    await press('手动输入');
    const person = company().people.find((each) => each.number === number)!;
    await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), issuePass(company(), person).code);
    await press('查找');
  };
  await screen.findByText('等待扫码');
  expect(screen.queryByRole('button', { name: '同意' })).toBeNull();
  // Somebody else's pass must not open the decision: the page goes on waiting, and the applicant's
  // pass read afterwards still works.
  await scan('20419');
  await screen.findByText('这不是申请人的通行证，请核对身份');
  screen.getByText('等待扫码');
  await scan('20418');
  await screen.findByText('身份匹配');
  await press('同意');
  await waitFor(() => expect(stepOf(title).status).toBe('APPROVED'));
});

// Takes the version out of the details, which makes the page search the pending list for the row
// and send that row's version.
it('agrees in the version that only the list tells', async () => {
  const title = '去供应商处验收工装';
  const { GetApprovalDetail } = ApprovalApi;
  vi.spyOn(ApprovalApi, 'GetApprovalDetail').mockImplementation(async (...about) => {
    const detail = await GetApprovalDetail(...about);
    delete detail?.summary.version;
    return detail;
  });
  await openTask(title);
  await press('同意');
  await waitFor(() => expect(stepOf(title).status).toBe('APPROVED'));
  vi.restoreAllMocks();
});

// The refusal must not cost the user the text, and the second press has to go out with the newer
// version.
it('hears that somebody was faster, and keeps the written opinion', async () => {
  const title = '去供应商处验收工装';
  await openTask(title);
  await userEvent.type(await screen.findByRole('textbox', { name: '审批意见' }), '早去早回');
  rightBefore('/decision', () => Object.assign(stepOf(title), { version: 9 }));
  await press('同意');
  await screen.findByText('单据已有变化，请核对后再处理');
  expect(screen.getByRole('textbox', { name: '审批意见' })).toHaveProperty('value', '早去早回');
  await press('同意');
  await waitFor(() => expect(stepOf(title).status).toBe('APPROVED'));
});

// An answer with a total but no rows is broken, not empty: it must offer a retry and must not
// claim that everything is done.
it('doesn’t take an answer without rows for an empty list', async () => {
  await signIn('leader');
  // The other requests still go to the real function, so only the pending list is disturbed.
  const real = globalThis.fetch;
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    String(url).includes('/approval/pending') ? Promise.resolve(Response.json({ total: 3 })) : real(url, init),
  );
  await openScreen('ApprovalWorkbenchHomeRoute', undefined, 'leader');
  await screen.findByRole('button', { name: '重新加载' });
  expect(screen.queryByText('都处理完了')).toBeNull();
});
