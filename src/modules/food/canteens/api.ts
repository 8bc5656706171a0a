import { client } from '@/api/client';
import type { Canteen } from '../public';

const { load } = client();

export const CanteenApi = {
  GetCanteenList: load<Canteen[] | null>('/api/Cafeteria/GetCanteenList'),
};
