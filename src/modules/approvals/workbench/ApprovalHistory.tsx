/*
 * Lists handled approvals in tabs by category, with counts above them. One summary request feeds
 * both the tabs and the counts, while each tab loads its own pages of rows and maps them to the
 * items that the cards take.
 */
import { Card } from '@/components/Card';
import { EmptyView, RetryRow } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { useLoad } from '@/components/useLoad';
import { ApprovalApi } from '../api';
import { type ApprovalItem, mapWorkbenchItem } from '../parts/item';
import { ApprovalCard } from './ApprovalCard';
import { ALL, categoriesOf, categoryLabel } from './categories';
import { WorkbenchText } from './display';

/** What one has decided in the workbench. */
export default function ApprovalHistory() {
  // `data` is empty until the summary comes, and `categoriesOf` has to cope with that. A failure
  // shows a retry row in place of the counts.
  const { data, failed, reload } = useLoad(() => ApprovalApi.GetApprovalWorkbenchSummary());
  const tabs = categoriesOf(data).map(
    (category): ListTab<ApprovalItem> => ({
      key: category,
      label: categoryLabel(category),
      async load(_, page, size) {
        // `ALL` is not sent as a category; the empty query leaves the list unfiltered.
        const query = category === ALL ? {} : { category };
        const { rows, total } = await ApprovalApi.GetApprovalHandledList(query, page, size);
        // Mapping keeps every row, so the server's `total` still fits the paging.
        return { rows: rows.map(mapWorkbenchItem), total };
      },
    }),
  );
  return (
    <WorkbenchText>
      <ListScreen<ApprovalItem>
        tabs={tabs}
        rowKey={({ id }) => id}
        row={(item) => (
          <ApprovalCard item={item} status={item.status} riskNote="已复核">
            {!item.status && <span className="type-13 text-good">审批已结束，业务结果已归档</span>}
          </ApprovalCard>
        )}
        top={
          data ? (
            <Card>
              <Figures>
                <Figure label="已同意" value={data.approvedCount ?? 0} />
                <Figure label="已处理" value={data.handledCount ?? 0} />
              </Figures>
            </Card>
          ) : (
            failed && <RetryRow error={failed} text="统计没有加载出来，点此重试" onRetry={reload} />
          )
        }
        empty={<EmptyView title="还没有处理过审批" />}
      />
    </WorkbenchText>
  );
}
