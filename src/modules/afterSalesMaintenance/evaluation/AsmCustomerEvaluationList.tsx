/*
 * Lists finished requests in two tabs, one for those awaiting a rating and one for those rated.
 * Each tab gets its loader and its row from a small factory, called with a flag. Pressing a row
 * hands the request's main fields to the rating form or to the read-only view.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { DrawRow } from '@/components/list/tab';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import type { RepairRequest } from '../records';
import { RequestCard } from '../requests/RequestCard';

/**
 * Returns a tab's loader; its first argument goes unused, because the query depends on the flag
 * alone.
 */
const load = (isAppraised: boolean) => (_: unknown, page: number, size: number) =>
  AsmApi.getMyApply({ isAppraised, displaystatus: 4 }, page, size);

/** In the first tab a request may be rated; elsewhere, and once it is rated, the rating can only be read. */
const row =
  (mayRate: boolean): DrawRow<RepairRequest> =>
  (request) => {
    const { id, billDate, productName, productBarCode, memo, isAppraised } = request;
    // The next screen draws its summary from these fields without loading the request again, and
    // uses the id for its own calls.
    const preData = { id, billDate, productName, productBarCode, memo };
    // Only an explicit false opens the form; a request without the flag is treated as rated.
    const screen = mayRate && isAppraised === false ? 'AsmCustomerEvaluationAdd' : 'AsmCustomerEvaluationDetail';
    return (
      <RequestCard
        request={request}
        action={isAppraised === false ? '评价' : '查看'}
        onPress={() => void push(screen, { preData })}
      />
    );
  };

/** Finished repairs, to be rated by whoever reported them. */
export default function AsmCustomerEvaluationList() {
  return (
    <ListScreen<RepairRequest>
      tabs={[
        { key: 'open', label: '待评价', badge: 'total', load: load(false), row: row(true) },
        { key: 'done', label: '已评价', count: 'total', load: load(true), row: row(false) },
      ]}
      firstTab={useScreen<'AsmCustomerEvaluationList'>().params.tab}
      rowKey={({ id }) => id}
      empty={<EmptyView title="没有要看的评价" text="服务完成后，可以在这里评价" />}
    />
  );
}
