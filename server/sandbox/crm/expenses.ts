/*
 * Keeps salespeople's expense claims and their invoices, from the draft to the approver's
 * decision, and offers the trips and plans that a claim can refer to. Claims and invoices are
 * separate collections: a claim lists the ids of its invoices, and an invoice lists in detailIds
 * the costs that it covers. A form passes through typed, which checks everything before it writes;
 * submitting adds refuseUnready and then commit, which hands the claim to the audits. Their
 * decision comes back through decided. Drafts and refused claims stay open to their author, and
 * the others are closed.
 */
import dayjs from 'dayjs';
import type { CrmExpenseClaim, CrmExpenseItem, CrmInvoiceRecord } from '../../../src/modules/crm/expenses/records';
import { totalOf } from '../../../src/utils/money';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { drawnInvoice, faultOf, isAmount, numberOf, readInvoice } from '../base/invoices';
import { allow, refuse } from '../base/sandbox';
import { tripsOf } from '../base/trips';
import { approverOf, audits, documentKind, submit } from './audits';
import { at, crm, holds, listed, mayActFor, within } from './backEnd';
import { customers } from './customers';
import { keepFiles } from './files';
import { plans } from './plans/plans';

/** What salespeople claim for their journeys, with the invoices that cover it. */
interface ClaimRecord {
  id: string;
  title: string;
  creatorId: string;
  creationTime: string;
  /** 0 a draft, 1 waits for the approver, 3 passed, 4 refused. */
  auditStatus: 0 | 1 | 3 | 4;
  items: CrmExpenseItem[];
  /**
   * Also gives the order in which the invoices are shown.
   */
  invoiceIds: string[];
}
type InvoiceRecord = CrmInvoiceRecord & { id: string; creatorId: string };

const day = (ago: number) => dayjs().subtract(ago, 'day').format('YYYY-MM-DD');

interface Sample {
  by: string;
  /** How many days ago it was made. */
  ago: number;
  auditStatus: ClaimRecord['auditStatus'];
  title: string;
  /** What was spent on what; the invoice may say more, or be missing (0). */
  costs: [expenseType: string, amount: number, invoice?: number][];
}
const samples: Sample[] = [
  {
    by: '30211',
    ago: 2,
    auditStatus: 0,
    title: '杭州 恒越机电年度供货谈判',
    costs: [
      ['住宿费', 420],
      ['餐费', 186],
    ],
  },
  { by: '30211', ago: 6, auditStatus: 0, title: '昆山 样机演示', costs: [['餐费', 152]] },
  {
    by: '30211',
    ago: 9,
    auditStatus: 0,
    title: '上海 工博会',
    costs: [
      ['住宿费', 512],
      ['交通费', 96.5],
    ],
  },
  {
    by: '30212',
    ago: 1,
    auditStatus: 1,
    title: '苏州 机电展接待',
    costs: [
      ['餐费', 221.5, 268],
      ['交通费', 46.5, 0],
    ],
  },
  { by: '30211', ago: 20, auditStatus: 3, title: '无锡 客户回访', costs: [['交通费', 132]] },
];
/**
 * A missing invoice sum falls back to the amount, but a 0 stays, as a default replaces only
 * undefined. The fourth claim thus has costs of 221.5 and 46.5 and a single invoice of 268, which
 * covers both exactly.
 */
const sampleCosts = samples.flatMap(({ by, ago, costs }, claim) =>
  costs.map(([expenseType, amount, total = amount], place) => ({
    ...{ claim, by, expenseType, amount, total },
    id: `cost${claim + 1}-${place + 1}`,
    date: day(ago + 1),
  })),
);

