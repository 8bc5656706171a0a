import { idsOf } from '@/api/ids';
import { AppConfig } from '@/config/AppConfig';
import { AppConstants } from '@/config/AppConstants';
import { readJson, writeJson } from '@/utils/json';
import { normalized } from '@/utils/normalized';
import type { DocumentRow } from '../records';

type Named = Pick<DocumentRow, 'id'> & Partial<Pick<DocumentRow, 'auditStatus'>>;

/** What a document's QR code says, with the id as its service writes it: other readers take it too. */
export const codeOf = ({ id, auditStatus }: Named) =>
  AppConstants.ERP_EXPENSE_AUDIT + writeJson({ id, auditStatus }, idsOf(AppConfig.ERP_BASE_URL));

/** The document that a scanned text names: nothing where it speaks of something else, `broken` where it can't be read. */
export function documentIn(text: string): Named | 'broken' | undefined {
  if (!text.includes(AppConstants.ERP_EXPENSE_AUDIT)) return undefined;
  const named = normalized(readJson(text.replace(AppConstants.ERP_EXPENSE_AUDIT, ''))) as Named | null;
  if (!named?.id) return 'broken';
  const { id, auditStatus } = named;
  return auditStatus === undefined ? { id } : { id, auditStatus: Number(auditStatus) };
}
