/** Projects: their tasks, the work reported on them, and how they stand. */
export const routes = {};
