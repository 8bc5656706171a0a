import { stored } from '@/platform/store';

export interface Canteen {
  id: string;
  name: string;
  /** True for a canteen that is no longer in use. */
  isWasted?: boolean;
}

/** The canteen that the user chose last. */
export const selectedCanteen = stored<Canteen>('selectedCanteen', 'person');
