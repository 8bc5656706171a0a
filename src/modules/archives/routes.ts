/** Lending documents. */
export const routes = {};
