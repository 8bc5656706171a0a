/**
 * An answer without the fields that have no value: some back ends send `null` where others leave the field out, and both
 * mean the same. `except` names the fields whose `null` says something. Values in a list keep their places, such as those
 * of a chart, while a list of records is one shorter for each that is missing.
 */
export function withoutNulls(value: unknown, except: readonly string[] = []): unknown {
  if (typeof value !== 'object' || value === null) return value;
  if (Array.isArray(value)) {
    const parts = value.map((each) => withoutNulls(each, except));
    return parts.some((each) => typeof each === 'object' && each !== null)
      ? parts.filter((each) => each !== null)
      : parts;
  }
  // Built anew: deleting fields makes records slow, which thousands of rows would feel.
  const filled: Record<string, unknown> = {};
  for (const [name, each] of Object.entries(value))
    if (name !== '__proto__' && (each !== null || except.includes(name))) filled[name] = withoutNulls(each, except);
  return filled;
}
