import { AppConfig } from '@/config/AppConfig';
import { AppEventNames } from '@/events/app';
import { client } from './client';
import { erpSend } from './erpSend';

const { post } = client({
  baseUrl: AppConfig.ERP_BASE_URL,
  send: erpSend(AppEventNames.AFTER_SALES_MAINTENANCE_TOKEN_OVER_DUE),
});

/** The after-sales back end, on the ERP service. */
export const AsmApiService = {
  /** Tells of a field sign-in for a work order. */
  fieldCheckInForVelkor: post<object>('/api/ERP/serviceMobile/fieldCheckInForVelkor'),
};
