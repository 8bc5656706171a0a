import { stored } from '@/platform/store';

export interface Canteen {
  id: string;
  name: string;
  /** True for a canteen that is no longer in use. */
  isWasted?: boolean;
}

/** The canteen that the user chose last at this company. */
export const selectedCanteen = stored<Canteen>('selectedCanteen', 'employee');
