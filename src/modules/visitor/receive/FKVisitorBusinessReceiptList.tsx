/*
 * Lists visits by whether their receipt is written, and leads from a row to writing or to reading
 * it. Each entry of `tabs` becomes a tab with its own paged request. The button goes by
 * `isBusiness`: only an explicit false offers writing, so a row without the field opens the
 * receipt.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import type { BusinessRow } from '../api';
import { VisitCard } from '../parts/VisitCard';
import { ReceptionApi } from './api';

/**
 * The label is the tab's key too, so changing one breaks callers that open a tab by name, as with
 * `tab: '已提交'`.
 */
const tabs: [label: string, status: number][] = [
  ['待填写', 1],
  ['已提交', 2],
  ['全部', 0],
];

/** The visits that were received, with what came of them or the way to write that. */
export default function FKVisitorBusinessReceiptList() {
  return (
    <ListScreen<BusinessRow>
      tabs={tabs.map(([label, status]) => ({
        key: label,
        label,
        // The first argument is left unused, as this request filters by status alone.
        load: (_, page, size) => ReceptionApi.GetVisitorRecordBusinessList({ status }, page, size),
      }))}
      firstTab={useScreen<'FKVisitorBusinessReceiptList'>().params.tab}
      empty={<EmptyView title="没有商务回执" text="接待结束后，在这里填写回执" />}
      rowKey={({ visitorRecordGuid }) => visitorRecordGuid}
      row={(item) => (
        <VisitCard party={item} text={item.companyName} time={item.createTime}>
          {item.isBusiness === false ? (
            <NorBtn text="填写回执" look="plain" opens={() => push('FKAddInfoBusinessReceipt', { item })} />
          ) : (
            <NorBtn text="查看回执" look="plain" opens={() => push('FKBusinessReceiptInfoDetail', { item })} />
          )}
        </VisitCard>
      )}
    />
  );
}
