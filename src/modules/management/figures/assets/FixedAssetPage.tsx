/*
 * Shows the totals of the fixed assets above a list that is split into tabs by nature. The totals
 * and the lists come from separate requests, so the top card can be waiting or failed while the
 * rows are there. A row is known by its assetId, or by its assetCode where it has none, and is
 * titled by its category when it has no name.
 */
import { Card } from '@/components/Card';
import { ListScreen } from '@/components/list/ListScreen';
import { Missing } from '@/components/Missing';
import { useLoad } from '@/components/useLoad';
import { FigureCard, Overview } from '../../parts/FigureCard';
import { AssetApi, type FixedAsset } from './api';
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
  // Until there is data, the top card keeps its title and shows the state of this load in place of
  // the figures.
  const overview = useLoad(() => AssetApi.GetFixedAssetStatistics());
  return (
    <ListScreen<FixedAsset>
      tabs={natures.map(([type, label]) => ({
        key: type,
        label,
        empty: `没有${label}`,
        // The nature's code goes out as the type, while its Chinese label stays on the screen.
        load: (_, page, size) => AssetApi.GetAssetListByNature({ type }, page, size),
      }))}
      rowKey={({ assetId, assetCode }) => assetId ?? assetCode ?? ''}
      top={
        overview.data ? (
          <Overview
            title="固定资产概况"
            main={['固定资产总价值', formatPrice(overview.data.totalValue)]}
            figures={[['固定资产总数', formatTotalCount(overview.data.totalCount)]]}
          />
        ) : (
          <Card title="固定资产概况">
            <Missing of={overview} place="card" />
          </Card>
        )
      }
      row={({ assetName, assetCategoryName, assetCode, originValue, buyDate }) => (
        <FigureCard
          title={assetName || assetCategoryName || '-'}
          note={assetCode}
          figures={[
            ['账面价值', formatPrice(originValue), 'font-semibold'],
            ['购入时间', formatDate(buyDate)],
          ]}
        />
      )}
    />
  );
}
