import { AppConstants } from '@/config/AppConstants';
import type { DocumentRow } from '../records';

type Named = Pick<DocumentRow, 'id'> & Partial<Pick<DocumentRow, 'auditStatus'>>;

/** What a document's QR code says. */
export const codeOf = ({ id, auditStatus }: Named) =>
  AppConstants.ERP_EXPENSE_AUDIT + JSON.stringify({ id, auditStatus });

/** The document that a scanned text names: nothing where it speaks of something else, `broken` where it can't be read. */
export function documentIn(text: string): Named | 'broken' | undefined {
  if (!text.includes(AppConstants.ERP_EXPENSE_AUDIT)) return undefined;
  try {
    const named = JSON.parse(text.replace(AppConstants.ERP_EXPENSE_AUDIT, '')) as Named | null;
    if (!named?.id) return 'broken';
    const { id, auditStatus } = named;
    return auditStatus === undefined ? { id } : { id, auditStatus: Number(auditStatus) };
  } catch {
    return 'broken';
  }
}
