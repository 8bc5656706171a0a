/*
 * Lists one's own loans under three tabs, by how far each loan has come. Each tab loads pages of
 * its own category with the search text as keyword, and fills in the status its rows may lack.
 * Pressing a row opens the loan, and the button at the foot starts a new one.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { RecordCard } from '@/components/RecordCard';
import { yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { DateUtils } from '@/utils/DateUtils';
import { inPage } from '../api';
import type { Loan } from '../records';
import { LoanApi } from './api';
import { borrowStatus } from './borrowStatus';

/** Where a row doesn't say how far its loan has come, the tab does. */
const tab = (key: string, label: string, category: number, known: Pick<Loan, 'documentStatus' | 'repayStatus'>) => ({
  key,
  label,
  // The tab's status is spread first, so whatever the row says itself wins over it. A row of the
  // second tab without documentStatus gets 1, and borrowStatus then words it as 待还款.
  load: async ({ search }: { search: string }, page: number, size: number) =>
    inPage(await LoanApi.getMyBorrowPageList({ category, keyword: search }, page, size), (loan) => ({
      ...known,
      ...loan,
    })),
});
/**
 * The statuses are chosen so that borrowStatus arrives at each tab's own label; change one only
 * together with the other.
 */
const tabs = [
  tab('unpaid', '待打款', 1, { documentStatus: 0 }),
  tab('owed', '待还款', 2, { documentStatus: 1 }),
  tab('done', '已完成', 3, { documentStatus: 1, repayStatus: 2 }),
];

/** What one has borrowed from the company. */
export const CostBorrowList = ({ search }: Pick<ListScreenProps<Loan>, 'search'>) => (
  <ListScreen<Loan>
    tabs={tabs}
    rowKey={({ id }) => id}
    row={(loan) => (
      <RecordCard
        title={loan.borrowReason || '借款单'}
        amount={loan.borrowAmount ?? 0}
        text={`待还余额 ${yuan(loan.remainRepayAmount ?? 0)}`}
        who={loan.borrowNo}
        when={loan.creationTime && DateUtils.dayWords(loan.creationTime)}
        status={borrowStatus(loan)}
        onPress={() => push('CostBorrowDetail', { borrowId: loan.id })}
      />
    )}
    head={{ title: '我的单据' }}
    search={{ ...search, placeholder: '借款单号 / 借款事由' }}
    empty={<EmptyView title="暂无借款单" text="可以调整筛选条件或新建借款单" />}
    footer={<NorBtn text="新建借款单" opens={() => push('CostBorrowEditor')} />}
  />
);
