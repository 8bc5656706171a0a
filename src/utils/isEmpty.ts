/** Whether a value says nothing: none, an empty list, or blanks alone. */
export const isEmpty = (value: unknown) =>
  value === undefined ||
  value === null ||
  (typeof value === 'string' ? !value.trim() : Array.isArray(value) && !value.length);
