/*
 * Hands the shared kanban type 0, which `channels` keys to poster invitations.
 */
import { Image } from 'lucide-react';
import { InvitationKanban } from './InvitationKanban';

export default function PosterInvitedKanban() {
  return <InvitationKanban type={0} create={{ title: '邀请海报', icon: Image, route: 'FKDisplayInviteQRCode' }} />;
}
