/*
 * Shows what customers owe in one currency, as a paged list of cards under the total from the
 * finance report. The currency comes from the screen's params and drives both loads, and each list
 * answer also feeds the counts above and the footer below. The list holds just the pages scrolled
 * to, so the collecting key doesn't rely on it: it reads all pages again, checks that none fell
 * short, and passes the ids of the overdue contracts to RemindKey, which sends them.
 */
import { useState } from 'react';
import { refusal } from '@/api/ApiException';
import { everyRow } from '@/api/findRow';
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { BarSum } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useScreen } from '@/navigation/useScreen';
import { grouped } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import { money } from '../../parts/amounts';
import type { CustomerContracts } from '../../parts/api';
import { Overview } from '../../parts/FigureCard';
import { type CurrencyId, FinanceApi, symbols } from './api';
import { CustomerCard } from './CustomerCard';
import { overdueIds } from './owed';
import { RemindKey } from './RemindKey';

/**
 * Serves both as the row's key and as the mark of the open card, so the two must be built alike.
 * The currency's name steps in when there is no id: id 1 gives "name-1", no id and "USD" gives
 * "name-USD".
 */
const keyOf = ({ customerName = '', currencyId, currencyName = '' }: CustomerContracts) =>
  `${customerName}-${currencyId ?? currencyName}`;

/** All customers, also those to whom nobody has scrolled. A page that is missing would leave some out unnoticed. */
async function allOf(currencyId: CurrencyId) {
  // The count to reach, taken from the answers themselves; an answer without a total keeps the
  // number from the one before.
  let expected = 0;
  const customers = await everyRow(async (page, size) => {
    const answer = await FinanceApi.GetCustomerCurrencySummary({ currencyId }, page, size);
    expected = answer.total ?? expected;
    return answer;
  });
  // Only a shortfall stops the press: 11 customers gathered where the answers tell of 12 are
  // refused, while a surplus passes.
  if (customers.length >= expected) return customers;
  const incomplete = refusal('客户应收数据未加载完整，请重试');
  ToastUtils.fail(incomplete.message);
  // The throw rejects collect inside RemindKey before it gets to send, so no part of the contracts
  // is written about.
  throw incomplete;
}

/** What all customers owe in one currency, and one press that has all overdue money collected. */
export default function FinanceDesignDetailPage() {
  const { params } = useScreen<'FinanceDesignDetailPage'>();
  // Whatever isn't exactly 2, also a missing value, counts as currency 1.
  const currencyId: CurrencyId = params.currencyId === 2 ? 2 : 1;
  // One key for the whole list, so opening a card closes the one open before.
  const [opened, setOpened] = useState<string>();
  const report = useLoad(() => FinanceApi.GetFinanceReport({ currencyId }, quiet), {
    deps: [currencyId],
  });
  return (
    <ListScreen<CustomerContracts, object, Awaited<ReturnType<typeof FinanceApi.GetCustomerCurrencySummary>>>
      size={10}
      deps={[currencyId]}
      load={(_, page, size) => FinanceApi.GetCustomerCurrencySummary({ currencyId }, page, size, quiet)}
      rowKey={keyOf}
      top={(answer) => (
        <>
          <Overview
            title="应收款概况"
            note="按客户和币种汇总"
            extra={<span className="type-13 text-soft">实时数据</span>}
            main={['应收总额', money(report.data?.nowReceivableTotal, symbols[currencyId])]}
            figures={[
              ['客户数', answer ? `${grouped(answer.customerCount)}家` : '--'],
              ['合同数', answer ? `${grouped(answer.totalContractCount)}笔` : '--'],
              [
                '逾期数',
                answer ? `${grouped(answer.overdueContractCount)}笔` : '--',
                answer?.overdueContractCount ? 'text-alert type-22' : undefined,
              ],
            ]}
          />
          <h2 className="type-15 px-1 pt-2 font-semibold">客户应收</h2>
        </>
      )}
      row={(customer) => (
        <CustomerCard
          customer={customer}
          expanded={opened === keyOf(customer)}
          onToggle={(open) => setOpened(open ? keyOf(customer) : undefined)}
        />
      )}
      empty={<EmptyView title="暂无应收款数据" />}
      footer={(answer) =>
        answer && (
          <>
            <BarSum value={answer.overdueContractCount} unit="笔" note="逾期合同" />
            <RemindKey
              text="一键催收"
              running="催收中..."
              none="暂无可催收的逾期合同"
              done="催收已发起"
              collect={async () => overdueIds(await allOf(currencyId))}
            />
          </>
        )
      }
    />
  );
}
