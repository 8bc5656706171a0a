import { event } from '@/events/bus';

/** A contract was signed. */
export const REFRESH_CONTRACT_SIGN_LIST = event('refreshContractSignList');
