/*
 * Sends the decision about an invitation: isPass true passes, false refuses.
 */
import { client } from '@/api/client';

const { post } = client();

export const InvitationApprovalApi = {
  AuditInvitationRecord: post<{ id: string; isPass: boolean }>('/api/Visitor/AuditInvitationRecord'),
};
