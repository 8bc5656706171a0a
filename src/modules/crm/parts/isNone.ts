/** Whether an id names nothing: some services write an empty one as one of zeros. */
export const isNone = (id = '') => /^[0-]*$/.test(id);
