/*
 * Registers the routes by which approvers list, open and decide tasks, and by which they ask a
 * second person for an opinion. A task is one step of a document, found by its node id: tasksOf
 * gathers a person's steps, then summaryOf, detailOf or nodeOf shapes step and document into an
 * answer. Decisions from the workbench, the batch and the node lists all end in decide. Hand-overs
 * are records with a version of their own, but creating, recalling or answering one also raises
 * the version of its step, so both counters have to move together.
 */
import { tell } from '../attendance/applicationNews';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, refuse } from '../base/sandbox';
import {
  type Action,
  type ApprovalDocument,
  actionOf,
  actionsOf,
  checkVersion,
  currentStep,
  decide,
  documents,
  mayRead,
  now,
  type Step,
  type Transfer,
  taskOf,
  transferOf,
  transfers,
  words,
} from './documents';
import { at, attachmentsOf, kanban } from './requests';

/** What approvers ask and answer: in the workbench, and in the lists of nodes and hand-overs. */

const nameOf = (company: Company, id: string) => company.person(id)?.realName ?? '已离职员工';
/**
 * Someone who is no longer in the company yields an empty string here, while nameOf puts a fixed
 * label in place of the name; old documents can thus still be listed and searched.
 */
const departmentOf = (company: Company, id: string) => {
  const person = company.person(id);
  return person ? company.departmentName(person) : '';
};

/**
 * The spread comes last, so wording in words.status would win over the two entries written here if
 * a key occurred in both.
 */
const stepWords = { NOT_STARTED: '未开始', PENDING: '审批中', ...words.status };

/** A task as the workbench lists it. */
function summaryOf(company: Company, document: ApprovalDocument, step: Step) {
  const { applicantId, applicationNo, sourceSystem, businessTypeText, submittedTime, reason, status } = document;
  const { category, title, amount, externalTaskId, risk, owner, needScan, leaveType, leaveHours } = document;
  // A waiting step is shown as PENDING; any other step shows the state of the whole document, not
  // its own. A step already approved in a document that is still IN_APPROVAL is therefore listed
  // as IN_APPROVAL.
  const isWaiting = step.status === 'PENDING';
  // The time gets a T in place of its first blank: '2026-11-03 09:15' goes out as
  // '2026-11-03T09:15'. needScan is forced to a boolean, whereas the other optional fields may
  // stay undefined.
  return {
    taskId: step.nodeId,
    sourceSystem,
    externalTaskId,
    approvalCode: applicationNo,
    category,
    type: businessTypeText,
    title,
    personId: applicantId,
    person: nameOf(company, applicantId),
    dept: departmentOf(company, applicantId),
    amount,
    time: submittedTime.replace(' ', 'T'),
    status: isWaiting ? 'PENDING' : status,
    statusText: isWaiting ? '待审批' : words.status[status],
    purpose: reason,
    risk,
    owner,
    needScan: !!needScan,
    leaveType,
    leaveHours,
    underConstruction: document.underConstruction,
    constructionText: document.constructionText,
    version: step.version,
    sourceVersion: sourceSystem === 'OA' ? 'v1' : undefined,
  };
}

/**
 * Without a transfer this gives undefined, which detailOf turns into null for its answer. A new
 * transfer status needs its words in the table below.
 */
const transferInfo = (company: Company, transfer?: Transfer) =>
  transfer && {
    transferId: transfer.id,
    transferNo: transfer.transferNo,
    transfereeId: transfer.transfereeId,
    transfereeName: nameOf(company, transfer.transfereeId),
    transfereeDepartmentName: departmentOf(company, transfer.transfereeId),
    version: transfer.version,
    status: transfer.status,
    statusText: { PENDING: '等待协审', AGREED: '协审已同意', REJECTED: '协审不同意', RECALLED: '已撤回' }[
      transfer.status
    ],
    reason: transfer.reason,
    opinion: transfer.opinion,
  };

/**
 * Checks no reading rights itself, so callers must do that first: the detail route calls mayRead,
 * and the hand-over routes admit only the people the transfer names. The flow keeps all steps in
 * document order, while the history keeps those with a handledTime.
 */
