/*
 * Lists the pending approvals in one tab per category, under a card of totals, and agrees to
 * several of them at once. The totals are loaded apart from the rows; their answer also adds
 * categories to the tabs. A tab's rows come back together with their category, which the notice
 * above the list is chosen by. For a batch, the list first asks with askAbout and then sends with
 * agreeTogether; both cut the ticked items at the same limit, so the question speaks of what is
 * really sent.
 */
import { Settings } from 'lucide-react';
import { Card } from '@/components/Card';
import { EmptyView, RetryRow } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import { ListScreen, type ListTab } from '@/components/list/ListScreen';
import { ask, tell } from '@/components/overlay/dialogs';
import { useLoad } from '@/components/useLoad';
import { Yuan, yuan } from '@/components/Yuan';
import { push } from '@/navigation/NavigationService';
import { cents } from '@/utils/money';
import { ToastUtils } from '@/utils/toast';
import { ApprovalApi, type WorkbenchSummary } from '../api';
import { type ApprovalItem, mapWorkbenchItem } from '../parts/item';
import { ApprovalCard } from './ApprovalCard';
import {
  blockedInBatch,
  createBatchAgreeRequest,
  failedInBatch,
  getBatchAgreeResultMessage,
  getCompletedBatchApprovalIds,
  MAX_BATCH_AGREE_ITEMS,
} from './batch';
import { ALL, categoriesOf, categoryLabel, categoryNotices } from './categories';
import { useDisplayButtons, useWide, WorkbenchText } from './display';

/** Beside the rows, whose approvals they are. */
interface Told {
  /**
   * Returned with the rows, so that the notice fits the rows on show.
   */
  category: string;
}

async function loadPending(category: string, keyword: string, page: number, size: number) {
  // The tab for everything and an empty search leave their keys out of the query, so neither
  // narrows the result.
  const query = { ...(category !== ALL && { category }), ...(keyword && { keyword }) };
  const { rows, total } = await ApprovalApi.GetApprovalPendingList(query, page, size);
  return { rows: rows.map(mapWorkbenchItem), total, category };
}

/**
 * Added up in cents, as fractions of a yuan would gather rounding errors: 0.1 and 0.2 become 10 +
 * 20 = 30, which gives 0.3.
 */
const sumOf = (items: ApprovalItem[]) => items.reduce((sum, { amount }) => sum + cents(amount), 0) / 100;

const askAbout = (items: ApprovalItem[]) => {
  // With 120 ticked, the question names 100, gives the sum of those 100 and says that the others
  // stay ticked.
  const sent = items.slice(0, MAX_BATCH_AGREE_ITEMS);
  const sum = sumOf(sent);
  // A sum of zero is left out, as for approvals that are not about money.
  const fact = [
    sum !== 0 && `共 ${yuan(sum)}`,
    sent.length < items.length && `一次最多 ${MAX_BATCH_AGREE_ITEMS} 项，其余的留着勾选`,
  ].filter(Boolean);
  return ask(`同意这 ${sent.length} 项？`, { fact: fact.join('\n'), yes: '同意' });
};

/** Agrees to all ticked ones. Those that failed stay ticked, and so do those beyond what one request takes. */
async function agreeTogether(items: ApprovalItem[]) {
  const sent = items.slice(0, MAX_BATCH_AGREE_ITEMS);
  const answer = await ApprovalApi.BatchAgreeApprovals(createBatchAgreeRequest(sent));
  // Measured against what was sent, not against everything ticked: an answer without entries that
  // reports no failure counts the whole given list as done, which would wrongly include items
  // beyond the limit.
  const done = getCompletedBatchApprovalIds(answer, sent);
  const failed = failedInBatch(answer, sent);
  const words = getBatchAgreeResultMessage(answer);
  // Failures need reading, so they get a dialog with names and reasons; it isn't awaited, so the
  // ticks are settled while it is still open.
  if (failed.length) void tell(words, { fact: <Failures failed={failed} /> });
  else ToastUtils.info(words);
  // Filters the full list: of 120 ticked, with 100 sent and 98 done, 22 stay ticked.
  return items.filter(({ id }) => !done.includes(id));
}

