/** Noting expenses, claiming them together, borrowing money. */
export const routes = {};
