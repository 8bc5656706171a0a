/*
 * Shows the invitations of channel 2, passing the screen's params on.
 */
import { useScreen } from '@/navigation/useScreen';
import { InvitationList } from './InvitationList';

export default function FKSceneVisitorApplyList() {
  return <InvitationList type={2} {...useScreen<'FKSceneVisitorApplyList'>().params} />;
}
