/*
 * Shows the invitations of channel 1, passing the screen's params on.
 */
import { useScreen } from '@/navigation/useScreen';
import { InvitationList } from './InvitationList';

export default function FKWXVisitorApplyList() {
  return <InvitationList type={1} {...useScreen<'FKWXVisitorApplyList'>().params} />;
}
