/*
 * Lists the contracts of one customer, named by the ranking that was pressed. The ranking's type
 * decides everything that differs: the title, the request, the figures on the cards and whether
 * there is a footer to remind of what is overdue.
 */
import { EmptyView } from '@/components/EmptyView';
import { Missing } from '@/components/Missing';
import { Page } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { FinanceApi } from './api';
import { ContractCard } from './ContractCard';
import { RemindOverdue } from './RemindKey';

/** What lies behind a customer's place in a ranking: all their contracts, or the overdue ones. */
export default function CustomerRankingDetailPage() {
  const { customerName = '', rankingType } = useScreen<'CustomerRankingDetailPage'>().params;
  // Any type but 'payback' is treated as the contribution ranking.
  const late = rankingType === 'payback';
  useHeader({ title: late ? '客户待回款排行' : '贡献排行' });
  const load = late ? FinanceApi.GetOverdueByCustomer : FinanceApi.GetAllOverdueByCustomer;
  // The request itself depends on late, so late has to be among the deps beside the name.
  const loaded = useLoad(() => load({ customerName }), {
    deps: [customerName, late],
  });
  // Without data the list is empty, so waiting and failure end up in Missing just as an empty
  // answer does, and the footer stays away.
  const { data: contracts = [] } = loaded;
  return (
    <Page footer={late && contracts.length > 0 && <RemindOverdue contracts={contracts} />}>
      {contracts.length ? (
        contracts.map((contract, place) => (
          <ContractCard
            key={contract.id ?? place}
            contract={contract}
            title={contract.projectName || contract.customerName || customerName}
            late={late}
            symbol=""
          />
        ))
      ) : (
        <Missing
          of={loaded}
          place="page"
          empty={<EmptyView title="暂无排行明细" text={late ? '这家客户没有逾期的合同' : undefined} />}
        />
      )}
    </Page>
  );
}
