import { client } from './client';

const { get } = client();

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

/** The health and return-to-work operations of the main back end. */
export const JKApiService = {
  /** The person whose code was scanned. */
  GetInfoViaQRCode: get<{ hashid: string }, OperatorQrInfo | null>('/api/Operator/GetInfoViaQRCode'),
};