const invoices = collection<InvoiceRecord>('crmInvoice', (company) =>
  sampleCosts
    .filter(({ total }) => total)
    .map(({ id, by, expenseType, total, date }, place) => {
      // The step gives every sample its own number. Claims are compared by these numbers, so two
      // alike would count as one invoice claimed twice.
      const number = String(31_864_907 + place * 1163);
      const picture = expenseType === '住宿费' ? 'hotel' : 'dinner';
      return {
        ...{ number, date, total, checkStatus: 3, detailIds: [id] },
        id: `invoice-${id}`,
        creatorId: company.guidOf(by),
        typeDescription: '电子普通发票',
        attrValueText: expenseType,
        url: `/crm/files/${drawnInvoice(company, picture, { number, total: total.toFixed(2) })}`,
      };
    }),
);
export const claims = collection<ClaimRecord>('crmExpense', (company) =>
  samples.map(({ by, ago, auditStatus, title }, claim) => {
    const { userGuid, realName } = company.people.find(({ number }) => number === by)!;
    // The person's first plan that isn't a mission; without one the costs simply have no plan.
    const plan = plans(company).all.find(({ kind, chargeOperId }) => kind !== 'mission' && chargeOperId === userGuid);
    const costs = sampleCosts.filter((cost) => cost.claim === claim);
    return {
      id: `expense${claim + 1}`,
      title,
      creatorId: userGuid,
      creationTime: `${day(ago)} 18:20`,
      auditStatus,
      items: costs.map(({ id, expenseType, amount, date }) => ({
        ...{ id, expenseType, amount, date, type: 1, applicantId: userGuid, applicantName: realName },
        planDispatchId: plan?.id,
        planDispatchIdName: plan?.content,
      })),
      invoiceIds: costs.filter(({ total }) => total).map(({ id }) => `invoice-${id}`),
    };
  }),
);

/**
 * Drops creatorId, which only the checks of ownership here need.
 */
const forPhones = ({ creatorId, ...invoice }: InvoiceRecord): CrmInvoiceRecord => invoice;
/**
 * Ids whose invoice has been deleted since fall away without a fault, so deleting an invoice
 * needn't touch the claims. The filter makes a new array, so sorting leaves the collection's own
 * order alone.
 */
const invoicesOf = (company: Company, { invoiceIds }: Pick<ClaimRecord, 'invoiceIds'>) =>
  invoices(company)
    .all.filter(({ id }) => invoiceIds.includes(id))
    .sort((a, b) => invoiceIds.indexOf(a.id) - invoiceIds.indexOf(b.id))
    .map(forPhones);

/** A claim as the lists have it. */
function summary(company: Company, claim: ClaimRecord): CrmExpenseClaim {
  const papers = invoicesOf(company, claim);
  return {
    id: claim.id,
    title: claim.title,
    amount: totalOf(claim.items.map(({ amount }) => amount)),
    invoiceAmount: totalOf(papers.map(({ total }) => total)),
    total: claim.items.length,
    invoiceTotal: papers.length,
    creatorName: company.person(claim.creatorId)?.realName,
    creationTime: claim.creationTime,
    auditStatus: claim.auditStatus,
  };
}

/**
 * Maps the list's tabs to audit states. Refused claims stand with the drafts under 0, because
 * their authors may work on both.
 */
const shown = { 0: [0, 4], 1: [1], 2: [3] };
crm.get(at('expense/expensePageOutputs'), 'page rows statusEnum CreatorId', ({ company, me, args }) => {
  allow(args.CreatorId === me.userGuid, '只能查看自己的费用');
  // Any other statusEnum finds no entry and is refused.
  const states: number[] = shown[args.statusEnum as 0 | 1 | 2] ?? refuse('没有这种状态');
  const found = claims(company)
    .all.filter(
      ({ creatorId, auditStatus, title, creationTime }) =>
        creatorId === me.userGuid &&
        states.includes(auditStatus) &&
        holds(title, args.filter) &&
        within(creationTime, args.startCreationTime, args.endCreationTime),
    )
    .map((claim) => summary(company, claim));
  return pageOf(found, args);
});
crm.get(at('expense/expenseInfo'), 'id', ({ company, me, args }) => {
  const claim = claims(company).get(args.id);
  // Besides the author and those who lead the author, the approver named in the audit may read a
  // claim, even without leading its author.
  allow(mayActFor(company, me, claim.creatorId) || audits(company).find(claim.id)?.approverId === me.userGuid);
  return { ...summary(company, claim), detailInfos: claim.items, invoiceDtos: invoicesOf(company, claim) };
});

