/*
 * Reaches the attendance endpoints for vouching: one pages through the requests by status, the
 * other posts an answer as form data.
 */
import { client } from '@/api/client';
import type { GuaranteeRecord } from '@/api/kqRecords';

const { post, postList } = client();
const at = (action: string) => `/api/Attendance/${action}`;

/** Vouching for colleagues. */
export const GuaranteeApi = {
  PageGuaranteeInfos: postList<{ Status: boolean }, GuaranteeRecord>(at('PageGuaranteeInfos')),
  EditGuaranteeInfo: post<FormData>(at('EditGuaranteeInfo')),
};
