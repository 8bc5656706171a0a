import { type ExpenseType, expenseTypes } from '@/components/claims/expenseTypes';
import type { Photo } from '@/components/form/fields';
import { cents } from '@/utils/money';
import type { Attachment, ErpInvoice, ExpenseLine, Relation } from '../records';

const FUEL = '00100001';
const TRIP = '00100002';
const MEAL = '00100003';

export const isFuel = ({ expenseTypeCode }: Pick<ExpenseLine, 'expenseTypeCode'>) => expenseTypeCode === FUEL;

/** A cost as its form holds it. */
export interface CostDraft extends Pick<ExpenseLine, 'id' | 'expenseId' | 'date' | 'endDate' | 'memo'> {
  type?: string;
  amount?: string;
  belonger?: { id: string; realName: string };
  isTemporaryTask: boolean;
  /** Province and city. */
  city?: string[];
  /** A follow plan, a service order or a project. */
  business?: Relation;
  trips: Relation[];
  fieldWork: Relation[];
  invoices: ErpInvoice[];
  files: (Attachment | Photo)[];
  /** Those that the service has of it. */
  stored: Attachment[];
}

export function costDraft(line: Partial<ExpenseLine>, stored: Attachment[] = []): CostDraft {
  const relations = line.relationEdits ?? [];
  return {
    id: line.id,
    expenseId: line.expenseId,
    type: line.expenseTypeCode,
    amount: line.amount === undefined ? undefined : String(line.amount),
    belonger: line.belongerId ? { id: line.belongerId, realName: line.belongerName ?? '' } : undefined,
    isTemporaryTask: !!line.isTemporaryTask,
    city: line.city?.split(' '),
    date: line.date ?? '',
    endDate: line.endDate,
    memo: line.memo,
    business: relations.findLast(({ type }) => type < 3),
    trips: relations.filter(({ type }) => type === 3),
    fieldWork: relations.filter(({ type }) => type > 3).slice(-1),
    invoices: line.invoiceDtos ?? [],
    files: line.files ?? stored,
    stored,
  };
}

/** What a cost of some type has to name; a temporary task needs nothing but its reason. */
export function needs({ type, isTemporaryTask, fieldWork, trips }: CostDraft) {
  const planned = !!type && !isTemporaryTask;
  const isJourney = type === TRIP || type === MEAL;
  return {
    trips: planned && type === FUEL,
    city: planned && isJourney,
    // Field work will do for a journey.
    business: planned && type !== FUEL && !(isJourney && fieldWork.length + trips.length),
    reason: isTemporaryTask,
  };
}

/** What it belongs to, in the order in which the service wants it. */
const relationsOf = ({ fieldWork, business, trips, isTemporaryTask }: CostDraft): Relation[] =>
  isTemporaryTask ? fieldWork : [...fieldWork, ...(business ? [business] : []), ...trips];

/** An amount such as "0" or "." is none. */
export const faultOf = ({ amount }: CostDraft) => (cents(amount) > 0 ? undefined : { amount: '请输入报销金额' });

/** The types to choose from; one that a stored cost has stays possible. */
export const typesFor = ({ expenseTypeCode: code, expenseType: text }: Partial<ExpenseLine>): ExpenseType[] =>
  !code || expenseTypes.some((known) => known.code === code)
    ? expenseTypes
    : [...expenseTypes, { code, text: text ?? code }];

/** The cost for the document. What the form didn't show stays away. */
export function lineOf(draft: CostDraft, types: ExpenseType[]): ExpenseLine {
  const { type = '', belonger, city, invoices, trips, fieldWork, business, files, stored, ...typed } = draft;
  return {
    ...typed,
    endDate: typed.endDate || undefined,
    amount: typed.amount ?? 0,
    expenseTypeCode: type,
    expenseType: types.find(({ code }) => code === type)?.text ?? '',
    belongerId: belonger?.id ?? '',
    belongerName: belonger?.realName ?? '',
    city: needs(draft).trips ? undefined : city?.join(' '),
    relationEdits: relationsOf(draft),
    invoiceDtos: invoices,
  };
}
