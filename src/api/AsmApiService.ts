import { AppConfig } from '@/config/AppConfig';
import { client } from './client';
import { afterSalesSystem } from './erpSystems';
import { sideSend } from './sideSend';

/** Makes the operations of the after-sales service. Those that only its own screens call stand in their folder. */
export const afterSales = client({
  baseUrl: AppConfig.ERP_BASE_URL,
  send: sideSend(afterSalesSystem),
});
const { list, post } = afterSales;

/** A work order as others name it, such as an expense that was made for it. */
interface DispatchedJob {
  id: string;
  /** Its number. */
  code: string;
  cusName?: string;
  projectName?: string;
  city?: string;
  operatorName?: string;
}
interface JobQuery {
  isLookAll: true;
  cusName?: string;
  /** "2027-03-01 00:00". */
  startCreationTime: string;
  endCreationTime: string;
}

/** The after-sales back end, on the ERP service. */
export const AsmApiService = {
  /** Tells of a field sign-in for a work order. */
  fieldCheckInForVelkor: post<object>('/api/ERP/serviceMobile/fieldCheckInForVelkor'),
  serviceJobPaged: list<JobQuery, DispatchedJob>('/api/ERP/serviceJob/serviceJobPaged'),
};
