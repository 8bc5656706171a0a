/*
 * Feeds small hand-made records to the mappers of approvals and compares the fields that matter
 * with what they give back. Tables of rows cover the rules for status, version, outcome,
 * permission and path, where the order of checks decides the result; single cases cover how list
 * rows, details and hand-overs are merged. Refusals are recognised by a fragment of their Chinese
 * message, so rewording a message can break a case here. Nothing is mocked, and no case depends on
 * another having run before it.
 */
import { describe, expect, it } from 'vitest';
import { DateUtils } from '@/utils/DateUtils';
import { fixedFlow, normalizeApprovalFacts, normalizeApprovalFlow } from './flow';
import { mapBusinessFacts, mapWorkbenchItem, outcomeOf } from './item';
import {
  buildOaNodeDecision,
  getApprovalNodeDetailPath,
  getApprovalNodeRoute,
  getApprovalTaskId,
  getOaActions,
  requireApprovalVersion,
} from './source';
import { getApprovalStatus } from './status';
import { normalizeTransfer } from './transfer';
import { type Fact, formatApprovalFieldValue, isAmount, normalizeApprovalTitle } from './values';
import { mapApplication, mapApprovalDetail, mapTransfer } from './view';

// The rows hold pairs that contain each other. "未通过" contains "通过" and UNSUCCESSFUL contains
// SUCCE, so both turn into done if the refusal pattern is no longer tried first. Lower-case "pass"
// works because the code is put in capitals before the lookup.
it.each([
  ['PENDING', 'waiting'],
  ['pass', 'done'],
  ['审批已通过', 'done'],
  ['未通过', 'refused'],
  ['不同意', 'refused'],
  ['未完成', 'waiting'],
  ['UNSUCCESSFUL', 'refused'],
  ['已驳回', 'refused'],
  ['流程已撤回', 'withdrawn'],
])('the status %s means %s', (status, tone) => {
  expect(getApprovalStatus(status)[0]).toBe(tone);
});

// Zero is a real version, so a check for truthiness would be wrong. Number(true) is 1 and
// Number(null) is 0, which is why the type is tested before converting; 2 ** 53 is the first
// integer beyond the safe range.
it.each([
  [0, 0],
  [' 7 ', 7],
  ['', undefined],
  [null, undefined],
  ['1.5', undefined],
  [-1, undefined],
  [2 ** 53, undefined],
  [true, undefined],
  [undefined, undefined],
])('the version %j counts as %s', (given, version) => {
  // An undefined expectation marks the rows that must be refused. The call is wrapped in a
  // function so that expect can catch what it throws.
  if (version === undefined) expect(() => requireApprovalVersion(given)).toThrow('审批版本缺失');
  else expect(requireApprovalVersion(given)).toBe(version);
});

describe('a task', () => {
  it('of the cost-control service is known by its external id alone', () => {
    expect(getApprovalTaskId({ sourceSystem: 'AI_APPROVAL', externalTaskId: 'FK 1', taskId: 7 })).toBe('FK 1');
    // A blank external id is refused although taskId 7 is there: falling back to it would address
    // a different task.
    expect(() => getApprovalTaskId({ sourceSystem: 'AI_APPROVAL', externalTaskId: ' ', taskId: 7 })).toThrow('费控');
    expect(mapWorkbenchItem({ sourceSystem: 'AI_APPROVAL', externalTaskId: 'FK1', needScan: true })).toMatchObject({
      id: 'AI_APPROVAL:FK1',
      needScan: false,
    });
  });

  it('shows what looks wrong about it, and no amount that is none', () => {
    // "加急" matches neither 异常 nor 风险, so the second tag becomes the risk. Number('约三万') is NaN and
    // ends as 0, while zero leave hours are a told value and stay as a fact.
    expect(mapWorkbenchItem({ taskId: 1, tags: ['加急', '价格风险'], amount: '约三万', leaveHours: 0 })).toMatchObject({
      risk: '价格风险',
      amount: 0,
      facts: [['请假时长', '0 小时']],
    });
  });
});

