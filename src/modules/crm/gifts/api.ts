/*
 * Describes the server's gift calls: a paged list, one record by id, adding and editing. Adding
 * and editing take the same body, so the form can build it once and pick the call afterwards.
 */
import { crm } from '@/api/CrmApiService';
import type { FilesRoot } from '@/api/fileGroups';
import type { Gift } from './records';

const { get, post, list } = crm;
const at = (action: string) => `/api/CRM/gift/${action}`;

interface GiftQuery {
  customerName?: string;
  debitContactNames?: string;
  sendOperName?: string;
  startGivDate?: string;
  endGivDate?: string;
}
/**
 * Leaves out what the server decides or returns in another form: the audit state and the picture
 * paths. Photos travel as `uploadFiles` instead.
 */
type GiftBody = Omit<Gift, 'auditStatus' | 'auditStatusSrt' | 'giftPictures'> & {
  uploadFiles?: FilesRoot;
  isCommit: true;
};

/** Presents to customers. */
export const GiftApi = {
  getGiftRegistrationPaged: list<GiftQuery, Gift>(at('getGiftRegistrationPaged')),
  giftRegistrationById: get<{ id: string }, Gift | null>(at('giftRegistrationById')),
  giftRegistrationAdd: post<GiftBody>(at('giftRegistrationAdd')),
  giftRegistrationEdit: post<GiftBody>(at('giftRegistrationEdit')),
};
