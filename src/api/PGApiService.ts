import { AppConfig } from '@/config/AppConfig';
import { client } from './client';

/** The counts of production dispatching that wait for the user. */
interface DispatchCounts {
  cxAuditCount: number;
  glAuditCount: number;
  allAuditCount: number;
  bgCount: number;
  newAllAuditCount: number;
}

export const PGApiService = {
  GetMessageCount: client().load<DispatchCounts>('/api/BookJob/GetMessageCount'),
};

/** Barcode work reporting, on the task-dispatch back end. */
export const PGApiService2 = {
  GetMessageCount: client({ baseUrl: AppConfig.TASK_DISPATCH_BASE_URL }).load<{ allAuditCount: number }>(
    '/api/BookJob/GetMessageCount',
  ),
};