// Open actions and a pending status are checked before the history, hence the two undefined rows.
// Action times are compared as text, "2" after "1". Without times the first entry stays the
// latest, here REJECT, yet the summary's APPROVED is tested earlier and wins.
it.each([
  ['nothing is allowed any more and it says so', { summary: { statusText: '已驳回' } }, 'reject'],
  ['it was refused in other words', { summary: { statusText: '未通过' } }, 'reject'],
  ['somebody disagreed', { summary: { statusText: '不同意' } }, 'reject'],
  ['it was returned', { summary: { status: 'RETURNED' } }, 'return'],
  [
    'the newest word counts',
    {
      actionHistory: [
        { actionType: 'AGREE', actionTime: '2' },
        { actionType: 'REJECT', actionTime: '1' },
      ],
    },
    'approved',
  ],
  [
    'somebody refused an earlier version',
    { summary: { status: 'APPROVED' }, actionHistory: [{ actionType: 'REJECT' }, { actionType: 'AGREE' }] },
    'approved',
  ],
  ['it still waits', { summary: { status: 'PENDING' }, actionHistory: [{ actionType: 'AGREE' }] }, undefined],
  ['it can still be decided', { summary: { statusText: '已通过' }, actions: { canReject: true } }, undefined],
])('the outcome where %s', (_, detail, outcome) => {
  expect(outcomeOf(detail)).toBe(outcome);
});

it('figures that come with their unit stay in its words', () => {
  // "98 万元" is no plain figure and stays text, while "980,000.00" becomes the number 980000. Hours
  // get their unit only when they are a bare number. The results follow the order of the project
  // rows, not that of this object.
  const project = { amount: '98 万元', costBaseline: '980,000.00', budgetHours: '1200 小时', loggedHours: 86 };
  expect(mapBusinessFacts(project).map(([, value]) => value)).toEqual(['98 万元', 980000, '1200 小时', '86 小时']);
});

it('the figures of a project leave out what is shown already', () => {
  // The customer is dropped because its label is already shown; the value plays no part in that.
  // Budget hours of 0 count as told.
  const facts = mapBusinessFacts({ customerName: '恒越', budgetHours: 0, startTime: '2027-03-01T00:00' }, [
    ['客户', '恒越'],
  ]);
  // With only a start time the period is still written, and its right side stays empty after the
  // tilde.
  expect(facts).toEqual([
    ['项目周期', `${DateUtils.dayWords('2027-03-01')} ~ `],
    ['预算工时', '0 小时'],
  ]);
});

describe('the steps of a document', () => {
  it('stand in their order, and only those that are over look so', () => {
    // The steps are given as 3, 1, 2 to prove the sorting. "未完成" contains "完成" and must still come
    // out as waiting.
    const flow = [
      { nodeName: '老板审批', sort: 3, statusText: '未完成' },
      { nodeName: '部门审核', sort: 1, status: 'APPROVED' },
      { nodeName: '法务', sort: 2, status: 'REJECTED' },
    ];
    expect(normalizeApprovalFlow({ flow }).map(({ name, state }) => [name, state])).toEqual([
      ['部门审核', 'done'],
      ['法务', 'refused'],
      ['老板审批', 'waiting'],
    ]);
  });

  // A step of which nothing is told has no state at all, which differs from waiting. In the last
  // row the action RETURN outweighs the status COMPLETED, since a returned step is finished but
  // not approved.
  it.each([
    ['nobody says anything of', {}, undefined, '待处理'],
    ['whose turn it is', { current: true }, 'waiting', '审批中'],
    ['that is over', { statusText: '已处理' }, 'done', '已处理'],
    ['that has only an action', { actionType: 'REJECT' }, 'refused', '驳回'],
    ['that was returned', { status: 'COMPLETED', actionType: 'RETURN' }, 'refused', '退回'],
  ])('one %s', (_, node, state, word) => {
    expect(normalizeApprovalFlow({ flow: [{ nodeName: '法务', ...node }] })[0]).toMatchObject({ state, word });
  });

  it('name whoever acted, also in another’s place', () => {
    const node = { nodeName: '法务', approverName: '沈静', operatorName: '周建国', status: 'APPROVED' };
    expect(normalizeApprovalFlow({ flow: [node] })[0]?.name).toBe('周建国');
  });

  it('are the usual ones where nobody tells them', () => {
    // Taking the parameters from fixedFlow itself keeps this helper in step with its signature.
    const current = (...given: Parameters<typeof fixedFlow>) => fixedFlow(...given).find(({ word }) => word === '当前');
    expect(current(false)?.name).toBe('老板审批');
    expect(current(false, 'approved')?.name).toBe('执行归档');
    expect(current(true)?.name).toBe('异常发现');
    expect(fixedFlow(false, 'reject').find(({ name }) => name === '老板审批')).toMatchObject({ word: '已驳回' });
  });

  it('claim no review that nobody has told', () => {
    const done = (told: string[]) => fixedFlow(false, undefined, told).filter(({ state }) => state === 'done');
    // With nothing told only the submission counts as done; the one remark about the price adds
    // the step 专业复核 and no other.
    expect(done([]).map(({ name }) => name)).toEqual(['申请提交']);
    expect(done(['', '', '价格已核对']).map(({ name }) => name)).toEqual(['申请提交', '专业复核']);
  });
});