function detailOf(company: Company, me: Person, document: ApprovalDocument, step: Step) {
  const summary = summaryOf(company, document, step);
  return {
    summary,
    facts: document.fields,
    flow: document.steps.map((each, sort) => ({
      nodeId: each.nodeId,
      nodeName: each.nodeName,
      sort,
      approverName: nameOf(company, each.assigneeId),
      auditIdea: each.opinion,
      handledTime: each.handledTime,
      status: each.status,
      statusText: stepWords[each.status],
      current: each.status === 'PENDING',
    })),
    actionHistory: document.steps
      .filter(({ handledTime }) => handledTime)
      .map(({ nodeId, status, assigneeId, opinion, handledTime }) => {
        // The cast only satisfies the type. Steps that get here have a handledTime, and their
        // status is expected to be a key of actionOf; a further final state for steps needs an
        // entry there and in words.action.
        const actionType = actionOf[status as keyof typeof actionOf];
        const operatorName = nameOf(company, assigneeId);
        const actionText = words.action[actionType];
        return { decisionId: nodeId, actionType, actionText, operatorName, opinion, actionTime: handledTime };
      }),
    supplyItems: document.supplyItems ?? [],
    attachments: attachmentsOf(company, document.attachmentIds),
    actions: actionsOf(company, me, document, step),
    transferInfo: transferInfo(company, transferOf(company, step.nodeId)) ?? null,
    plmApproval: document.project && { businessData: document.project },
    localProcessStatus: document.localProcessStatus ?? (document.status === 'IN_APPROVAL' ? 'ACTIVE' : 'COMPLETED'),
  };
}

/** The tasks of a person: those that wait, or those that are done, the newest first. */
const tasksOf = (company: Company, me: Person, done: boolean) =>
  documents(company)
    .all.flatMap((document) =>
      document.steps
        .filter((step) => step.assigneeId === me.userGuid && (done ? step.handledTime : step.status === 'PENDING'))
        .map((step) => ({ document, step })),
    )
    .sort((one, other) => {
      // Finished tasks are ordered by when the step was handled, waiting ones by when the document
      // was submitted. The times are compared as text, which needs one format with the year first
      // and padded digits.
      const time = ({ document, step }: typeof one) => (done ? step.handledTime : undefined) ?? document.submittedTime;
      return time(one) < time(other) ? 1 : -1;
    });

/** By what a document is found: who wants what, its number, and the customer whom it is about. */
const wordsOf = (company: Company, { applicantId, applicationNo, title, fields }: ApprovalDocument) =>
  [
    nameOf(company, applicantId),
    departmentOf(company, applicantId),
    applicationNo,
    title,
    ...fields.filter(({ label }) => label.includes('客户')).map(({ value }) => value),
  ].join('\n');

/**
 * The page count is worked out from the total and not from the rows on the page: 41 rows at a
 * pageSize of 20 give ceil(2.05), so 3 pages. Number is applied so that the answer carries numbers
 * even when the query holds text.
 */
const pageAnswer = <Row>(rows: Row[], args: Call['args']) => {
  const page = pageOf(rows, args);
  const size = Number(args.pageSize);
  return {
    records: page.rows,
    total: page.total,
    current: Number(args.pageNum),
    pages: Math.ceil(page.total / size),
    size,
  };
};

// Both lists differ only in their path and in the flag given to tasksOf. The const assertion keeps
// each pair a tuple, so done is typed as a boolean and not as a mix with string.
for (const [path, done] of [
  ['pending', false],
  ['handled', true],
] as const)
  kanban.get(at(path), 'pageNum pageSize', ({ company, me, args }) => {
    // An empty or absent category or keyword lets every task through. The keyword is sought as a
    // case-sensitive part of the joined words. Filtering happens before paging, so that total
    // counts the matches and not all tasks.
    const wanted = tasksOf(company, me, done).filter(
      ({ document }) =>
        (!args.category || document.category === args.category) &&
        (!args.keyword || wordsOf(company, document).includes(args.keyword)),
    );
    return pageAnswer(
      wanted.map(({ document, step }) => summaryOf(company, document, step)),
      args,
    );
  });

// Risk, amount and categories are taken from waiting tasks alone. A missing amount counts as 0, so
// 1200, none and 300 add up to 1500. A document outside the four categories is in pendingCount but
// under no category. approvedCount looks at the person's own step, whatever became of the document
// afterwards.
kanban.get(at('summary'), '', ({ company, me }) => {
  const waiting = tasksOf(company, me, false).map(({ document }) => document);
  const done = tasksOf(company, me, true);
  return {
    pendingCount: waiting.length,
    riskCount: waiting.filter(({ risk }) => risk).length,
    handledCount: done.length,
    approvedCount: done.filter(({ step }) => step.status === 'APPROVED').length,
    pendingAmount: waiting.reduce((sum, { amount = 0 }) => sum + amount, 0),
    categories: ['行政审批', '采购审批', '销售审批', '人事审批'].map((category) => ({
      category,
      count: waiting.filter((document) => document.category === category).length,
    })),
  };
});

