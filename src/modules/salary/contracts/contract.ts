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

export const validityOf = ({ effectiveDate, expiryDate }: Contract) =>
  `有效期：${effectiveDate && expiryDate ? DateUtils.daysWords(effectiveDate, expiryDate) : '长期'}`;