/** What an author may still change. */
function own(company: Company, me: Person, id: string) {
  const claim = claims(company).get(id);
  allow(claim.creatorId === me.userGuid, '只能处理自己的费用');
  // Once submitted, a claim must stay as the approver sees it; after a refusal, state 4, it may be
  // changed again.
  if (claim.auditStatus === 1 || claim.auditStatus === 3) refuse(`“${claim.title}”已提交，不能再修改`);
  return claim;
}

type Content = Pick<ClaimRecord, 'title' | 'items' | 'invoiceIds'>;
/**
 * Equal sums are enough: costs of 268 are covered by an invoice of 268. The invoices' sums are
 * read from the store, not from the form, so a claim can't raise them.
 */
const isCovered = (company: Company, claim: Content) =>
  totalOf(claim.items.map(({ amount }) => amount)) <= totalOf(invoicesOf(company, claim).map(({ total }) => total));

/** What the form sends, checked; the invoices are stored already, and say here what they cover. */
function typed(company: Company, me: Person, args: Record<string, unknown>, submits: boolean) {
  const papers = args.invoiceDtos as InvoiceRecord[];
  // An invoice sent twice is kept once, as its sum would otherwise look like two in the form's
  // list.
  const claim: Content = {
    title: String(args.title).trim(),
    items: args.detailEdits as CrmExpenseItem[],
    invoiceIds: [...new Set(papers.map(({ id }) => id))],
  };
  if (!claim.title) refuse('请输入标题');
  if (!claim.items.every(({ amount }) => isAmount(amount))) refuse('费用金额不正确');
  for (const id of claim.invoiceIds) allow(invoices(company).get(id).creatorId === me.userGuid, '只能使用自己的发票');
  if (!isCovered(company, claim)) refuse('费用总额大于发票金额');
  // A draft may still lack costs, or share an invoice with another claim; these rules apply only
  // on submission.
  if (submits) refuseUnready(company, [claim]);
  // The only write, after every check has passed. Of each invoice just detailIds is taken over, so
  // changed sums or numbers in the form have no effect.
  for (const { id, detailIds } of papers) invoices(company).change(id, { detailIds });
  return claim;
}

/**
 * Drafts and refused claims don't count, so an invoice of a refused claim can be used in a new
 * one.
 */
const submitted = (company: Company): Content[] =>
  claims(company).all.filter(({ auditStatus }) => auditStatus === 1 || auditStatus === 3);
/** What an approver gets is whole, and nothing of it was claimed before. */
function refuseUnready(company: Company, chosen: Content[]) {
  for (const [place, claim] of chosen.entries()) {
    const papers = invoicesOf(company, claim);
    if (!claim.items.length || !papers.length) refuse(`“${claim.title}”还没有费用或发票，不能提交`);
    if (!isCovered(company, claim)) refuse(`“${claim.title}”的费用总额大于发票金额`);
    // Looks for an invoice whose number already stood further up: among numbers A, B, A the third
    // has index 2 but is first found at 0. Ids wouldn't do, since the same invoice may have been
    // uploaded twice.
    const twice = papers.find(({ number }, index) => papers.findIndex((other) => other.number === number) < index);
    if (twice) refuse(`发票 ${twice.number} 在“${claim.title}”中报销了两次`);
    // Claims submitted together are compared with each other as well. Each looks only at those
    // before it, so a pair is checked once and no claim meets itself.
    for (const other of [...submitted(company), ...chosen.slice(0, place)]) {
      const paper = papers.find(({ number }) => invoicesOf(company, other).some((held) => held.number === number));
      if (paper) refuse(`发票 ${paper.number} 已在“${other.title}”中报销`);
      // Costs without a routeId are passed over; otherwise two of them would match by both having
      // none.
      const trip = claim.items.find(({ routeId }) => routeId && other.items.some((held) => held.routeId === routeId));
      if (trip) refuse(`到${trip.routeEnd}的行程已在“${other.title}”中报销`);
    }
  }
}

