import dayjs from 'dayjs';
import { collection, pageOf } from './collection';
import { backEnd, bearer } from './sandbox';

/** The CRM: bare answers, and a bearer token of its own. */
export const crm = backEnd('crm', {
  token: bearer,
  wrap: (data) => data ?? null,
  refusal: (message) => ({ error: { message } }),
});

/** Customers who think of buying, each in the month in which somebody spoke with them last. */
const intentionCustomers = collection('intentionCustomer', () =>
  ['恒越机电', '远岸模具', '蓝湾包装厂', '天衡电子', '瑞禾五金', '华阳模具', '澄江泵业'].map((name, index) => ({
    id: String(index + 1),
    name,
    month: dayjs()
      .subtract(index < 5 ? 0 : 1, 'month')
      .format('YYYY-MM'),
  })),
);
crm.get('/api/CRM/androidSales/androidIntentionCustomerPage', 'month', ({ company, args }) =>
  pageOf(
    intentionCustomers(company).all.filter(({ month }) => month === args.month),
    args,
  ),
);

crm.get('/api/CRM/androidSales/salesDataQuantity', 'userId', ({ company }) => ({
  letCusQuantity: intentionCustomers(company).all.length,
  yearSalesAmount: 1286.45,
  followQuantity: 3,
  auditQuantity: 2,
}));

crm.post('/api/CRM/workPlan/velkorClockBegin', 'id address tenantId', () => true);
