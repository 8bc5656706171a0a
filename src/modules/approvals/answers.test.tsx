/*
 * Drives the approval screens against the sandbox and checks how they cope with answers shaped
 * differently. `another` wraps `fetch`: requests still reach the sandbox, and only the matching
 * answers are rewritten on their way back. It must run before `openScreen`, or the first requests
 * go out unrecorded and unchanged. The tests then look at what the screen says, at the recorded
 * addresses and bodies, or at the sandbox's own documents.
 */
import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { company, openScreen } from '@/test/sandbox';
import { documents } from '../../../server/sandbox/approvals/documents';

const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
/**
 * Reads the first step from the sandbox's data, so an assertion on it proves that the decision
 * arrived there and not merely that the screen changed. An unknown title throws.
 */
const stepOf = (title: string) => documents(company()).all.find((document) => document.title === title)!.steps[0]!;

// biome-ignore lint/suspicious/noExplicitAny: an answer as the back end gives it
type Said = any;
const asked: string[] = [];
const sent: Said[] = [];
/** The management back end of another company says it in its own way: `tell` gets what the sandbox answers. */
function another(operation: string | RegExp, tell: (said: Said) => unknown, status = 200) {
  // Taken before the stub is set; otherwise the stub would call itself without end.
  const real = fetch;
  // Empties both arrays in place, so that `bodyOf` and the tests see only what was asked since the
  // latest call.
  asked.length = sent.length = 0;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    asked.push(url);
    // Only string bodies are kept, and they have to be JSON, since the parse would otherwise fail
    // the request.
    if (typeof init?.body === 'string') sent.push([url, JSON.parse(init.body)]);
    const answer = await real(url, init);
    // A failed answer passes through as it is, even if its address matches. A pattern such as
    // 'none' that fits no address leaves the answers alone and merely records.
    const isIt = answer.ok && new RegExp(operation).test(url);
    return isIt ? Response.json(tell(await answer.json()), { status }) : answer;
  });
}
/**
 * The first matching request wins, and a part of the address is enough to match.
 */
const bodyOf = (operation: string) => sent.find(([url]) => url.includes(operation))?.[1];

it.each(['approval', 'approvalDetail', 'sourceApproval'])(
  'an application is read where it lies in %s',
  async (place) => {
    // The `$` keeps the decision's longer address, `applications/6/nodes/601/decision`, out of the
    // rewriting.
    another(/applications\/6$/, ({ actions: _, ...document }) => ({ [place]: document }));
    await openScreen('ApprovalApplicationNodeDetail', { applicationId: '6', nodeId: '601' }, 'leader');
    await screen.findByRole('heading', { name: '去供应商处验收工装' });
    screen.getByText('无锡恒力工装');
    await press('同意');
    await waitFor(() => expect(stepOf('去供应商处验收工装').status).toBe('APPROVED'));
  },
);

it('nobody agrees to an application that says nothing', async () => {
  // `content` is not among the fields that `documentIn` unpacks, so the mapped view has nothing to
  // read and loading is refused.
  another(/applications\/6$/, (document) => ({ content: document }));
  await openScreen('ApprovalApplicationNodeDetail', { applicationId: '6', nodeId: '601' }, 'leader');
  await screen.findByText('审批详情不完整，请重新加载');
  expect(screen.queryByRole('button', { name: '同意' })).toBeNull();
});

it('a task whose detail has no summary shows what its row has told', async () => {
  const title = '去供应商处验收工装';
  // Without the summary, the title can come only from the row that was pressed in the list.
  another(/detail\/601$/, ({ summary: _, ...detail }) => detail);
  await openScreen('ApprovalWorkbenchHomeRoute', undefined, 'leader');
  await press(new RegExp(title));
  await screen.findByRole('heading', { name: title });
  await press('同意');
  await waitFor(() => expect(stepOf(title).status).toBe('APPROVED'));
});

it('a kind that is still being built says so, though it has no details', async () => {
  // The sandbox's good answer is turned into a 404 with an empty body.
  another(/detail\/1401$/, () => ({}), 404);
  await openScreen('ApprovalWorkbenchHomeRoute', undefined, 'leader');
  await press(/减速机免费更换/);
  await screen.findByText('模块正在开发建设中');
});

it('a risk that was withdrawn is gone, whatever the list has told', async () => {
  // `risk` is sent as an explicit null rather than left out: null says there is none now, and must
  // win over the row's older words.
  another(/detail\/901$/, ({ summary, ...detail }) => ({ ...detail, summary: { ...summary, risk: null } }));
  const row = { taskId: '901', risk: '低于公司底线' };
  await openScreen('ApprovalWorkbenchDetailRoute', { approvalId: '901', row }, 'leader');
  await screen.findByRole('heading', { name: '恒越机电年度供货' });
  expect(screen.queryByText(/低于公司底线/)).toBeNull();
});

