/*
 * Shows the company's fixed assets in one tab for each nature, under a card with their total
 * number and value. Figures and lists are loaded apart from each other: the card waits for the
 * statistics, while each tab asks for its own pages.
 */
import { Card } from '@/components/Card';
import { Figure, Figures } from '@/components/Figure';
import { ListScreen } from '@/components/list/ListScreen';
import { Missing } from '@/components/Missing';
import { RecordCard } from '@/components/RecordCard';
import { useLoad } from '@/components/useLoad';
import { BossKanbanService, type FixedAsset } from '../api';
import { formatDate, formatPrice, formatTotalCount } from './values';

/** The natures by which the back end tells fixed assets apart. */
const natures = [
  ['MACHINE', '机器设备'],
  ['VEHICLE', '运输工具'],
  ['OFFICE', '办公设备'],
  ['BUILDING', '房屋建筑'],
] as const;

/** What the company owns to use: how much, what it is worth, and each single thing. */
export default function FixedAssetPage() {
  // Taken once for the whole screen, as the figures do not depend on the chosen tab.
  const overview = useLoad(() => BossKanbanService.GetFixedAssetStatistics());
  return (
    <ListScreen<FixedAsset>
      tabs={natures.map(([type, label]) => ({
        key: type,
        label,
        // All tabs share the row given below, so a tab differs only in the type that it asks for.
        // An asset without a name, even an empty one, is titled by its category.
        load: (_, page, size) => BossKanbanService.GetAssetListByNature({ type }, page, size),
      }))}
      rowKey={({ assetId, assetCode }) => assetId ?? assetCode ?? ''}
      top={
        <Card>
          {overview.data ? (
            <Figures>
              <Figure label="固定资产总数" value={formatTotalCount(overview.data.totalCount)} />
              <Figure label="固定资产总价值" value={formatPrice(overview.data.totalValue)} />
            </Figures>
          ) : (
            <Missing of={overview} place="card" />
          )}
        </Card>
      }
      row={({ assetName, assetCategoryName, assetCode, originValue, buyDate }) => (
        <RecordCard
          title={assetName || assetCategoryName || '-'}
          text={`账面价值 ${formatPrice(originValue)}`}
          who={assetCode}
          when={`购入时间 ${formatDate(buyDate)}`}
        />
      )}
    />
  );
}
