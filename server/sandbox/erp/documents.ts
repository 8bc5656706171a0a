/*
 * Answers the requests about expense documents, from the lists of authors and approvers to
 * creating, editing, submitting and deleting. A document's state is derived from its steps, so
 * submitting means giving it steps, and from then on its author can neither edit nor delete it
 * here. What the form sends goes through typed, which checks it, builds the stored lines and keeps
 * their files before a handler writes the document. Loading the module registers the routes and a
 * rule for reading files.
 */
import type { DocumentRow, ExpenseDocument, ExpenseLine, Relation } from '../../../src/modules/erp/records';
import { totalOf } from '../../../src/utils/money';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { fileReaders, keepFiles } from '../base/erp';
import { isAmount, numberOf } from '../base/invoices';
import { allow, refuse } from '../base/sandbox';
import { at, erp } from './backEnd';
import { knownFieldWork, wasThere } from './fieldWork';
import { forPhones } from './invoices';
import {
  type DocumentRecord,
  decidersOf,
  documents,
  hasDecided,
  invoices,
  mayRead,
  type StoredLine,
  stateOf,
  stepsFor,
} from './records';

/**
 * Indexed by what stateOf returns, 0 to 4, so the order must follow those numbers.
 */
const stateNames = ['新录入', '待审核', '审核中', '审核通过', '驳回'];

/** A document as the lists have it. */
function summary(company: Company, document: DocumentRecord): DocumentRow {
  const { id, title, applicantDate, lines } = document;
  const auditStatus = stateOf(document);
  return {
    ...{ id, title, applicantDate, auditStatus },
    amount: totalOf(lines.map(({ amount }) => amount)),
    applicantName: company.person(document.applicantId)?.realName,
    creatorName: company.person(document.creatorId)?.realName,
    statusName: stateNames[auditStatus],
    invoiceTotal: lines.flatMap((line) => invoicesOf(company, line)).length,
  };
}
/**
 * Ids without a stored invoice drop out: a line with two ids, one of them gone, shows one invoice
 * and adds one to invoiceTotal.
 */
const invoicesOf = (company: Company, { invoiceIds }: { invoiceIds: string[] }) =>
  invoiceIds.flatMap((id) => invoices(company).find(id) ?? []).map(forPhones);

/**
 * From the list's tab to the states it holds: 1 shows what still waits, 2 what is passed or
 * returned.
 */
const shown: Record<string, number[]> = { 0: [0], 1: [1, 2], 2: [3, 4] };
erp.get(at('expensePageOutputs'), 'page rows StatusEnum creatorId', ({ company, me, args }) => {
  allow(args.creatorId === me.userGuid, '只能查看自己的报销');
  const states = shown[args.StatusEnum] ?? refuse('没有这种状态');
  const found = documents(company).all.filter(
    (document) =>
      document.creatorId === me.userGuid &&
      states.includes(stateOf(document)) &&
      document.title.includes(args.filter ?? ''),
  );
  const { rows, total } = pageOf(found, args);
  return { rows: rows.map((document) => summary(company, document)), total };
});

/** What waits for somebody's word, and what they have passed or returned. */
const isListed: Record<string, (company: Company, me: Person, document: DocumentRecord) => boolean> = {
  1: (company, me, document) => decidersOf(company, document).includes(me),
  // A document one has passed is listed here even while a second step waits. If that step returns
  // it, it moves to 4 for the first approver too.
  3: (_, me, document) => hasDecided(me, document) && stateOf(document) !== 4,
  4: (_, me, document) => hasDecided(me, document) && stateOf(document) === 4,
};
erp.get(at('auditExpensePageOutputs'), 'page rows auditStatus AuditorId', ({ company, me, args }) => {
  allow(args.AuditorId === me.userGuid, '只能查看自己的审批');
  const passes = isListed[args.auditStatus] ?? refuse('没有这种状态');
  const { rows, total } = pageOf(
    documents(company).all.filter((document) => passes(company, me, document)),
    args,
  );
  return { rows: rows.map((document) => summary(company, document)), total };
});

erp.get(at('expenseInfo'), 'id', ({ company, me, args }): ExpenseDocument => {
  const document = documents(company).get(args.id);
  allow(mayRead(company, me, document), '没有权限查看这份单据');
  const { applicantId, type, relationId, relationName, lines } = document;
  const applicant = company.person(applicantId);
  return {
    ...summary(company, document),
    ...{ applicantId, type, relationId, relationName },
    applicantDepartmentId: applicant?.departmentId,
    applicantDepartmentName: applicant && company.departmentName(applicant),
    detailInfos: lines.map((line) => {
      const { invoiceIds, ...stored } = line;
      // Types above 3 are field work from the attendance; 3 is a trip. One field work without a
      // sign-in by the line's belonger sets isError. It is worked out at each reading, so a later
      // sign-in clears it.
      const isFieldWork = ({ type }: Relation) => type > 3;
      return {
        ...stored,
        invoiceDtos: invoicesOf(company, line),
        isError: line.expenseRelationInfos.some(
          (relation) => isFieldWork(relation) && !wasThere(company, line.belongerId, relation),
        ),
      };
    }),
  };
});

// Files are kept under the id of a line, so whoever may read the document with that line may read
// them.
fileReaders.push((company, me, lineId) =>
  documents(company).all.some(
    (document) => document.lines.some(({ id }) => id === lineId) && mayRead(company, me, document),
  ),
);