kanban.get(at('detail/:taskId'), '', ({ company, me, args }) => {
  const { document, step } = taskOf(company, args.taskId);
  // The result is not used, so a refusal can only take effect by throwing; the call has to stay
  // ahead of detailOf.
  mayRead(company, me, document);
  return detailOf(company, me, document, step);
});

/** What a decision has led to: "已同意，等沈静审批". */
function outcomeWords(company: Company, document: ApprovalDocument, action: Action) {
  // Has to run after decide, because currentStep is asked who comes next. For other actions next
  // is false, and after the last step it is empty; either way the second half is dropped and only
  // "已同意" or its like remains.
  const next = action === 'AGREE' && currentStep(document);
  return `已${words.action[action]}${next ? `，等${nameOf(company, next.assigneeId)}审批` : ''}`;
}

kanban.post(at('detail/:taskId/decision'), 'action opinion', ({ company, me, args }) => {
  const { document, step } = taskOf(company, args.taskId);
  // The request's args go in whole, cast past the type check. This handler does not look at
  // action, opinion or version first, so judging them is left to decide.
  decide(company, me, document, step, args as never);
  return { centerStatusText: outcomeWords(company, document, args.action) };
});

kanban.post(at('batch-agree'), 'items opinion', ({ company, me, args }) => {
  // Each item has its own try, so a refused one neither stops those after it nor undoes those
  // before it. Results keep the order of the request, and every item gets exactly one.
  const items = (args.items as { taskId: number; expectedVersion: number }[]).map(({ taskId, expectedVersion }) => {
    try {
      // The batch sends numeric ids, while taskOf is given text from the path elsewhere, hence the
      // conversion. The answer returns taskId as it came, so that the caller can match it.
      const { document, step } = taskOf(company, String(taskId));
      // Documents marked as a risk have to be opened and decided one by one. The refusal is thrown
      // inside the try, so it becomes the message of this item and does not fail the whole
      // request.
      if (document.risk) refuse('异常单据不能批量审批');
      decide(company, me, document, step, { action: 'AGREE', opinion: args.opinion, expectedVersion });
      return { taskId, decision: 'AGREE', status: 'SUCCESS' };
    } catch (error) {
      return { taskId, decision: 'AGREE', status: 'FAILED', message: (error as Error).message };
    }
  });
  const successCount = items.filter(({ status }) => status === 'SUCCESS').length;
  // Of five items with one refused, successCount is 4 and failedCount 1. Nothing is ever skipped,
  // since an item ends as either SUCCESS or FAILED.
  return { items, successCount, failedCount: items.length - successCount, skippedCount: 0 };
});

/** A node of an application as the lists of nodes show it. */
const nodeOf = (company: Company, document: ApprovalDocument, step: Step) => ({
  sourceSystem: document.sourceSystem,
  taskId: document.sourceSystem === 'OA' ? step.nodeId : undefined,
  applicationId: document.id,
  applicationNo: document.applicationNo,
  businessType: document.businessType,
  businessTypeText: document.businessTypeText,
  title: document.title,
  applicantName: nameOf(company, document.applicantId),
  departmentName: departmentOf(company, document.applicantId),
  nodeId: step.nodeId,
  nodeCode: step.nodeCode,
  nodeName: step.nodeName,
  nodeVersion: step.version,
  reason: document.reason,
  submittedTime: document.submittedTime,
});
/**
 * Both node lists use this one rule, so that a task leaving the pending list turns up in the
 * handled one. Documents from AI_APPROVAL stay out even when their category fits.
 */
const isAdministrative = ({ category, sourceSystem }: ApprovalDocument) =>
  category === '行政审批' && sourceSystem !== 'AI_APPROVAL';

kanban.get(at('nodes/pending'), 'operatorId pageNum pageSize', ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid);
  // transferState is undefined for a step that was never handed over, which sets it apart from one
  // whose hand-over was recalled or answered.
  const rows = tasksOf(company, me, false)
    .filter(({ document }) => isAdministrative(document))
    .map(({ document, step }) => ({
      ...nodeOf(company, document, step),
      status: step.status,
      transferState: transferOf(company, step.nodeId)?.status,
    }));
  return pageAnswer(rows, args);
});

