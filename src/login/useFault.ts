import { useState } from 'react';

/** What keeps somebody from going on, and at which field. */
export interface Fault<Field extends string> {
  at: Field;
  text: string;
}

/** The first thing that is amiss, of a table of fields with what is said where it holds. */
export const firstOf = <Field extends string>(
  rules: readonly (readonly [at: Field, amiss: unknown, text: string | undefined])[],
): Fault<Field> | undefined => {
  const [at, , text] = rules.find(([, amiss]) => amiss) ?? [];
  return at && text ? { at, text } : undefined;
};

/**
 * Marks the field that kept a press from doing anything, until that is mended. `found` is what is amiss now; `refused`
 * says whether anything is, and marks it.
 */
export function useFault<Field extends string>(found: Fault<Field> | undefined) {
  const [shown, setShown] = useState<Fault<Field>>();
  const stands = shown && found?.at === shown.at && found.text === shown.text;
  return {
    refused() {
      setShown(found && { ...found });
      return !!found;
    },
    faultAt: (field: Field) => (stands && shown.at === field ? shown : undefined),
  };
}