const asDocument = (company: Company, claim: ClaimRecord) => {
  const { amount, invoiceAmount, total, invoiceTotal } = summary(company, claim);
  return {
    id: claim.id,
    code: 'Expense',
    name: claim.title,
    facts: {
      费用名称: claim.title,
      关联发票: `${invoiceTotal} 张 · ¥${invoiceAmount}`,
      关联费用: `${total} 笔 · ¥${amount}`,
    },
  };
};
/**
 * Expects claims that have passed refuseUnready, and checks nothing itself.
 */
function commit(company: Company, me: Person, chosen: ClaimRecord[]) {
  for (const claim of chosen) {
    claims(company).change(claim.id, { auditStatus: 1 });
    submit(company, me, asDocument(company, claim));
  }
}

const fields = 'title detailEdits invoiceDtos';
// Makes two pairs of routes that differ in one point: the plain ones save a draft, the others save
// and then submit.
for (const [name, submits] of [
  ['', false],
  ['AndSumbit', true],
] as const) {
  crm.post(at(`expense/expenseCreate${name}`), fields, ({ company, me, args }) => {
    // typed runs before the claim is added, so a refused form stores no claim. Even one that is
    // submitted at once begins as a draft, and commit moves it on.
    const record = {
      ...typed(company, me, args, submits),
      creatorId: me.userGuid,
      creationTime: dayjs().format('YYYY-MM-DD HH:mm'),
      auditStatus: 0 as const,
    };
    const claim = claims(company).add(record);
    if (submits) commit(company, me, [claim]);
  });
  crm.post(at(`expense/expenseEdit${name}`), `id ${fields}`, ({ company, me, args }) => {
    // Must come before typed, which already writes to the invoices.
    own(company, me, args.id);
    // The form's content has no state, author or creation time, so these remain. A refused claim
    // that is only saved keeps state 4.
    const claim = claims(company).change(args.id, typed(company, me, args, submits));
    if (submits) commit(company, me, [claim]);
  });
}
crm.post(at('expense/batchCommitExpense'), 'id', ({ company, me, args }) => {
  // Repeated ids are dropped, because refuseUnready would find a claim's own invoices in its
  // double and refuse it.
  const chosen = [...new Set(listed(args.id))].map((id) => own(company, me, id));
  if (!chosen.length) refuse('请选择要提交的费用');
  // All chosen claims are checked before the first is submitted, so they go together or not at
  // all.
  refuseUnready(company, chosen);
  commit(company, me, chosen);
});

documentKind('Expense', {
  title: '费用申请单',
  // A refusal sets 4, which opens the claim to its author again and frees its invoices for other
  // claims.
  decided: (company, id, isPass) => void claims(company).change(id, { auditStatus: isPass ? 3 : 4 }),
  // Gives the audits a document for each claim that isn't a draft. Only a passed one brings a
  // decision along; spreading false adds nothing to the others.
  samples: (company) =>
    claims(company)
      .all.filter(({ auditStatus }) => auditStatus)
      .map((claim) => {
        const applicant = company.person(claim.creatorId)!;
        return {
          ...asDocument(company, claim),
          applicantId: applicant.userGuid,
          applicantName: applicant.realName,
          creationTime: claim.creationTime,
          approverId: approverOf(company, applicant).userGuid,
          ...(claim.auditStatus === 3 && { isPass: true, finishTime: claim.creationTime, remark: '审批通过' }),
        };
      }),
});

/** An invoice that its owner may still change: nobody decides about it. */
function ownInvoice(company: Company, me: Person, id: string) {
  allow(invoices(company).get(id).creatorId === me.userGuid, '只能处理自己的发票');
  // An invoice may stand in several drafts. As soon as one claim with it waits or has passed, own
  // refuses, and so the invoice is closed too.
  for (const claim of claims(company).all) if (claim.invoiceIds.includes(id)) own(company, me, claim.id);
}

