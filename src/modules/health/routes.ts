/** Health checks at the gate, and the return to work. */
export const routes = {};
