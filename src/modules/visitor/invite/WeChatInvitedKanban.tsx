/*
 * Hands the shared kanban type 1; unlike its two siblings, its create entry also passes params
 * along.
 */
import { MessageCirclePlus } from 'lucide-react';
import { InvitationKanban } from './InvitationKanban';

export default function WeChatInvitedKanban() {
  const params = { type: 1, title: '新建邀请' };
  const create = { title: '新建邀请', icon: MessageCirclePlus, route: 'FKAddInvitationRecordWX', params };
  return <InvitationKanban type={1} create={create} />;
}