kanban.get(at('nodes/handled'), 'operatorId pageNum pageSize', ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid);
  // A step holds its own decision, so its node id serves as the record id too. The action is what
  // this person did, while applicationStatus belongs to the whole document, so the two may well
  // differ.
  const rows = tasksOf(company, me, true)
    .filter(({ document }) => isAdministrative(document))
    .map(({ document, step }) => ({
      ...nodeOf(company, document, step),
      recordId: step.nodeId,
      action: actionOf[step.status as keyof typeof actionOf],
      opinion: step.opinion,
      handledTime: step.handledTime,
      applicationStatus: document.status,
    }));
  return pageAnswer(rows, args);
});

kanban.get(at('applications/:applicationId'), '', ({ company, me, args }) => {
  const document = documents(company).get(args.applicationId);
  mayRead(company, me, document);
  // There may be no current step, for instance when the last one is done. The node id and version
  // are then undefined and actions is null.
  const step = currentStep(document);
  // The assignee's id is taken out and replaced by a name. All other fields of the step are spread
  // into the answer, so a field added to Step goes out to readers as well.
  const nodes = document.steps.map(({ assigneeId, status, ...node }) => ({
    ...node,
    status,
    assigneeName: nameOf(company, assigneeId),
    actionType: actionOf[status as keyof typeof actionOf],
  }));
  return {
    applicationId: document.id,
    applicationNo: document.applicationNo,
    businessType: document.businessType,
    businessTypeText: document.businessTypeText,
    title: document.title,
    status: document.status,
    applicantId: document.applicantId,
    applicantName: nameOf(company, document.applicantId),
    departmentName: departmentOf(company, document.applicantId),
    reason: document.reason,
    submittedTime: document.submittedTime,
    fields: document.fields,
    businessData: document.businessData,
    supplyItems: document.supplyItems ?? [],
    attachments: attachmentsOf(company, document.attachmentIds),
    nodes,
    nodeId: step?.nodeId,
    nodeVersion: step?.version,
    actions: step ? actionsOf(company, me, document, step) : null,
  };
});

kanban.post(
  at('applications/:applicationId/nodes/:nodeId/decision'),
  'operatorId action opinion expectedVersion',
  ({ company, me, args }) => {
    allow(args.operatorId === me.userGuid, '不能替他人审批');
    const { document, step } = taskOf(company, args.nodeId);
    // The task is found by its node id alone, so nothing else ties it to the application in the
    // path. Without this check a decision sent under one application could land on another.
    if (document.id !== args.applicationId) refuse('审批任务不属于这份申请');
    decide(company, me, document, step, args as never);
    const isOa = document.sourceSystem === 'OA';
    const statusText = outcomeWords(company, document, args.action);
    // OA documents get the full detail along with the words; for the rest, spreading false adds
    // nothing.
    return { statusText, ...(isOa && { oaApproval: detailOf(company, me, document, step) }) };
  },
);

const transferWords = 'clientRequestId operatorId transfereeId reason expectedTaskVersion';
kanban.post(at('detail/:taskId/transfers'), transferWords, ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid);
  const { document, step } = taskOf(company, args.taskId);
  // Used for a new hand-over and for a repeated request alike, so both get the same shape. The
  // version is that of the transfer, not of the step.
  const answer = (transfer: Transfer) => {
    const { transferId, transferNo, version, status, statusText } = transferInfo(company, transfer)!;
    return { transferId, transferNo, transferVersion: version, status, statusText };
  };
  // A request sent twice is answered from the stored transfer, without a second record or message.
  // This must come before the version check: the first attempt raised step.version, so the repeat
  // would quote an outdated one.
  const known = transfers(company).all.find(({ clientRequestId }) => clientRequestId === args.clientRequestId);
  if (known) return answer(known);
  checkVersion(step, args.expectedTaskVersion);
  // The same actionsOf fills the actions of the detail answer, so what the screen offers and what
  // is accepted here follow one rule.
  if (!actionsOf(company, me, document, step).canTransfer) refuse('当前节点不可转签');
  if (args.transfereeId === me.userGuid) refuse('不能转签给自己');
  if (!company.person(args.transfereeId)) refuse('接收人不存在');
  if (!args.reason.trim()) refuse('请填写转签原因');
  // Raised only after the last refusal, so a rejected request leaves the step as it was. If the
  // step was at 3 it is now at 4, and another hand-over request still quoting 3 no longer matches.
  step.version++;
  const transfer = transfers(company).add({
    transferNo: `ZQ-${document.applicationNo}`,
    documentId: document.id,
    nodeId: step.nodeId,
    transferorId: me.userGuid,
    transfereeId: args.transfereeId,
    reason: args.reason,
    status: 'PENDING',
    createTime: now(),
    version: 1,
    clientRequestId: args.clientRequestId,
  });
  tell(company, args.transfereeId, `${me.realName}请您协审${document.businessTypeText}`, args.reason);
  return answer(transfer);
});