const Failures = ({ failed }: { failed: ReturnType<typeof failedInBatch> }) => (
  <ul className="mt-2 flex flex-col gap-2">
    {failed.map(({ name, reason }, place) => (
      <li key={place}>
        <span className="block font-semibold text-ink">{name}</span>
        {reason || '没有成功，请打开后审批'}
      </li>
    ))}
  </ul>
);

/** Everything that waits for one's decision, whichever system it comes from. */
export default function ApprovalWorkbenchHomeRoute() {
  const summary = useLoad(() => ApprovalApi.GetApprovalWorkbenchSummary());
  const displayButtons = useDisplayButtons();
  const isWide = useWide();
  // Works before the totals arrive or when they fail, because the fixed categories are there
  // without them.
  const tabs = categoriesOf(summary.data).map(
    (category): ListTab<ApprovalItem, object, Told> => ({
      key: category,
      label: categoryLabel(category),
      load: ({ search }, page, size) => loadPending(category, search, page, size),
    }),
  );
  return (
    <WorkbenchText>
      <ListScreen<ApprovalItem, object, Told>
        tabs={tabs}
        nextTab={isWide ? '切换到下一个审批分类' : undefined}
        rowKey={({ id }) => id}
        reads={({ raw: _, ...item }) => item}
        row={(item) => <ApprovalCard item={item} />}
        search={{ placeholder: '按申请人/审批单号/客户名称', typing: true }}
        batch={{
          blocked: blockedInBatch,
          actions: [{ text: (count) => `批量同意 ${count} 项`, asks: askAbout, send: agreeTogether }],
        }}
        head={{
          buttons: [...displayButtons, { label: '审批设置', icon: Settings, onPress: () => push('ApprovalSettings') }],
        }}
        top={(answer) => (
          <>
            <SummaryHero {...summary} />
            {answer?.rows.length === 0 && categoryNotices[answer.category] && (
              <p className="type-13 flex-none px-1 text-soft">{categoryNotices[answer.category]}</p>
            )}
          </>
        )}
        empty={<EmptyView title="都处理完了" text="新的审批会出现在这里，并给您发消息。" />}
      />
    </WorkbenchText>
  );
}

/** How much waits, and the ways to what looks wrong and to what is done. */
const SummaryHero = ({
  data,
  failed,
  reload,
}: Pick<ReturnType<typeof useLoad<WorkbenchSummary | null>>, 'data' | 'failed' | 'reload'>) => {
  // Only when there is nothing to show; figures from an earlier load stay in place if a later one
  // fails.
  if (failed && !data) return <RetryRow error={failed} text="统计没有加载出来，点此重试" onRetry={reload} />;
  const { pendingAmount = 0, pendingCount = 0, riskCount = 0, handledCount = 0 } = data ?? {};
  // Undefined means still loading and gives a dash, while an answer of null falls back to the
  // zeros above and shows 0.
  const shown = (count: number) => (data === undefined ? '–' : count);
  return (
    <Card>
      {/* Its place is kept while it loads, so that the first approval doesn't move away from a thumb. */}
      {(data === undefined || pendingAmount !== 0) && (
        <p className="mb-3">
          <span className="type-13 block text-soft">待审批金额</span>
          {data === undefined ? <span className="type-28">–</span> : <Yuan value={pendingAmount} className="type-28" />}
        </p>
      )}
      <Figures>
        <Figure label="待审批" value={shown(pendingCount)} />
        <Figure
          label="异常审批"
          value={shown(riskCount)}
          look={riskCount ? 'type-22 text-alert' : undefined}
          onPress={() => push('ApprovalRisks')}
        />
        <Figure label="已处理" value={shown(handledCount)} onPress={() => push('ApprovalHistory')} />
      </Figures>
    </Card>
  );
};