it('an opinion that only the record of actions holds isn’t lost beside its step', () => {
  // The step and the action describe the same act although their times are 20 seconds apart. The
  // action stays in the history only while the step lacks its opinion; otherwise the opinion would
  // be shown twice.
  const step = { approverName: '沈静', handledTime: '2027-01-02T09:30:00', status: 'APPROVED' };
  const action = { operatorName: '沈静', actionTime: '2027-01-02T09:30:20', actionType: 'AGREE', opinion: '价格合理' };
  const historyBeside = (auditIdea?: string) =>
    mapApprovalDetail({ summary: {}, flow: [{ ...step, auditIdea }], actionHistory: [action] }, {}).history;
  expect(historyBeside()).toMatchObject([{ opinion: '价格合理' }]);
  expect(historyBeside('价格合理')).toEqual([]);
});

it('a detail leaves what only the list has told', () => {
  const row = { taskId: 7, version: 3, needScan: true };
  // Title and permission come from the detail, while version and needScan survive from the list
  // row because the detail doesn't mention them.
  expect(mapApprovalDetail({ summary: { taskId: 7, title: '调休' }, actions: { canAgree: true } }, row)).toMatchObject({
    title: '调休',
    needScan: true,
    item: { version: 3 },
  });
});

it('a risk that was withdrawn is gone, and one that the detail leaves out isn’t', () => {
  // An explicit null overrides the risk of the list, whereas a missing key keeps it. Merging with
  // ?? would blur the two.
  const riskIn = (summary: object) => mapApprovalDetail({ summary }, { taskId: 7, risk: '超预算' }).risk;
  expect(riskIn({ taskId: 7, risk: null })).toBeUndefined();
  expect(riskIn({ taskId: 7 })).toBe('超预算');
});

it('a fact without a label is left out of a task, and numbered in an application', () => {
  const facts = [{ label: '供应商', value: '锐刃' }, { value: '12' }];
  const labels = ({ groups }: { groups: { facts: Fact[] }[] }) => groups[0]?.facts.map(([label]) => label);
  expect(labels(mapApprovalDetail({ summary: {}, facts }, {}))).toEqual(['供应商']);
  // The number is the position among all facts, so the second one becomes "信息 2" although it is
  // the first without a label.
  expect(labels(mapApplication({ facts }))).toEqual(['供应商', '信息 2']);
});

// Being allowed to agree or to reject is enough for handing over, unless canTransfer is explicitly
// false. A hand-over that is still open swaps transfer for recall, and a finished one swaps them
// back. Where the status is a bare number, the words beside it decide.
it.each([
  ['who may decide it', { canAgree: true }, undefined, [true, false]],
  ['who is told that they may not', { canAgree: true, canTransfer: false }, undefined, [false, false]],
  ['who has asked a colleague already', { canAgree: true }, { transferId: 4 }, [false, true]],
  ['who has had the answer', { canReject: true }, { transferId: 4, status: 'AGREED' }, [true, false]],
  [
    'who has taken it back, as only words tell',
    { canAgree: true },
    { transferId: 4, status: 3, statusText: '已撤回' },
    [true, false],
  ],
  [
    'who still waits, as only words tell',
    { canAgree: true },
    { transferId: 4, status: 1, statusText: '待协审' },
    [false, true],
  ],
  ['who may do nothing', {}, undefined, [false, false]],
])('a task is handed to a colleague, or taken back, by somebody %s', (_, actions, transferInfo, [transfer, recall]) => {
  expect(mapApprovalDetail({ summary: { taskId: 7 }, actions, transferInfo }, {}).can).toMatchObject({
    transfer,
    recall,
  });
});

