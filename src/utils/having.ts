/** A record that has come without its main part isn't there. */
export async function having<Found extends object>(
  asked: Promise<Found | null | undefined>,
  part: keyof Found,
): Promise<Found | undefined> {
  const found = await asked;
  return found?.[part] ? found : undefined;
}

/** Some back ends answer a record without any field where there is none. */
export const isThere = <Found extends object>(found: Found | null | undefined): found is Found =>
  !!found && Object.keys(found).length > 0;
