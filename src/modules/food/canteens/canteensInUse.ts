import { DCApiService } from '../api';

/** The canteens where one can eat. */
export const canteensInUse = async () =>
  (await DCApiService.GetCanteenList())?.filter(({ isWasted }) => isWasted === false) ?? [];