kanban.post(at('transfers/:transferId/recall'), 'operatorId expectedVersion', ({ company, me, args }) => {
  const transfer = transfers(company).get(args.transferId);
  allow(transfer.transferorId === me.userGuid, '只能撤回自己的转签');
  // Comes before the version check because an answer also raises the transfer's version; in the
  // other order the user would hear of a version conflict and not that the reply is already in.
  if (transfer.status !== 'PENDING') refuse('协审人已经回复，不能撤回');
  checkVersion(transfer, args.expectedVersion);
  // The record is kept and marked, not deleted, so both people can still open it. Its version goes
  // from 1 to 2 on a first recall, and the step's version is raised with it.
  Object.assign(transfer, { status: 'RECALLED', version: transfer.version + 1 });
  taskOf(company, transfer.nodeId).step.version++;
  return { statusText: '转签已撤回' };
});

function transferRecord(company: Company, me: Person, transfer: Transfer) {
  const { document, step } = taskOf(company, transfer.nodeId);
  // Only the person asked may answer, and only while the transfer is open; the one who handed it
  // over gets the same record with both flags false.
  const mayAnswer = transfer.status === 'PENDING' && transfer.transfereeId === me.userGuid;
  // In this answer the type is called typeText. The renamed summary is placed after the spread of
  // detailOf, because it has to replace the summary that comes with it.
  const { type, ...summary } = summaryOf(company, document, step);
  return {
    transferInfo: {
      ...transferInfo(company, transfer),
      transferorName: nameOf(company, transfer.transferorId),
      transferorDepartmentName: departmentOf(company, transfer.transferorId),
      createTime: transfer.createTime,
      handledTime: transfer.handledTime,
    },
    approval: {
      ...detailOf(company, me, document, step),
      summary: { ...summary, typeText: type },
    },
    canAgree: mayAnswer,
    canReject: mayAnswer,
  };
}

kanban.get(at('transfers/pending'), 'operatorId pageNum pageSize', ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid);
  const mine = transfers(company).all.filter(
    ({ transfereeId, status }) => transfereeId === me.userGuid && status === 'PENDING',
  );
  return pageAnswer(
    mine.map((transfer) => transferRecord(company, me, transfer)),
    args,
  );
});

kanban.get(at('transfers/:transferId'), '', ({ company, me, args }) => {
  const transfer = transfers(company).get(args.transferId);
  // The status plays no part here, so both people can still open a transfer after it has been
  // recalled or answered.
  allow([transfer.transfereeId, transfer.transferorId].includes(me.userGuid), '只能查看与自己有关的协审');
  return transferRecord(company, me, transfer);
});

kanban.post(
  at('transfers/:transferId/decision'),
  'operatorId decision opinion expectedVersion',
  ({ company, me, args }) => {
    const transfer = transfers(company).get(args.transferId);
    allow(transfer.transfereeId === me.userGuid, '不能替他人协审');
    if (transfer.status !== 'PENDING') refuse('这份协审已经结束');
    checkVersion(transfer, args.expectedVersion);
    // Turns the verb of the request into the state to store, such as REJECT into REJECTED. The
    // cast only quiets the compiler: a word like MAYBE finds nothing, and the next line refuses
    // it.
    const status = ({ AGREE: 'AGREED', REJECT: 'REJECTED' } as const)[args.decision as 'AGREE'];
    if (!status) refuse('不认识的协审意见');
    const { opinion } = args;
    Object.assign(transfer, { status, opinion, handledTime: now(), version: transfer.version + 1 });
    const { document, step } = taskOf(company, transfer.nodeId);
    // The reply is advice: decide is not called and the step keeps its status. Its version still
    // rises, since whoever loaded the task before has not seen this opinion.
    step.version++;
    tell(company, transfer.transferorId, `${me.realName}已协审${document.businessTypeText}`, opinion);
  },
);