it('a colleague who is asked sees what stands beside the document', () => {
  const answer = {
    transferInfo: { id: 4 },
    approvalSummary: { title: '年度供货' },
    facts: [{ label: '合同金额', value: 3 }],
    flow: [{ approverName: '沈静', status: 'APPROVED' }],
  };
  // The facts and the flow stand next to approvalSummary, not inside it, and still have to reach
  // the result.
  const { groups, steps } = mapTransfer(answer);
  expect(groups.flatMap(({ facts }) => facts)).toContainEqual(['合同金额', 3]);
  expect(steps.map(({ name }) => name)).toContain('沈静');
});

it.each([
  ['who may decide it', { canAgree: true }, true],
  ['who may only refuse it', { canReject: true }, true],
  ['who may decide it, but not return it', { canAgree: true, canReturn: false }, false],
  ['who may do nothing', {}, false],
  ['of whom nobody says what they may do', undefined, true],
])('an application is returned by somebody %s: %o', (_, actions, returns) => {
  // Missing actions leave returning possible, whereas an empty object forbids it. An explicit
  // canReturn of false beats canAgree.
  expect(mapApplication({ actions }, { nodeId: '1' }).can.return).toBe(returns);
  // Without a node id nothing can be returned, whatever the actions say.
  expect(mapApplication({ actions }).can.return).toBe(false);
});

describe('an OA node', () => {
  // A sourceVersion of null is a valid answer and is sent on as null; only undefined counts as
  // missing.
  const detail = {
    actions: { canAgree: true, canReject: true, canTransfer: true },
    summary: { version: 3, sourceVersion: null },
  };
  const decision = { sourceSystem: 'OA', applicationId: 5, nodeId: '7', operatorId: 'me', action: 'AGREE', detail };

  it.each([
    ['open', detail, true],
    ['paused', { ...detail, localProcessStatus: 'PAUSED' }, false],
    ['handed over', { ...detail, transferInfo: { status: 'PENDING' } }, false],
  ])('that is %s', (_, given, canAgree) => {
    expect(getOaActions(given).canAgree).toBe(canAgree);
  });

  // Each row spoils one part of a decision that is otherwise valid. "012" fails because ids may
  // not start with zero, and an empty detail is stopped by the missing permission before its
  // versions are looked at.
  it.each([
    ['不支持的审批来源', { sourceSystem: 'MASTER' }],
    ['审批标识缺失', { applicationId: '012' }],
    ['当前操作人信息缺失', { operatorId: '' }],
    ['不支持该操作', { action: 'RETURN' }],
    ['暂不可审批', { detail: {} }],
    ['请填写驳回原因', { action: 'REJECT', opinion: '  ' }],
    ['来源版本缺失', { detail: { ...detail, summary: { version: 3 } } }],
  ])('is not decided: %s', (words, change) => {
    expect(() => buildOaNodeDecision({ ...decision, ...change })).toThrow(words);
  });

  it('is decided with the versions that were seen', () => {
    // The ids and the detail are only checked, not returned, and the opinion is trimmed.
    expect(buildOaNodeDecision({ ...decision, opinion: ' 可以 ' })).toEqual({
      sourceSystem: 'OA',
      operatorId: 'me',
      action: 'AGREE',
      opinion: '可以',
      expectedVersion: 3,
      expectedSourceVersion: null,
    });
  });
});

