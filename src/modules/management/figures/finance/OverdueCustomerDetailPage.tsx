/*
 * Loads all overdue contracts at once, groups them by customer and shows them under a heading with
 * sum and counts. Sum, groups and the reminder key in the footer derive from the same array, so
 * they agree with each other. Without contracts the footer goes away and Missing takes the page,
 * for a load that is running or has failed as well as for an empty answer.
 */
import { EmptyView } from '@/components/EmptyView';
import { PagedList, wholeList } from '@/components/list/PagedList';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { grouped, totalOf } from '@/utils/money';
import { money, useAmounts } from '../../parts/amounts';
import { Overview } from '../../parts/FigureCard';
import { FinanceApi } from './api';
import { ContractCard } from './ContractCard';
import { groupContracts } from './owed';
import { RemindOverdue } from './RemindKey';

/** Everything that is overdue, customer by customer. */
export default function OverdueCustomerDetailPage() {
  const { cover, eye } = useAmounts();
  // The whole result is kept, not just its data, because Missing needs it to tell why there is
  // nothing to show.
  const loaded = useLoad(() => FinanceApi.GetOverdueByCustomer({}));
  const { data: contracts = [] } = loaded;
  // Each name makes one group, which is why the name can be the row key below. Contracts without a
  // customer share one group and so add one to the customer count.
  const customers = groupContracts(contracts);
  // Adds what is uncollected contract by contract, not the contracts' full amounts.
  const sum = totalOf(contracts.map(({ uncollectedAmount }) => uncollectedAmount));
  return (
    <Page footer={contracts.length > 0 && <RemindOverdue contracts={contracts} />}>
      {contracts.length ? (
        <>
          <Overview
            title="逾期概况"
            note="人民币合同"
            extra={eye}
            main={['逾期金额', cover(money(sum)), 'text-alert']}
            figures={[
              ['客户数', `${grouped(customers.length)}家`],
              ['合同数', `${grouped(contracts.length)}笔`],
            ]}
          />
          <PagedList
            list={wholeList(customers)}
            rowKey={({ name }) => name}
            row={({ name, items }) => (
              <section className="flex flex-col gap-2">
                <h2 className="type-15 px-1 pt-2 font-semibold">
                  {name} <span className="type-13 font-normal text-soft">{items.length}笔</span>
                </h2>
                {items.map((contract, place) => (
                  <ContractCard
                    key={contract.id ?? place}
                    // What stands here is overdue: 0 days are none that were told.
                    contract={{ ...contract, overdueDays: Number(contract.overdueDays) || undefined }}
                    late
                    cover={cover}
                  />
                ))}
              </section>
            )}
          />
        </>
      ) : (
        <Missing of={loaded} place="page" empty={<EmptyView title="没有逾期的合同" />} />
      )}
    </Page>
  );
}