it('one status that is a number costs no list', async () => {
  another('transfers/pending', ({ records, ...page }) => ({
    ...page,
    records: records.map(({ transferInfo, ...record }: Said) => ({
      ...record,
      transferInfo: { ...transferInfo, status: 0, statusText: null },
    })),
  }));
  await openScreen('ApprovalTransferPending', undefined, 'administrator');
  await screen.findByText('待协审');
});

it.each([
  ['ApprovalTransferDetail', {}],
  ['ApprovalApplicationDetail', {}],
  ['ApprovalWorkbenchDetailRoute', {}],
])('%s without an id asks for nothing', async (name, params) => {
  // Nothing is rewritten here; the call is made for its record of addresses.
  another('none', (said) => said);
  await openScreen(name, params, 'leader');
  await screen.findByText('审批标识缺失，请重新打开待办');
  // Catches an id that was written out as "undefined" as well as one that left the address ending
  // in a bare slash.
  expect(asked.filter((url) => /undefined|transfers\/$|detail\/$/.test(url))).toEqual([]);
});

it('asking a colleague and taking it back end with the server’s own words', async () => {
  // The pattern covers both the creation under `detail/801/transfers` and the later recall. The
  // words are chosen by whether the answer carries a `transferId`.
  another(/transfers(\/\d+\/recall)?$/, (said) => ({
    ...said,
    statusText: said.transferId ? '已推送给沈静' : '沈静不再协审',
  }));
  await openScreen('ApprovalWorkbenchDetailRoute', { approvalId: '801' }, 'leader');
  await press('转签');
  await press(/^协审人/);
  await waitFor(() => userEvent.click(screen.getByRole('radio', { name: /沈静/ })));
  await userEvent.type(screen.getByRole('textbox', { name: '转签原因' }), '价格比去年高');
  await press('发起转签');
  await screen.findByText('已推送给沈静');
  await press('撤回转签');
  // The button that opens the dialog has the same name as the one that confirms, hence the search
  // within the dialog.
  await userEvent.click(await within(await screen.findByRole('dialog')).findByRole('button', { name: '撤回转签' }));
  await screen.findByText('沈静不再协审');
});

it('a batch goes out in the order of the list', async () => {
  another('none', (said) => said);
  await openScreen('ApprovalWorkbenchHomeRoute', undefined, 'leader');
  await screen.findByText('机加刀具季度补货');
  await press('批量');
  const names = ['机加刀具季度补货', '去供应商处验收工装', '防护手套 40 双'];
  // The clicks deliberately differ from the list: task 601 is ticked second, yet has to go out
  // first.
  for (const name of names) await userEvent.click(screen.getByRole('checkbox', { name: new RegExp(name) }));
  await press('批量同意 3 项');
  await press('同意');
  await waitFor(() => expect(bodyOf('batch-agree')).toBeDefined());
  // The ids are compared as numbers; the same digits as strings would fail.
  expect(bodyOf('batch-agree').items.map(({ taskId }: Said) => taskId)).toEqual([601, 801, 701]);
});

it('a limit that names nobody is changed for oneself', async () => {
  // Every rule loses its approver, so the id expected in the saved body can't have come from the
  // rule.
  another('thresholds/of', (rules) => rules.map(({ approverId: _, ...rule }: Said) => rule));
  await openScreen('ApprovalThresholdList', undefined, 'leader');
  await press(/^编辑/);
  await press('保存规则');
  await waitFor(() => expect(bodyOf('thresholds/9')).toMatchObject({ approverId: company().guidOf('20107') }));
});

it('those who go along on a journey are people of the management back end, with its ids', async () => {
  another('settings/options', (options) => ({ ...options, persons: [{ id: 88001, name: '赵海涛' }] }));
  await openScreen('AdministrativeVehicleRequest');
  await press(/^行程参与人/);
  await waitFor(() => userEvent.click(screen.getByRole('checkbox', { name: /赵海涛/ })));
  await press(/^选定/);
  for (const [label, value] of [
    [/^出发地点/, '东门'],
    [/^目的地点/, '太仓港'],
    [/^关联项目/, 'F-210'],
    [/^预计里程/, '64'],
  ] as const)
    await userEvent.type(screen.getByLabelText(label), value);
  await userEvent.type(screen.getByRole('textbox', { name: '申请事由' }), '送样件');
  await press('提交申请');
  // Only 88001 was ticked, so the other id is added by the form. Order, length and the numeric
  // type of 88001 all count in this match.
  await waitFor(() =>
    expect(bodyOf('applications/vehicle')).toMatchObject({ participantIds: [company().guidOf('20418'), 88001] }),
  );
});
