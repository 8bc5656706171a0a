import { backEnd } from './sandbox';

/** The CRM: bare answers, and a bearer token of its own. */
export const crm = backEnd('crm', {
  token: (headers) => headers.get('authorization')?.replace(/^Bearer /, '') ?? null,
  wrap: (data) => data ?? null,
  refusal: (message) => ({ error: { message } }),
});

crm.get('/api/CRM/androidSales/salesDataQuantity', 'userId', () => ({
  letCusQuantity: 18,
  yearSalesAmount: 1286.45,
  followQuantity: 3,
  auditQuantity: 2,
}));

crm.post('/api/CRM/workPlan/velkorClockBegin', 'id address lastSignTime tenantId', () => true);
