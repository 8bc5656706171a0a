/*
 * Typed calls for reading and marking CRM messages; the key for the person's id is spelled
 * differently in each of the three.
 */
import { crm } from '@/api/CrmApiService';
import type { CrmMessage } from '../records';

const { post, list } = crm;

export const MessageApi = {
  messagePaged: list<{ isRead?: boolean; OperatorGuid: string }, CrmMessage>('/api/CRM/message/messagePaged'),
  setSingleMsgIsRead: post<{ msgId: string; userId: string }>('/api/CRM/message/setSingleMsgIsRead'),
  allMessageRead: post<{ userID: string }>('/api/CRM/message/allMessageRead'),
};
