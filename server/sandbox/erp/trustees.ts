import dayjs from 'dayjs';
import type { Delegation, Flow } from '../../../src/modules/erp/delegation/api';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';

/** Approvals that somebody has handed to a colleague for a while. */
interface DelegationRecord extends Delegation {
  id: string;
  userId: string;
  isDisable?: boolean;
}
export const delegations = collection<DelegationRecord>('erpAuditProxy', () => []);

/** The two steps of a document can be handed over one by one. */
export const flows = {
  leader: { id: '1', code: 'ExpenseLeader', displayName: '部门报销审批' },
  review: { id: '2', code: 'ExpenseReview', displayName: '报销复核' },
} satisfies Record<string, Flow>;

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');
export const states = ['生效中', '未开始', '已结束', '已作废'];
export function stateOf({ isDisable, startTime, endTime }: DelegationRecord) {
  if (isDisable) return 3;
  if (endTime < now()) return 2;
  return startTime > now() ? 1 : 0;
}

/** Who decides in somebody's place at the moment. */
export const trusteesOf = (company: Company, userId: string, { id }: Flow): Person[] =>
  delegations(company)
    .all.filter(
      (one) => one.userId === userId && stateOf(one) === 0 && one.flowSettings.some(({ flowId }) => flowId === id),
    )
    .flatMap(({ proxyUserId }) => company.person(proxyUserId) ?? []);

/** As long as a delegation runs, its trustee holds what approvers hold. */
export const trusteePermissions = (company: Company, me: Person) =>
  delegations(company).all.some((one) => one.proxyUserId === me.userGuid && stateOf(one) === 0)
    ? [{ name: 'ErpReimbursementAuditList' }]
    : [];
