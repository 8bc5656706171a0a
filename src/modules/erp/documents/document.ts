import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { totalOf } from '@/utils/money';
import type { DocumentRow, ExpenseDocument, ExpenseLine, Relation } from '../records';
import type { DocumentBody } from './api';

const states: Record<number, [tone: Tone, word: string]> = {
  0: ['withdrawn', '新录入'],
  1: ['waiting', '待审核'],
  2: ['running', '审核中'],
  3: ['done', '审核通过'],
  4: ['refused', '驳回'],
};
/** In the service's own word where it has one, also for a state that isn't known here. */
export function stateOf({ auditStatus, statusName }: Pick<DocumentRow, 'auditStatus' | 'statusName'>) {
  const known = states[auditStatus];
  return statusName ? ([known?.[0] ?? 'withdrawn', statusName] as const) : known;
}

/** Whether somebody still has to decide about it; who, the service knows. A document may leave its state out. */
export const isOpen = ({ auditStatus = 1 }: Partial<Pick<DocumentRow, 'auditStatus'>>) =>
  [1, 2].includes(Number(auditStatus));

interface Applicant {
  id: string;
  realName: string;
  deptId?: string;
  deptTitle?: string;
}

/** A document as its form holds it. */
export interface DocumentDraft {
  title?: string;
  /** "2027-03-09". */
  day: string;
  applicant?: Applicant;
  business?: Relation;
  lines: ExpenseLine[];
}

export const draftOf = (document: ExpenseDocument): DocumentDraft => ({
  title: document.title,
  day: DateUtils.format(document.applicantDate) ?? '',
  applicant: document.applicantId
    ? {
        id: document.applicantId,
        realName: document.applicantName ?? '',
        deptId: document.applicantDepartmentId,
        deptTitle: document.applicantDepartmentName,
      }
    : undefined,
  business: document.relationId
    ? { type: document.type ?? 0, relationId: document.relationId, relationName: document.relationName }
    : undefined,
  lines: (document.detailInfos ?? []).map((line) => ({
    ...line,
    date: DateUtils.format(line.date),
    endDate: DateUtils.format(line.endDate),
    relationEdits: [...(line.expenseRelationInfos ?? [])],
  })),
});

/** The document for the service. Only a new draft carries its day as a text; otherwise noon names the same day everywhere. */
export function bodyOf(draft: DocumentDraft, isNewDraft: boolean): DocumentBody {
  const { title = '', day, applicant, business, lines } = draft;
  return {
    title: title.trim(),
    applicantDate: isNewDraft ? day : `${day}T12:00:00.000Z`,
    applicantId: applicant?.id ?? '',
    applicantName: applicant?.realName ?? '',
    applicantDepartmentId: applicant?.deptId,
    applicantDepartmentName: applicant?.deptTitle,
    detailEdits: lines.map(({ files, ...line }) => line),
    relationId: business?.relationId,
    relationName: business?.relationName,
    type: business?.type,
  };
}

/** In yuan. */
export const sumOf = (lines: ExpenseLine[] = []) => totalOf(lines.map(({ amount }) => amount));
