import { client } from '@/api/client';
import type { InvitationFields, InvitationParts } from '../api';

export interface InvitationBody extends InvitationParts {
  invitationRecord: InvitationFields & { id?: string };
}

/** A card by which another company invites the signed-in person. */
export interface InvitationCard {
  id: string;
  invitationRecordId: string;
  companyName: string;
  /** 0 still to be used, 1 used, 2 expired. */
  status: number;
}

const { post, list } = client();

export const InvitationApi = {
  AddInvitationRecordWX: post<InvitationBody>('/api/Visitor/AddInvitationRecordWX'),
  EditInvitationRecord: post<InvitationBody>('/api/Visitor/EditInvitationRecord'),
  GetInvitationCard: list<{ status: number }, InvitationCard>('/api/Visitor/GetInvitationCard'),
};