/** What its author may still change. */
function ownDraft(company: Company, me: Person, id: string) {
  // Being the applicant isn't enough: only the creator passes. Every state but 0 is refused, a
  // returned document included.
  const document = documents(company).get(id);
  allow(document.creatorId === me.userGuid, '只能处理自己的单据');
  if (stateOf(document)) refuse('单据已提交，不能再修改');
  return document;
}

/** What the form sends, checked before anything of it is stored. Its invoices are stored already. */
function typed(company: Company, me: Person, id: string, args: Record<string, unknown>, submits: boolean) {
  const { title, applicantId, applicantDate, type, relationId, relationName } = args as Partial<DocumentRecord>;
  if (!title?.trim()) refuse('请输入报销标题');
  const applicant = company.person(applicantId ?? '') ?? refuse('申请人不存在');
  const edits = args.detailEdits as ExpenseLine[];
  for (const { expenseTypeCode, date, amount, invoiceDtos = [] } of edits) {
    if (!expenseTypeCode || !date || !isAmount(amount)) refuse('费用信息不完整');
    // Only an invoice stored under another creator is refused; one without a stored record counts
    // as one's own.
    for (const invoice of invoiceDtos)
      allow((invoices(company).find(invoice.id ?? '')?.creatorId ?? me.userGuid) === me.userGuid, '只能使用自己的发票');
  }
  // Only its own lines keep their ids: another document's would lead to that one's files.
  const own = documents(company)
    .find(id)
    ?.lines.map((line) => line.id);
  // The sent isError and expenseRelationInfos are dropped: the first is worked out on reading, the
  // second rebuilt from relationEdits. For a new document own is undefined, so each line gets a
  // fresh id.
  const lines = edits.map((line) => {
    const { relationEdits = [], invoiceDtos = [], filesRoot, isError, expenseRelationInfos, ...cost } = line;
    return {
      filesRoot,
      cost: {
        ...cost,
        id: cost.id && own?.includes(cost.id) ? cost.id : `line${company.nextId()}`,
        expenseId: id,
        expenseRelationInfos: relationEdits.map((relation) =>
          relation.type > 3 ? knownFieldWork(company, relation) : relation,
        ),
        invoiceIds: invoiceDtos.flatMap((invoice) => (invoice.id ? [invoice.id] : [])),
      },
    };
  });
  const costs = lines.map(({ cost }) => cost);
  // Drafts may share an invoice or a trip; a clash counts only on submitting. This runs before
  // keepFiles, so a refused request keeps no files.
  if (submits) refuseClaimedTwice(company, costs);
  for (const { cost, filesRoot } of lines) keepFiles(company, cost.id, filesRoot);
  return {
    title: title!.trim(),
    applicantId: applicant.userGuid,
    applicantDate: applicantDate!.slice(0, 10),
    ...{ type, relationId, relationName, lines: costs },
  };
}

/** What costs are paid for, by its number: their invoices, and the trips whose fuel they are. */
const groundsOf = (company: Company, lines: StoredLine[]) =>
  lines.flatMap((line): [key: string | undefined, words: string][] => [
    ...invoicesOf(company, line).map(({ number }) => [numberOf(number), `发票 ${number} `] as [string, string]),
    ...line.expenseRelationInfos
      .filter(({ type }) => type === 3)
      .map(
        ({ relationId, date, routeEnd }) => [`trip ${relationId}`, `${date} 到${routeEnd}的行程`] as [string, string],
      ),
  ]);
/**
 * Refuses a ground claimed twice, first within these lines, then against other documents. Two
 * lines naming trip 7 both yield the key "trip 7", and the second is refused.
 */
function refuseClaimedTwice(company: Company, lines: StoredLine[]) {
  const grounds = new Map<string | undefined, string>();
  for (const [key, words] of groundsOf(company, lines)) {
    if (grounds.has(key)) refuse(`${words}在这份单据里报销了两次`);
    grounds.set(key, words);
  }
  for (const other of documents(company).all) {
    // Drafts and returned documents hold no claim. This also keeps an edited draft from clashing
    // with its own stored lines, as its steps are set only after this check.
    if (![1, 2, 3].includes(stateOf(other))) continue;
    const [, words] = groundsOf(company, other.lines).find(([key]) => grounds.has(key)) ?? [];
    if (words) refuse(`${words}已在“${other.title}”中报销`);
  }
}

const fields = 'title applicantId applicantDate detailEdits';
// Registers four routes, creating and editing, each with and without submitting. The suffix is
// part of the path, so callers depend on its spelling.
for (const [name, submits] of [
  ['', false],
  ['AndSumbit', true],
] as const) {
  erp.post(at(`expenseCreate${name}`), fields, ({ company, me, args }) => {
    const id = `document${company.nextId()}`;
    const document = { id, creatorId: me.userGuid, steps: [], ...typed(company, me, id, args, submits) };
    // The document is stored only after typed has accepted everything, and goes in front of the
    // older ones.
    documents(company).all.unshift({ ...document, steps: submits ? stepsFor(company, document) : [] });
  });
  erp.post(at(`expenseEdit${name}`), `id ${fields}`, ({ company, me, args }) => {
    const { id } = ownDraft(company, me, args.id);
    const document = documents(company).change(id, typed(company, me, id, args, submits));
    // Steps are chosen from the changed document, since the edit may name another applicant.
    if (submits) document.steps = stepsFor(company, document);
  });
}
erp.delete(at('deleteExpense'), 'id', ({ company, me, args }) =>
  documents(company).remove(ownDraft(company, me, args.id).id),
);
