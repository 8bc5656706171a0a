import { client } from './client';

const { get, postList } = client();

/** The person behind a scanned code. */
export interface OperatorQrInfo {
  id: string;
  realName?: string;
  userNo?: string;
  departmentName?: string;
  /** Path of the photo. */
  image?: string | null;
  /** How their health stands, for whoever checks it; `warning` says why somebody must not pass. */
  color?: number;
  warning?: string | null;
}

/** An application to return to work. */
export interface ReturnWorkApplication {
  id: string;
  realName: string;
  createTime: string;
  returnWorkDate: string;
  /** 1 for a local return. */
  returnWorkType: number;
  addressApp?: string;
  returnTransport?: string;
  isOtherSymptom?: boolean;
  isFamilySymptom?: boolean;
  auditStatus: string;
}

/** The health and return-to-work operations of the main back end. */
export const HealthApi = {
  /** The person whose code was scanned. */
  GetInfoViaQRCode: get<{ hashid: string }, OperatorQrInfo | null>('/api/Operator/GetInfoViaQRCode'),
  /** One's own applications, or with `auditstatus` those that one decides about: still open, or decided. */
  GetOperatorReturnWorkPageListDto: postList<{ auditstatus?: boolean }, ReturnWorkApplication>(
    '/api/OperatorReturn/GetOperatorReturnWorkPageListDto',
  ),
};
