/*
 * Serves the dashboard's lists of unreimbursed expenses and of goods in stock. Expenses are
 * gathered at each request from three sources, brought into one shape, sorted and paged. Goods and
 * their slow-moving part are reckoned once, when the module loads, from the product list and draws
 * keyed by product id, so they don't depend on the company that asks.
 */
import type { Expense, Goods } from '../../../src/modules/management/figures/finance/api';
import { draw } from '../attendance/attendance';
import { pageOf } from '../base/collection';
import type { Company } from '../base/company';
import { unpaidExpenses } from '../cost';
import { claims } from '../crm/expenses';
import { products } from '../crm/sales/products';
import { documents, stateOf } from '../erp/records';
import { dashboard, recordsOf } from './backEnd';

/**
 * Leaves out missing or empty parts, so a single part stands without a comma.
 */
const words = (...parts: (string | undefined)[]) => parts.filter(Boolean).join('，');
/** A claim of either of these back ends is settled once it has passed. */
const PASSED = 3;
/** What staff have spent and not got back yet, wherever they claim it. */
const unreimbursed = (company: Company): Expense[] => [
  ...unpaidExpenses(company).map(
    ({ id, projectName, ownerUserName, occurDate, amount, feeItemName, reasonDesc }): Expense => ({
      ...{ id, project: projectName, salesman: ownerUserName, date: occurDate, applyAmount: amount },
      expenseSubject: words(feeItemName, reasonDesc),
    }),
  ),
  ...claims(company)
    .all.filter(({ auditStatus }) => auditStatus !== PASSED)
    .flatMap(({ id, title, items }) =>
      items.map(({ applicantName, date, amount, expenseType }, place) => ({
        ...{ id: `${id}-${place}`, salesman: applicantName, date, applyAmount: Number(amount) },
        expenseSubject: words(expenseType, title),
      })),
    ),
  ...documents(company)
    .all.filter((document) => stateOf(document) !== PASSED)
    .flatMap(({ title, relationName, lines }) =>
      lines.map(({ id, belongerName, date, amount, expenseType }) => ({
        ...{ id, project: relationName, salesman: belongerName, date, applyAmount: Number(amount) },
        expenseSubject: words(expenseType, title),
      })),
    ),
];
// Swapping the two sides puts the latest date first. An expense without a date counts as an empty
// string and comes last.
dashboard.get('GetExpenseDetail', 'pageNum pageSize', ({ company, args }) =>
  recordsOf(
    pageOf(
      unreimbursed(company).toSorted((one, other) => (other.date ?? '').localeCompare(one.date ?? '')),
      args,
    ),
  ),
);

const warehouses = ['成品库 A 区', '成品库 B 区', '太仓仓', '装配三车间线边库'];
/** From this many days on, goods count as slow. */
const SLOW = 90;
/** What the company sells, as far as it lies in a warehouse; worth what it cost to make. */
const goods = products.map(({ id, intangibleAssetName, price }): Required<Goods> => {
  // One draw decides both quantity and place: 0.5 gives 64 pieces, and 200 divided by 4 leaves 0,
  // the first warehouse. The days in stock have a draw of their own, squared to favour low values:
  // 0.5 gives 65 days, still below the limit.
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
 * The filter makes a new array, so sorting it leaves the order of goods as it is.
 */
const slow = goods
  .filter(({ slowMovingDays }) => slowMovingDays >= SLOW)
  .sort((a, b) => b.slowMovingDays - a.slowMovingDays);

// The amount and the slow count cover the whole stock, whichever kind or page is asked for.
dashboard.get('GetInventoryGoods', 'kind pageNum pageSize', ({ args }) => ({
  ...recordsOf(pageOf(args.kind === 'SLOW' ? slow : goods, args)),
  inventoryAmount: goods.reduce((sum, { inventoryAmount }) => sum + inventoryAmount, 0),
  slowMovingCount: slow.length,
}));
