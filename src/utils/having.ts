/** A record that has come without its main part isn't there. */
export async function having<Found extends object>(
  asked: Promise<Found | null | undefined>,
  part: keyof Found,
): Promise<Found | undefined> {
  const found = await asked;
  return found?.[part] ? found : undefined;
}
