import { client } from './client';

const { get } = client();

/** The health and return-to-work operations of the main back end. */
export const JKApiService = {
  /** The person whose code was scanned. */
  GetInfoViaQRCode: get<{ hashid: string }, { id: string; departmentName?: string } | null>(
    '/api/Operator/GetInfoViaQRCode',
  ),
};
