export { erp } from '../erp';

/**
 * Builds the path of an expense action: at('expenseInfo') gives "/api/ERP/expense/expenseInfo".
 */
export const at = (action: string) => `/api/ERP/expense/${action}`;
