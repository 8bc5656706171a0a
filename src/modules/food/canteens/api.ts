/*
 * Fetches the canteens, with those no longer in use still included.
 */
import { client } from '@/api/client';
import type { Canteen } from '../public';

const { loadAll } = client();

export const CanteenApi = {
  GetCanteenList: loadAll<Canteen>('/api/Cafeteria/GetCanteenList'),
};
