const isEmpty = (value: unknown) =>
  value === undefined || value === null || value === '' || (Array.isArray(value) && !value.length);

/** Some back ends answer a record without any field, or with empty ones, where there is none. */
export const isThere = <Found extends object>(found: Found | null | undefined): found is Found =>
  !!found && !Object.values(found).every(isEmpty);

/** A record that has come without its main part, or says nothing at all, isn't there. */
export async function having<Found extends object>(
  asked: Promise<Found | null | undefined>,
  part?: keyof Found,
): Promise<Found | undefined> {
  const found = await asked;
  return (part ? found?.[part] : isThere(found)) ? found! : undefined;
}
