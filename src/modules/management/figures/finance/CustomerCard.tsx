/*
 * Folds a customer's contracts away under a line with the sum owed and the number of overdue ones.
 * The sum comes from owedBy, and each contract inside shows its own amount in the customer's
 * currency. Every amount goes through cover, so the caller decides in one place whether they can
 * be read; a new amount here has to be wrapped as well.
 */
import type { ReactNode } from 'react';
import { Fold } from '@/components/Fold';
import { Status } from '@/components/Status';
import { contractMoney } from '../../parts/amounts';
import type { CustomerContracts } from '../../parts/api';
import { owedBy, UNKNOWN } from './owed';

interface CustomerCardProps {
  customer: CustomerContracts;
  /** Hides the amounts while they are hidden. */
  cover?: (amount: ReactNode) => ReactNode;
  /**
   * Handed straight to the Fold together with onToggle; the card keeps no state of its own about
   * being open.
   */
  expanded?: boolean;
  onToggle?: (expanded: boolean) => void;
  /**
   * Besides being passed to the Fold, this decides what an untold sum becomes: undefined within a
   * card, 0 elsewhere.
   */
  inCard?: boolean;
}

/** What a customer owes in one currency, and with which contracts. */
export const CustomerCard = ({ customer, cover = (amount) => amount, ...fold }: CustomerCardProps) => {
  const { customerName, currencyName, totalContractCount, overdueContractCount, contracts = [] } = customer;
  // The count may be missing or not a number, and is then taken as 0, which reads '正常'. The
  // contracts' own marks come from isOverdue and not from this count.
  const late = Number(overdueContractCount) || 0;
  // Among the overdue, a sum that nobody has told isn't 0.
  const owed = owedBy(customer) ?? (fold.inCard ? undefined : 0);
  // The customer's own leader goes first, then the first one named by any contract; empty names
  // are passed over. With neither, the note shows '-'.
  const leader = customer.projectLeader || contracts.find(({ projectLeader }) => projectLeader)?.projectLeader;
  return (
    <Fold
      inCard={fold.inCard}
      open={fold.expanded}
      onToggle={fold.onToggle}
      title={customerName || UNKNOWN}
      note={`${totalContractCount ?? 0}笔合同 · ${currencyName || '币种未知'} · 项目负责人 ${leader || '-'}`}
      figure={
        <span className="flex flex-col items-end leading-tight">
          {cover(contractMoney(owed, currencyName))}
          <span className={`type-13 font-normal ${late ? 'text-alert' : 'text-soft'}`}>
            {late ? `${late}笔逾期` : '正常'}
          </span>
        </span>
      }
    >
      {contracts.length > 0 && (
        <ul className="divide-y divide-line">
          {contracts.map((contract, place) => (
            <li key={contract.contractId ?? place} className="py-3">
              <p className="flex flex-wrap items-center gap-x-2">
                <span className="type-15 min-w-0 flex-1 basis-[8em] font-semibold wrap-anywhere">
                  {contract.contractName || '未命名合同'}
                </span>
                <Status tone={contract.isOverdue ? 'refused' : 'running'}>
                  {contract.isOverdue ? '逾期' : '正常'}
                </Status>
              </p>
              <p className="type-13 mt-1 flex flex-wrap items-baseline gap-x-2 text-soft">
                <span className="min-w-0 flex-1 basis-[12em]">
                  {`签订日期：${contract.contractSignDate || '-'}`}
                  <br />
                  {`项目负责人 ${contract.projectLeader || '-'} · 商务负责人 ${contract.businessLeader || '-'}`}
                </span>
                <b className="type-15 font-semibold text-ink">
                  {cover(contractMoney(contract.contractAmount, currencyName))}
                </b>
              </p>
            </li>
          ))}
        </ul>
      )}
    </Fold>
  );
};
