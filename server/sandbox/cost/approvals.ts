/*
 * Shows approvers the approval centre's documents in the cost service's own terms: a list of their
 * tasks, one document in detail, and the approval or rejection of a task. No approval is stored
 * here; the reads translate statuses through two tables, and both decisions are handed on to
 * decide. Withdrawn documents come from withdrawals and the rest from documents, so both reads
 * have to choose between the two.
 */
import { type Action, decide, documents, mayRead, type Step, taskOf } from '../approvals/documents';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { cost } from '../base/serviceAccounts';
import { orders, submissions, withdrawals } from './holders';
import { orderView } from './orders';

/** What approvers ask: their tasks are those of the approval centre, and decided in either place. */

const states = {
  NOT_STARTED: 'Pending',
  PENDING: 'Active',
  APPROVED: 'Approved',
  REJECTED: 'Rejected',
  RETURNED: 'Rejected',
};
/**
 * For whole documents, where states is for single steps. A returned one counts as rejected in
 * both.
 */
const results = { IN_APPROVAL: 'Running', APPROVED: 'Approved', REJECTED: 'Rejected', RETURNED: 'Rejected' };

const nameOf = (company: Company, id: string) => company.person(id)?.realName ?? '';

cost.get('/aiapproval/portal/tasks/mine', 'status page size', ({ company, me, args }) => {
  const isMine = ({ assigneeId }: Step) => assigneeId === me.userGuid;
  const source = args.status === 'Cancelled' ? withdrawals(company).all : documents(company).all;
  const tasks = source
    .filter(({ sourceSystem, steps }) => sourceSystem === 'AI_APPROVAL' && steps.some(isMine))
    .filter(({ steps }) => {
      // The caller's first step in the document decides. Active asks for a pending one; any other
      // status but Cancelled asks for one already dealt with, neither pending nor not started.
      // Cancelled takes all, because the source holds nothing but withdrawals then.
      const state = steps.find(isMine)?.status;
      if (args.status === 'Active') return state === 'PENDING';
      return args.status === 'Cancelled' || !['PENDING', 'NOT_STARTED'].includes(state ?? '');
    })
    .filter((document) => {
      const { id, title, applicantId, applicationNo } = document;
      // Lets people search by the order's code too. Without an order, join writes the undefined
      // code as empty text, and a missing keyword matches every task.
      const code = orders(company).all.find(({ approvalId }) => approvalId === id)?.code;
      return [title, nameOf(company, applicantId), applicationNo, code].join(' ').includes(args.keyword ?? '');
    });
  const { rows, total } = pageOf(tasks, { page: args.page, rows: args.size });
  // The instanceId is what the detail call below looks up, while id belongs to the task.
  return {
    total,
    rows: rows.map(({ id, externalTaskId, title, applicantId, submittedTime }) => ({
      id: externalTaskId,
      instanceId: id,
      status: args.status,
      title,
      applicantId,
      applicantName: nameOf(company, applicantId),
      createdAt: submittedTime,
    })),
  };
});

/** A form's fields, written as this service stores them. */
const stored = (form: object) =>
  Object.fromEntries(Object.entries(form).map(([name, value]) => [name[0]!.toUpperCase() + name.slice(1), value]));

cost.get('/aiapproval/portal/instances/:id', 'appId', ({ company, me, args }) => {
  const withdrawn = withdrawals(company).find(args.id);
  const document = withdrawn ?? documents(company).get(args.id);
  // Stands before anything is put into the answer. Its result isn't used, so a refusal has to come
  // from within it.
  mayRead(company, me, document);
  const order = orders(company).all.find(({ approvalId }) => approvalId === document.id);
  // Tries the order held by the withdrawal, then the submitted form; the answer falls back to the
  // live order's view, and last to an empty form.
  const form = withdrawn?.order ?? submissions(company).find(document.id)?.form;
  const { id, title, applicantId, applicationNo, submittedTime, steps } = document;
  // A step becomes active when the one before it was handled, and the first at submission.
  // Submitted at 9:00 and first handled at 10:00, the steps show 9:00 and 10:00; one that hasn't
  // started shows no time.
  return {
    id,
    status: withdrawn ? 'Withdrawn' : results[document.status],
    bizKey: applicationNo,
    title,
    applicantId,
    applicantName: nameOf(company, applicantId),
    createdAt: submittedTime,
    formData: stored(form ?? (order ? orderView(company, order) : {})),
    nodes: steps.map(({ nodeName, assigneeId, status, opinion, handledTime }, place) => ({
      name: nodeName,
      activatedAt: status === 'NOT_STARTED' ? undefined : (steps[place - 1]?.handledTime ?? submittedTime),
      status: states[status],
      participants: [
        {
          userId: assigneeId,
          userName: nameOf(company, assigneeId),
          status: states[status],
          comment: opinion,
          actedAt: handledTime,
        },
      ],
    })),
  };
});

const decision =
  (action: Action, message: string) =>
  ({ company, me, args }: { company: Company; me: Person; args: Record<string, string> }) => {
    const { document, step } = taskOf(company, args.id ?? '');
    // Tasks that came from another system can't be decided here.
    allow(document.sourceSystem === 'AI_APPROVAL');
    // A reason of nothing but spaces doesn't count. Approval needs no comment.
    if (action === 'REJECT' && !args.comment?.trim()) refuse('请输入驳回原因');
    decide(company, me, document, step, { action, opinion: args.comment });
    return { success: true, message };
  };
cost.post('/aiapproval/portal/tasks/:id/approve', 'comment', decision('AGREE', '审批通过'));
cost.post('/aiapproval/portal/tasks/:id/reject', 'comment', decision('REJECT', '已驳回'));
