import { push } from '@/navigation/NavigationService';
import type { Client } from '../api';
import type { MealCart } from './useTerms';

export interface OrderMode {
  client?: Client | null;
  /** 3 and 4: the order names a canteen. */
  type?: number;
}

/** Leads on to the confirmation, which asks for a canteen where the mode wants one. */
export const confirmByType =
  ({ client, type }: OrderMode) =>
  (cart: MealCart) =>
    type === 3 || type === 4
      ? push('FSConfirmOrderMultiCanteen', { ...cart, client, type })
      : push('FSConfirmOrder', { ...cart, client });
