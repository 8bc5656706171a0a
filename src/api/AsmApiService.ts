import { AppConfig } from '@/config/AppConfig';
import { client } from './client';
import { erpSend } from './erpSend';
import { afterSalesSystem } from './erpSystems';

const { post } = client({
  baseUrl: AppConfig.ERP_BASE_URL,
  send: erpSend(afterSalesSystem),
});

/** The after-sales back end, on the ERP service. */
export const AsmApiService = {
  /** Tells of a field sign-in for a work order. */
  fieldCheckInForVelkor: post<object>('/api/ERP/serviceMobile/fieldCheckInForVelkor'),
};
