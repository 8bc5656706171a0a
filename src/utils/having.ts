import { isEmpty } from './isEmpty';
import { AS_IT_CAME } from './normalized';

/** Some back ends answer a record without any field, or with empty ones, where there is none. */
export const isThere = <Found extends object>(found: Found | null | undefined): found is Found =>
  !!found && !Object.entries(found).every(([name, value]) => name === AS_IT_CAME || isEmpty(value));

/** A record that has come without its main part, or says nothing at all, isn't there. */
export async function having<Found extends object>(
  asked: Promise<Found | null | undefined>,
  part?: keyof Found,
): Promise<Found | undefined> {
  const found = await asked;
  return (part ? found?.[part] : isThere(found)) ? found! : undefined;
}
