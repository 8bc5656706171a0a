/** Liaison sheets: what a customer asks of development. */
export const routes = {};