// The path is built from the source and its id; detailUrl is only compared with it. Host and
// trailing slash are ignored, but another id, a query or the other kind of path is refused.
it.each([
  [{ sourceSystem: 'OA', taskId: 15 }, '/mobilemasterapi/approval/detail/15'],
  [{ applicationId: '4' }, '/mobilemasterapi/approval/applications/4'],
  [
    { sourceSystem: 'OA', taskId: 15, detailUrl: 'https://oa.example/approval/detail/15/' },
    '/mobilemasterapi/approval/detail/15',
  ],
  [{ sourceSystem: 'OA', taskId: 16, detailUrl: '/approval/detail/15' }, undefined],
  [{ sourceSystem: 'OA', taskId: 15, detailUrl: '/approval/detail/15?as=boss' }, undefined],
  [{ sourceSystem: 'OA', taskId: 15, detailUrl: '/approval/applications/15' }, undefined],
])('the detail of %j', (item, path) => {
  if (path) expect(getApprovalNodeDetailPath(item)).toBe(path);
  else expect(() => getApprovalNodeDetailPath(item)).toThrow('审批详情地址与单据不一致');
});

it('a node opens on the screen for its source', () => {
  // A record without a source counts as MASTER. Read-only changes the screen for that source
  // alone; OA keeps its name.
  expect(getApprovalNodeRoute({ applicationId: 1 }).name).toBe('ApprovalApplicationNodeDetail');
  expect(getApprovalNodeRoute({ applicationId: 1 }, true).name).toBe('ApprovalApplicationDetail');
  expect(getApprovalNodeRoute({ sourceSystem: 'OA' }, true).name).toBe('OaApprovalNodeDetail');
  expect(() => getApprovalNodeRoute({ sourceSystem: 'SAP' })).toThrow('暂不支持');
});

it('a hand-over is read from whichever part of the answer tells it', () => {
  const answer = {
    transferInfo: { id: 4, version: 2 },
    approvalSummary: { applicantName: '林晓梅', title: 'seal 审批', risk: '缺少法务意见' },
  };
  expect(normalizeTransfer(answer)).toMatchObject({
    transferId: '4',
    version: 2,
    applicantName: '林晓梅',
    title: '用章审批',
    risk: '缺少法务意见',
    statusText: '待协审',
  });
});

it('a status that is a bare number costs no list', () => {
  // Bare numbers yield no code, so the hand-over falls back to PENDING and the task to no status,
  // and neither throws.
  expect(normalizeTransfer({ id: 4, status: 0 }).statusText).toBe('待协审');
  expect(mapWorkbenchItem({ taskId: 4, status: 2 }).status).toBeUndefined();
});

it('codes in a title become words, but not inside other words', () => {
  // Case is ignored, but only the whole word is replaced, together with the space behind it.
  expect(normalizeApprovalTitle('vehicle 审批与 VEHICLES')).toBe('用车审批与 VEHICLES');
});

it.each([
  ['合同金额', true],
  ['费用合计（元）', true],
  ['成本基线', true],
  ['数量合计', false],
  ['合计', true],
  ['报销合计', true],
  ['工时合计', false],
  ['报价单号', false],
])('a number behind %s is one of yuan: %s', (label, isYuan) => {
  expect(isAmount(label)).toBe(isYuan);
});

it('a value is shown in words: a yes or no, and of a seal only the day', () => {
  expect(normalizeApprovalFacts({ fields: [{ label: '骑缝章', value: false }] })).toEqual([['骑缝章', '否']]);
  expect(formatApprovalFieldValue('用章时间', '2020-03-09T08:30:00')).toBe('2020年3月9日');
  expect(formatApprovalFieldValue('用车时间', '2020-03-09 08:30 至 2020-03-10')).toBe(
    '2020年3月9日 08:30 至 2020年3月10日',
  );
  expect(formatApprovalFieldValue('合同编号', 'HT-2020-03-09')).toBe('HT-2020-03-09');
  // An instant is said as the company's clocks show it.
  expect(formatApprovalFieldValue('出发', '2020-03-08T16:30:00.000000Z')).toBe('2020年3月9日 00:30');
  // 16:00 in UTC is already midnight of the next day at UTC+8, so the conversion must come before
  // the time is cut off.
  expect(formatApprovalFieldValue('用章时间', '2020-03-08T16:00:00+0000')).toBe('2020年3月9日');
  // The "-09:30" ends a range here and must not be read as an offset from UTC.
  expect(formatApprovalFieldValue('用车时间', '2020-03-09 08:30-09:30')).toBe('2020年3月9日 08:30-09:30');
});
