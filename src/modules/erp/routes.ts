/** Claiming expenses with their invoices. */
export const routes = {};
