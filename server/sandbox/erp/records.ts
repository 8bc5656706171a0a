/*
 * Holds the expense documents and invoices, filled at first from the samples, and the rules for
 * who decides about a document and who may read it. No state is stored: stepsFor fixes the
 * approvers on submitting, each decision is noted in its step, and stateOf and nextStep read the
 * progress from there. Delegations are consulted at each call, so the people who may decide can
 * change while a document waits.
 */
import type { ErpInvoice, ExpenseLine, Relation } from '../../../src/modules/erp/records';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { drawnInvoice } from '../base/invoices';
import { dayAgo, samples } from './samples';
import { flows, trusteesOf } from './trustees';

/** One approver of a document, in their order. */
interface Step {
  flow: keyof typeof flows;
  approverId: string;
  /** Who has decided: the approver, or whom they had asked to. */
  byId?: string;
  /**
   * Undefined until somebody decides; nextStep looks for exactly that, so false must not stand for
   * "not yet".
   */
  isPass?: boolean;
  remark?: string;
  finishTime?: string;
}

export type StoredLine = Omit<ExpenseLine, 'relationEdits' | 'invoiceDtos' | 'filesRoot' | 'isError'> & {
  id: string;
  expenseRelationInfos: Relation[];
  /**
   * Only the ids are kept, so a line shows its invoices as they are now.
   */
  invoiceIds: string[];
};

export interface DocumentRecord {
  id: string;
  title: string;
  creatorId: string;
  applicantId: string;
  /** "2027-03-09". */
  applicantDate: string;
  type?: number;
  relationId?: string;
  relationName?: string;
  lines: StoredLine[];
  /** Empty as long as it is a draft. */
  steps: Step[];
}

const ADMINISTRATION = '10001';

/** A document passes the applicant's leader, then the administration; nobody decides about their own. */
export function stepsFor(
  company: Company,
  { applicantId, creatorId }: Pick<DocumentRecord, 'applicantId' | 'creatorId'>,
) {
  const applicant = company.person(applicantId);
  const isOther = ({ userGuid }: Person) => userGuid !== applicantId && userGuid !== creatorId;
  const leaders = company.people.filter((person) => person.role === 'leader' && isOther(person));
  // The applicant's department counts, not that of a creator who files for them.
  const leader = leaders.find(({ departmentId }) => departmentId === applicant?.departmentId);
  const administration = company.people.find((person) => person.number === ADMINISTRATION && isOther(person));
  const steps: Step[] = [
    ...(leader ? [{ flow: 'leader' as const, approverId: leader.userGuid }] : []),
    ...(administration ? [{ flow: 'review' as const, approverId: administration.userGuid }] : []),
  ];
  // With neither a department leader nor the administration to ask, the first other leader steps
  // in. Without any step the document would still read as a draft.
  return steps.length
    ? steps
    : leaders.slice(0, 1).map(({ userGuid }) => ({ flow: 'leader' as const, approverId: userGuid }));
}

export type InvoiceRecord = ErpInvoice & { id: string; creatorId: string };
/**
 * Counts from 1 in the text: sampleId(3, 1) gives "line4-2". Invoices and lines both build their
 * ids with it, which is what links them.
 */
const sampleId = (document: number, cost: number) => `line${document + 1}-${cost + 1}`;
export const invoices = collection<InvoiceRecord>('erpInvoice', (company) =>
  samples.flatMap(({ by, ago, costs }, document) =>
    costs.map(([, type, total], cost) => {
      // Keeps the sample numbers apart, as equal ones would count as claimed twice. Document 3,
      // cost 1 gives 47210338 + 8223 + 613 = 47219174.
      const number = String(47_210_338 + document * 2741 + cost * 613);
      const said = { number, total: total.toFixed(2) };
      return {
        id: `invoice-${sampleId(document, cost)}`,
        creatorId: company.guidOf(by),
        typeDescription: type === '出差费' ? '火车票' : '电子普通发票',
        number,
        total,
        date: dayAgo(ago + 1),
        url: `files/${drawnInvoice(company, type === '出差费' ? 'train' : type === '住宿费' ? 'hotel' : 'dinner', said)}`,
      };
    }),
  ),
);

