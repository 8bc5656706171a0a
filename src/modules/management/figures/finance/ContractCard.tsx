import type { ReactNode } from 'react';
import { money } from '../../parts/amounts';
import { FigureCard, type Labelled } from '../../parts/FigureCard';
import type { OverdueContract } from './api';
import { formatOverdueDays } from './owed';

interface ContractCardProps {
  contract: OverdueContract;
  title?: string;
  /** What of it is late, in place of what it is worth. */
  late?: boolean;
  /** Before the amounts; the rankings' own contracts may be in any currency. */
  symbol?: string;
  cover?: (amount: ReactNode) => ReactNode;
}

/** A customer's contract: what it is worth or what of it is late, and who looks after it. */
export const ContractCard = ({ contract, title, late, symbol, cover = (amount) => amount }: ContractCardProps) => {
  const { contractName, contractNumber, contractAmount, uncollectedAmount } = contract;
  const shown = (value: unknown) => cover(money(value, symbol));
  const sums: Labelled[] = late
    ? [
        ['待回款', shown(contract.pendingAmount ?? uncollectedAmount), 'font-semibold'],
        ['逾期金额', shown(contract.overdueAmount ?? uncollectedAmount), 'font-semibold text-alert'],
        ['逾期天数', formatOverdueDays(contract.overdueDays), 'font-semibold text-alert'],
      ]
    : [];
  return (
    <FigureCard
      title={title || contractName || '未命名合同'}
      note={
        <>
          {title && `合同名称：${contractName || '-'}`}
          {title && <br />}
          {`合同编号：${contractNumber || '-'}`}
        </>
      }
      figures={[
        ...sums,
        ['合同金额', shown(contractAmount), late ? '' : 'font-semibold'],
        ['销售负责人', contract.businessLeader || contract.salesLeader || '-'],
        ['项目负责人', contract.projectLeader || '-'],
      ]}
    />
  );
};
