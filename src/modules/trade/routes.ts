/** The company's shop. */
export const routes = {};
