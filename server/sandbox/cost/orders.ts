/*
 * Runs expense claims from draft to decision for their applicants, and sums them up for the
 * workbench. A claim refers to its expenses by id and to its approval document by `approvalId`;
 * its status is read from that document each time and not copied. Submit creates the document and
 * Withdraw removes it, which is what locks and unlocks the claim. Changes go through `mine` or
 * `editable` first, so only the applicant gets through, and edits need a claim that isn't waiting
 * or agreed.
 */
import dayjs from 'dayjs';
import { totalOf } from '../../../src/utils/money';
import { documents, now, tellApprover } from '../approvals/documents';
import { applicationNo, stepsFor } from '../approvals/samples';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { cost } from '../base/serviceAccounts';
import { projects } from '../projectManagement';
import { expenses, expenseView, inYuan, orderTotal } from './expenses';
import { approvalOf, auditStatus, isEditable, type Order, orderOf, orders, submissions, withdrawals } from './holders';

const payment = { partly: 1, whole: 2 } as const;

export function orderView(company: Company, order: Order) {
  // These four are taken out of the answer's plain fields because it gives them in another form:
  // full expenses, `auditStatus` and `orderStatus`.
  const { personalExpenseIds, approvalId, decided, paid, ...fields } = order;
  const applicant = company.person(order.applicantUserId);
  // Each line gets an id of its own within the claim, and the expense's id moves to
  // `personalExpenseId`. Claim o1 with e4, e5 and e6 has the lines o1-1 to o1-3, the first
  // pointing to e4.
  const costs = personalExpenseIds.map((id, place) => ({
    ...expenseView(company, expenses(company).get(id)),
    id: `${order.id}-${place + 1}`,
    personalExpenseId: id,
  }));
  return {
    ...fields,
    applicantUserName: applicant?.realName,
    deptId: applicant?.departmentId,
    deptName: applicant && company.departmentName(applicant),
    relateProjectName: projects(company).find(order.relateProjectId ?? '')?.name,
    auditStatus: auditStatus(company, order),
    orderStatus: paid ? payment[paid] : 0,
    totalReimburseAmount: orderTotal(company, order),
    // Those that were sent with the claim; the expenses have their own.
    invoices: order.invoices ?? [],
    invoiceTotalCount: costs.flatMap(({ invoices }) => invoices).length,
    expenses: costs,
  };
}

const at = (name: string) => `/api/cost/reimbursement/order/${name}`;

function mine(company: Company, me: Person, id: string) {
  const order = orders(company).get(id);
  allow(order.applicantUserId === me.userGuid, '只能处理自己的单据');
  return order;
}
/**
 * Passes claims with status 0 or 3, that is, not handed in or refused. The ownership check comes
 * first, so others learn nothing about the status.
 */
function editable(company: Company, me: Person, id: string) {
  const order = mine(company, me, id);
  if (!isEditable(company, order)) refuse('当前状态不能编辑');
  return order;
}

/** What an applicant may say of a claim; where it stands isn't theirs to say. */
function bodyOf(company: Company, me: Person, args: object, id?: string) {
  // Only the fields named here reach the record; `approvalId`, `decided` or `paid` in the request
  // are ignored.
  const { reason, applicantUserId, reimburseType, payeeId, payeeName, jointUsers, remark, ...more } = args as Order;
  const { relateProjectId, relateTravelOrderId, invoices } = more;
  allow(applicantUserId === me.userGuid, '只能提交自己的单据');
  // An expense sent twice is kept once, otherwise it would count twice in the total.
  const personalExpenseIds = [...new Set(more.personalExpenseIds)];
  for (const expenseId of personalExpenseIds) {
    const expense = expenses(company).find(expenseId) ?? refuse('费用不存在，请重新选择');
    allow(expense.ownerUserId === me.userGuid, '只能报销自己的费用');
    const holder = orderOf(company, expenseId);
    // An expense belongs to one claim at most. Create passes no id, so any holder is a conflict;
    // Update passes its own, so the expenses it already holds are accepted.
    if (holder && holder.id !== id) refuse('费用已关联其他单据');
  }
  return {
    ...{ reason, applicantUserId, reimburseType, payeeId, payeeName, jointUsers, remark },
    ...{ relateProjectId, relateTravelOrderId, personalExpenseIds, invoices },
  };
}
const fields = 'reason applicantUserId reimburseType personalExpenseIds jointUsers';

cost.post(at('Create'), fields, ({ company, me, args }) => {
  const code = `BX-${dayjs().format('YYYYMMDD')}-${company.nextId()}`;
  return orders(company).add({ ...bodyOf(company, me, args), code, creationTime: now() }).id;
});
cost.put(at('Update'), `id ${fields}`, ({ company, me, args }) => {
  const order = editable(company, me, args.id);
  // Optional fields left out of the request are present as undefined and overwrite the old values,
  // so the caller has to send the whole claim. A refused claim still counts as refused until it is
  // submitted again.
  Object.assign(order, bodyOf(company, me, args, order.id));
});

