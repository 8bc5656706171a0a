import { client } from '@/api/client';

const { post } = client();

export const ApprovalApi = {
  AuditInvitationRecord: post<{ id: string; isPass: boolean }>('/api/Visitor/AuditInvitationRecord'),
};