export const documents = collection<DocumentRecord>('erpExpense', (company) =>
  samples.map(({ by, ago, title, costs, words, isDraft }, place) => {
    const id = `document${place + 1}`;
    const { userGuid, realName } = company.people.find(({ number }) => number === by)!;
    const whose = { applicantId: userGuid, creatorId: userGuid };
    const steps = isDraft ? [] : stepsFor(company, whose);
    // Words belong to steps by position, so a sample can't have more words than steps. Each
    // decision falls a day after the one before: for a document 18 days old, the first was 17 days
    // ago and the second 16.
    for (const [step, [isPass, remark]] of words.entries())
      Object.assign(steps[step]!, {
        ...{ isPass, remark, byId: steps[step]!.approverId },
        finishTime: `${dayAgo(ago - step - 1)} 10:20`,
      });
    return {
      ...{ id, title, ...whose, steps },
      applicantDate: dayAgo(ago),
      lines: costs.map(([expenseTypeCode, expenseType, amount, memo], cost) => ({
        ...{ expenseTypeCode, expenseType, amount, memo },
        id: sampleId(place, cost),
        expenseId: id,
        date: dayAgo(ago + 1),
        belongerId: userGuid,
        belongerName: realName,
        expenseRelationInfos: [],
        invoiceIds: [`invoice-${sampleId(place, cost)}`],
      })),
    };
  }),
);

/** Who is asked next; nobody once it is passed or returned. */
export const nextStep = ({ steps }: DocumentRecord) =>
  steps.some(({ isPass }) => isPass === false) ? undefined : steps.find(({ isPass }) => isPass === undefined);

/** 0 a draft, 1 and 2 wait, 3 passed, 4 returned. */
export function stateOf(document: DocumentRecord) {
  const { steps } = document;
  // The order matters: nextStep finds nobody for a draft or a returned document either, so both
  // must be ruled out before its absence can mean passed.
  if (!steps.length) return 0;
  if (steps.some(({ isPass }) => isPass === false)) return 4;
  if (!nextStep(document)) return 3;
  // With two steps, 1 means nobody has decided and 2 that the first has passed it. A single step
  // goes from 1 straight to 3 or 4.
  return steps[0]?.isPass ? 2 : 1;
}

/** Everybody who may decide next: the approver and whom they have asked to, except about their own. */
export function decidersOf(company: Company, document: DocumentRecord): Person[] {
  const step = nextStep(document);
  const approver = step && company.person(step.approverId);
  if (!step || !approver) return [];
  // Trustees are asked for this step's flow alone. The filter matters for them above all: an
  // applicant could be the trustee of their own approver.
  return [approver, ...trusteesOf(company, step.approverId, flows[step.flow])].filter(
    ({ userGuid }) => userGuid !== document.applicantId && userGuid !== document.creatorId,
  );
}

/**
 * Goes by who really decided. An approver whose trustee answered hasn't decided, though approverId
 * still lets them read the document.
 */
export const hasDecided = (me: Person, { steps }: DocumentRecord) => steps.some(({ byId }) => byId === me.userGuid);

/**
 * Wider than decidersOf: approvers of later steps count already, and a trustee keeps access to
 * what they decided after the delegation has ended.
 */
const decides = (company: Company, me: Person, document: DocumentRecord) =>
  decidersOf(company, document).includes(me) ||
  document.steps.some(({ approverId }) => approverId === me.userGuid) ||
  hasDecided(me, document);

export const mayRead = (company: Company, me: Person, document: DocumentRecord) =>
  [document.creatorId, document.applicantId].includes(me.userGuid) || decides(company, me, document);

/** Whether somebody has a document before them with costs of this person. */
export const decidesAbout = (company: Company, me: Person, person: Person) =>
  documents(company).all.some(
    (document) =>
      document.lines.some(({ belongerId }) => belongerId === person.userGuid) && decides(company, me, document),
  );
