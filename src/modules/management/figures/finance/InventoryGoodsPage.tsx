/*
 * Lists stock in two tabs, everything and slow-moving goods, under a heading with the total value
 * and the number of slow-moving kinds. Each tab brings its own load, so changing the tab changes
 * the kind that is asked for, and the heading reads its figures from the list's answer instead of
 * a separate request. Heading and rows share one cover for amounts.
 */
import { quiet } from '@/api/Request';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { money, useAmounts } from '../../parts/amounts';
import { FigureCard, Overview } from '../../parts/FigureCard';
import { displayValue, holds } from '../../parts/values';
import { FinanceApi, type Goods, type GoodsKind } from './api';

/**
 * The heading's total and the rows' values go through the same options, so they read alike.
 */
const formatAmount = (value: unknown) => money(value, '¥', { least: 2 });
const tab = (key: GoodsKind, label: string) => ({
  key,
  label,
  // The tab's key doubles as the kind in the query, so it has to be a GoodsKind.
  load: (_: object, page: number, size: number) => FinanceApi.GetInventoryGoods({ kind: key }, page, size, quiet),
});

/** What lies in the company's warehouses, and for how long already. */
export default function InventoryGoodsPage() {
  // A row's value has to pass through cover just as the total does, or it would stay readable
  // while the total is hidden.
  const { cover, eye } = useAmounts({ hidden: true });
  return (
    <ListScreen<Goods, object, { inventoryAmount?: number; slowMovingCount?: number }>
      size={10}
      tabs={[tab('ALL', '全部'), tab('SLOW', '呆滞')]}
      rowKey={({ id }) => id}
      top={(answer) => (
        <Overview
          title="库存商品概况"
          extra={eye}
          main={['库存价值', cover(formatAmount(answer?.inventoryAmount))]}
          figures={[['呆滞商品', `${answer?.slowMovingCount ?? '-'}种`]]}
        />
      )}
      row={({ itemName, inventoryQuantity, inventoryAmount, warehouse, slowMovingDays }) => (
        <FigureCard
          title={itemName || '-'}
          figures={[
            ['数量', displayValue(inventoryQuantity)],
            ['价值', cover(formatAmount(inventoryAmount)), 'font-semibold'],
            ['位置', warehouse || '-'],
            ['呆滞天数', holds(slowMovingDays) ? `${slowMovingDays}天` : '-'],
          ]}
        />
      )}
      empty={<EmptyView title="没有库存商品" />}
    />
  );
}
