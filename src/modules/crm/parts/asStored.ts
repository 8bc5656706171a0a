import { asItCame } from '@/utils/normalized';

/** A figure of a form as it goes out: to the letter as it is stored, unless somebody has typed another one. */
export const asStored = <Stored extends object, Name extends keyof Stored>(
  typed: string | undefined,
  stored: Stored | undefined,
  name: Name,
) => (stored?.[name] !== undefined && Number(typed || 0) === Number(stored[name]) ? asItCame(stored)[name] : typed);
