import { useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { sayOnPage } from '@/api/failures';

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
 * says whether anything is, and marks it. What the server refuses stands at its field until that is `typed` anew:
 *
 *     await AccountApi.changePwd(…).catch(refusedAt([['new', /新密码/], ['old', /密码/]]));
 */
export function useFault<Field extends string>(found: Fault<Field> | undefined, typed?: Record<Field, string>) {
  const [shown, setShown] = useState<Fault<Field>>();
  const [refusal, setRefusal] = useState<Fault<Field> & { of?: string }>();
  const stands = shown && found?.at === shown.at && found.text === shown.text;
  return {
    refused() {
      setShown(found && { ...found });
      setRefusal(undefined);
      return !!found;
    },
    /** Of the fields, the first that the server's words speak of is marked. Without one the toast stays. */
    refusedAt: (fields: readonly (readonly [at: Field, words: RegExp])[]) => (error: unknown) => {
      const [at] = (error instanceof ApiException && fields.find(([, words]) => words.test(error.message))) || [];
      if (at) setRefusal({ at, text: sayOnPage(error), of: typed?.[at] });
      throw error;
    },
    faultAt: (field: Field) => {
      if (stands && shown.at === field) return shown;
      return refusal?.at === field && refusal.of === typed?.[field] ? refusal : undefined;
    },
  };
}