crm.post(at('expense/uploadInvoice'), 'invoiceDtos', ({ company, me, args }) =>
  (args.invoiceDtos as CrmInvoiceRecord[]).map(({ id, ...invoice }) => {
    if (!invoice.typeDescription || !invoice.number || !isAmount(invoice.total)) refuse('发票信息不完整');
    if (id) ownInvoice(company, me, id);
    // creatorId comes after the spread, so whatever the form says, the invoice belongs to the
    // caller. The number goes through numberOf because claims are compared by it.
    const typed = { ...invoice, number: numberOf(invoice.number), creatorId: me.userGuid };
    const stored = id ? invoices(company).change(id, typed) : invoices(company).add(typed);
    // Files are kept under the invoice's id, which a new one has only once it is stored.
    keepFiles(company, stored.id, invoice.filesRoot);
    return forPhones(stored);
  }),
);
crm.post(at('expense/deleteInvoice'), 'id', ({ company, me, args }) => {
  // Somebody may ask again who has heard nothing.
  if (!invoices(company).find(args.id)) return;
  ownInvoice(company, me, args.id);
  invoices(company).remove(args.id);
});
crm.post(at('expense/recognizeGeneralInvoice'), 'ImageUrl', ({ company, args }) => readInvoice(company, args.ImageUrl));
crm.post(at('expense/vatInvoiceVerifyNew'), 'invoiceNo invoiceDate checkCode amount', ({ args }) => {
  const { invoiceNo: number, invoiceCode: code, checkCode, amount: total } = args;
  // faultOf gives the message of what is wrong; having none means success.
  const message = faultOf({ number, code, checkCode, total });
  return { success: !message, message };
});

/** A trip that an approver has before them, or has passed, isn't offered again. */
const isClaimed = (company: Company, trip: string) =>
  submitted(company).some(({ items }) => items.some(({ routeId }) => routeId === trip));
// A trip in a draft or a refused claim is still offered; refuseUnready settles it when a second
// claim with it is submitted.
crm.get(at('expense/thirdGetSignlnfo'), '', ({ company, me, args }) =>
  tripsOf(company, me).filter(
    ({ routeId, date, planDispatchIdName, routeEnd }) =>
      !isClaimed(company, routeId) &&
      holds(`${planDispatchIdName} ${routeEnd}`, args.planDispatchIdName) &&
      within(date, args.startDate, args.endDate),
  ),
);
/** One's own plans, and those in which one takes part. */
crm.get(at('expense/costFollowPlanPage'), '', ({ company, me, args }) => {
  // Plans with auditStatus 0 or 4 can't be chosen. The rest come latest first, with start times
  // compared as text, and are cut down to the fields that the choice shows.
  const rows = plans(company)
    .all.filter(
      ({ chargeOperId, operList, auditStatus, content, planStartTime }) =>
        (chargeOperId === me.userGuid || operList.some(({ operId }) => operId === me.userGuid)) &&
        auditStatus !== 0 &&
        auditStatus !== 4 &&
        holds(content, args.Content ?? args.filter) &&
        within(planStartTime, args.BeginDate, args.EndDate),
    )
    .sort((a, b) => (a.planStartTime < b.planStartTime ? 1 : -1))
    .map(({ customerId, operList, planStartTime, ...plan }) => ({
      ...{ id: plan.id, content: plan.content, customerName: plan.customerName, planStartTime },
      ...{ contactName: plan.contactName, contactPhone: plan.contactPhone, planEndTime: plan.planEndTime },
      area: customers(company).find(customerId ?? '')?.area,
      operNames: operList.map(({ operName }) => operName).join('、'),
      planDateName: dayjs(planStartTime).format('M月D日 HH:mm'),
    }));
  return args.pagingSearchClose ? { rows, total: rows.length } : pageOf(rows, args);
});
