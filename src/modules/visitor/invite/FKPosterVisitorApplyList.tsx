/*
 * Shows the invitations of channel 0, passing the screen's params on.
 */
import { useScreen } from '@/navigation/useScreen';
import { InvitationList } from './InvitationList';

export default function FKPosterVisitorApplyList() {
  return <InvitationList type={0} {...useScreen<'FKPosterVisitorApplyList'>().params} />;
}
