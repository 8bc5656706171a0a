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

/** Work that was dispatched to a person. */
export interface DispatchedTask {
  id: string;
  jobName: string;
  memo?: string;
  /** 0 regular, 1 temporary, 2 special. */
  jobType: number;
  /** 1 counted in time, 0 in pieces. */
  proType: number;
  /** Planned and remaining, in hours and in pieces. */
  maxTime: number;
  syTime: number;
  maxNumber: number;
  syNumber: number;
}

export const DispatchApi = {
  GetMessageCount: client().load<DispatchCounts>('/api/BookJob/GetMessageCount'),
  /** The phone that the dispatching server knows the signed-in person by. */
  GetMac: client().load<{ mac?: string } | null>('/api/BookJob/GetMac'),
  /** `JobType` 3 asks for every kind. Without a page the whole list comes. */
  GetProTaskJobListWorkData: client().all<{ JobType: number; SearchText?: string }, DispatchedTask>(
    '/api/BookJob/GetProTaskJobListWorkData',
  ),
  IsExistMac: client().get<{ mac: string | null }, unknown>('/api/BookJob/IsExistMac'),
};

/** Barcode work reporting, on the task-dispatch back end. */
export const BarCodeApi = {
  GetMessageCount: client({ baseUrl: AppConfig.TASK_DISPATCH_BASE_URL }).load<{ allAuditCount: number }>(
    '/api/BookJob/GetMessageCount',
  ),
};
