import { CanteenApi } from './api';

/** The canteens where one can eat. */
export const canteensInUse = async () =>
  (await CanteenApi.GetCanteenList()).filter(({ isWasted }) => isWasted === false);