cost.put(at('Submit'), 'id', ({ company, me, args }) => {
  const order = editable(company, me, args.id);
  if (!order.reason.trim()) refuse('请输入费用事由');
  if (!order.personalExpenseIds.length) refuse('请添加费用明细');
  if (order.reimburseType === 1 && !order.payeeId) refuse('请选择付款对象');
  const isPriced = (id: string) => inYuan(expenses(company).get(id)) > 0;
  // One expense without a positive value in yuan, for instance for want of an exchange rate, stops
  // the whole claim.
  if (!order.personalExpenseIds.every(isPriced)) refuse('汇率无效');
  const amount = orderTotal(company, order);
  const businessType = 'EXPENSE';
  // Added with an empty number and no steps, because both are worked out below from the document
  // that `add` returns.
  const document = documents(company).add({
    sourceSystem: 'AI_APPROVAL',
    externalTaskId: `FK-${company.nextId()}`,
    applicationNo: '',
    category: '财务审批',
    businessType,
    businessTypeText: '费用报销',
    title: order.reason,
    applicantId: me.userGuid,
    reason: order.reason,
    amount,
    submittedTime: now(),
    status: 'IN_APPROVAL',
    fields: [
      { label: '报销单号', value: order.code },
      { label: '申请金额', value: amount },
    ],
    attachmentIds: [],
    steps: [],
  });
  document.applicationNo = applicationNo(document, dayjs());
  document.steps = stepsFor(company, document.id, businessType, me.userGuid).slice(0, 1);
  // `decided` is cleared because `auditStatus` falls back on it when there is no document. A claim
  // once refused, submitted again and then withdrawn would otherwise read as 3 instead of 0.
  Object.assign(order, { approvalId: document.id, decided: undefined, submitTime: now() });
  // Has to follow the assignment above, so that the approver's copy shows the claim as waiting and
  // carries its submit time.
  submissions(company).all.push({ id: document.id, form: orderView(company, order) });
  tellApprover(company, document);
});

/** Takes it back from its approvers, who still find it among what was called off. */
cost.put(at('Withdraw'), 'id', ({ company, me, args }) => {
  const order = mine(company, me, args.id);
  const approval = approvalOf(company, order);
  // Also covers a claim without a document, where `approval` is undefined.
  if (approval?.status !== 'IN_APPROVAL') return refuse('当前单据状态不能执行该操作');
  // The copy is made before the document is removed; afterwards the view would show status 0
  // instead of 1.
  withdrawals(company).all.unshift({ ...approval, order: orderView(company, order) });
  documents(company).remove(approval.id);
  order.approvalId = undefined;
});
/**
 * Cancel and Delete both remove the claim. Its expenses are free again at once, since `orderOf`
 * finds a holder only by searching the existing claims.
 */
const drop = ({ company, me, args }: { company: Company; me: Person; args: Record<string, string> }) =>
  orders(company).remove(editable(company, me, args.id ?? '').id);
cost.put(at('Cancel'), 'id', drop);
cost.delete(at('Delete'), 'id', drop);

cost.post(at('GetMyPageList'), 'reimburseType category page rows', ({ company, me, args }) => {
  const found = orders(company)
    .all.filter((order) => {
      if (order.reimburseType !== args.reimburseType) return false;
      // Category 3 lists claims that name the caller as a joint user, whoever applied. Category 2
      // holds the caller's own that are wholly paid, and other values the rest of their own,
      // partly paid ones included.
      if (args.category === 3) return order.jointUsers.some(({ jointUserId }) => jointUserId === me.userGuid);
      return order.applicantUserId === me.userGuid && (order.paid === 'whole') === (args.category === 2);
    })
    .filter(({ reason, code }) => `${reason}${code}`.includes(args.keyword ?? ''));
  const { rows, total } = pageOf(found, args);
  return { rows: rows.map((order) => orderView(company, order)), total };
});

cost.get(at(':id'), '', ({ company, me, args }) => {
  const order = orders(company).get(args.id);
  const isJoint = order.jointUsers.some(({ jointUserId }) => jointUserId === me.userGuid);
  allow(isJoint || order.applicantUserId === me.userGuid, '只能查看与自己有关的单据');
  return orderView(company, order);
});

/**
 * Indexed by the result of `stateOf`, not by `auditStatus`; the two number agreed and refused the
 * other way round.
 */
const stateWords = ['', '待审核', '已驳回', '待开支'];
/** Which of the three lists of the first page an order belongs to. */
function stateOf(company: Company, order: Order) {
  const audit = auditStatus(company, order);
  // Swaps the last two: agreed (2) becomes list 3, refused (3) becomes list 2. Drafts and wholly
  // paid claims get 0, which is none of the three lists.
  return order.paid === 'whole' ? 0 : [0, 1, 3, 2][audit];
}
cost.post('/api/cost/workbench/my-orders', 'orderStatus page rows', ({ company, me, args }) => {
  const { rows, total } = orders(company).page(
    args,
    (order) => order.applicantUserId === me.userGuid && stateOf(company, order) === args.orderStatus,
  );
  return {
    total,
    rows: rows.map((order) => ({
      id: order.id,
      orderTypeName: order.reimburseType ? '对公支付单' : '个人报销单',
      submitTime: order.submitTime,
      reason: order.reason,
      amount: orderTotal(company, order),
      statusDisplay: stateWords[args.orderStatus],
    })),
  };
});

/** What was handed in and not refused, by the month in which that happened. */
cost.post('/api/cost/workbench/summary', 'month', ({ company, me, args }) => {
  // Matches the month as a prefix of `submitTime`, and claims never submitted have none. A
  // withdrawn claim keeps its time, but its status 0 leaves it out of the sum.
  const sumOf = (month: string) =>
    totalOf(
      orders(company)
        .all.filter((order) => order.applicantUserId === me.userGuid && order.submitTime?.startsWith(month))
        .filter((order) => [1, 2].includes(auditStatus(company, order)))
        .map((order) => orderTotal(company, order)),
    );
  const month = dayjs(args.month);
  return {
    userId: me.userGuid,
    userName: me.realName,
    currentMonth: {
      month: month.format('YYYY-MM'),
      amount: sumOf(month.format('YYYY-MM')),
      lastMonthAmount: sumOf(month.subtract(1, 'month').format('YYYY-MM')),
    },
  };
});
