/*
 * Hands the shared kanban type 2, which `channels` keys to on-site registration.
 */
import { QrCode } from 'lucide-react';
import { InvitationKanban } from './InvitationKanban';

export default function OnSiteInvitedKanban() {
  return <InvitationKanban type={2} create={{ title: '现场登记码', icon: QrCode, route: 'FKDisplayCheckInQRCode' }} />;
}
