/** After-sales service: reporting a broken device, repairing it, rating the repair. */
export const routes = {};
