/*
 * Registers two dashboard lists, unpaid expenses and goods in stock, both behind the executives'
 * check that `dashboard` adds. Expenses are read from the company at each request, while the stock
 * is worked out once from the products when the module loads. Its figures come from `draw`, keyed
 * by product id.
 */
import type { Goods } from '../../../src/modules/management/figures/finance/api';
import { draw } from '../attendance';
import { pageOf } from '../collection';
import { unpaidExpenses } from '../cost';
import { products } from '../crm/sales/products';
import { dashboard, recordsOf } from './backEnd';

dashboard.get('GetExpenseDetail', 'pageNum pageSize', ({ company, args }) => {
  const { rows, total } = pageOf(unpaidExpenses(company), args);
  return recordsOf({
    rows: rows.map(({ id, projectName, ownerUserName, occurDate, amount, feeItemName, reasonDesc }) => ({
      id,
      project: projectName,
      salesman: ownerUserName,
      date: occurDate,
      applyAmount: amount,
      expenseSubject: [feeItemName, reasonDesc].filter(Boolean).join('，'),
    })),
    total,
  });
});

const warehouses = ['成品库 A 区', '成品库 B 区', '太仓仓', '装配三车间线边库'];
/** From this many days on, goods count as slow. */
const SLOW = 90;
/** What the company sells, as far as it lies in a warehouse; worth what it cost to make. */
const goods = products.map(({ id, intangibleAssetName, price }): Required<Goods> => {
  // One draw sets both quantity and warehouse: 0.5 gives 64 pieces and, from 200 % 4, the first
  // warehouse.
  const chance = draw(`stock ${id}`);
  const inventoryQuantity = Math.round(4 + chance * 120);
  return {
    id,
    itemName: intangibleAssetName,
    inventoryQuantity,
    inventoryAmount: Math.round(inventoryQuantity * price * 6200) / 10,
    warehouse: warehouses[Math.floor(chance * 400) % warehouses.length]!,
    slowMovingDays: Math.round(draw(`slow ${id}`) ** 2 * 260),
  };
});
/**
 * `filter` makes a new array, so sorting the slowest to the front leaves the order of `goods`
 * alone. Exactly 90 days already counts.
 */
const slow = goods
  .filter(({ slowMovingDays }) => slowMovingDays >= SLOW)
  .sort((a, b) => b.slowMovingDays - a.slowMovingDays);

// The sum and the slow count cover the whole stock, whichever page or kind was asked for.
dashboard.get('GetInventoryGoods', 'kind pageNum pageSize', ({ args }) => ({
  ...recordsOf(pageOf(args.kind === 'SLOW' ? slow : goods, args)),
  inventoryAmount: goods.reduce((sum, { inventoryAmount }) => sum + inventoryAmount, 0),
  slowMovingCount: slow.length,
}));
