import type { Tone } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';

/** A labour contract in the employee's list. */
export interface Contract {
  id: string;
  instanceName?: string;
  instanceCode?: string;
  contractStatus: string;
  effectiveDate?: string;
  expiryDate?: string;
}

/** The same with its text. */
export interface ContractText extends Contract {
  /** HTML. */
  contractContent?: string;
  /** The address of the signature under it, or the picture itself as base64. */
  signatureImage?: string;
}

/** The only state in which the employee signs. */
export const SIGNING = 'SIGNING';

const states: Record<string, [tone: Tone, label: string]> = {
  DRAFT: ['withdrawn', '草稿'],
  PENDING_LEGAL_REVIEW: ['waiting', '待法务审核'],
  [SIGNING]: ['waiting', '签署中'],
  PENDING_MANAGEMENT_REVIEW: ['waiting', '待管理审核'],
  EFFECTIVE: ['done', '已生效'],
  TERMINATED: ['refused', '已解除'],
  EXPIRED: ['refused', '已失效'],
  OBSOLETED: ['withdrawn', '已作废'],
  ARCHIVED: ['withdrawn', '已归档'],
};
export const stateOf = ({ contractStatus }: Contract): [tone: Tone, label: string] =>
  states[contractStatus] ?? ['withdrawn', '未知'];

export function validityOf({ effectiveDate: from, expiryDate: to }: Contract) {
  if (from && to) return `有效期：${DateUtils.daysWords(from, to)}`;
  const days = [from, to].map((day) => (day ? DateUtils.dayWords(day) : '长期'));
  return `有效期：${[...new Set(days)].join(' – ')}`;
}
