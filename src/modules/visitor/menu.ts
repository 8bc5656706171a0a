/*
 * Declares the visitor module's entries under the key 'site', each with a name, a label and an
 * icon.
 */
import {
  BookUser,
  ClipboardPen,
  FileCheck2,
  History,
  Image,
  Mailbox,
  MessageCircleMore,
  Settings2,
  ShieldCheck,
  Sofa,
  UserCheck,
} from 'lucide-react';
import { menu } from '@/menus/model';

/**
 * The first three entries give no route, and their names equal those of the kanban components in
 * `invite`. Each of the others gives one: its name with 'FK' in front, so 'VisitorBookList' leads
 * to 'FKVisitorBookList'. Rename both together to keep that pattern.
 */
export const fkMenu = menu('site', [
  { name: 'WeChatInvitedKanban', text: '微信邀请', icon: MessageCircleMore },
  { name: 'PosterInvitedKanban', text: '海报邀请', icon: Image },
  { name: 'OnSiteInvitedKanban', text: '现场登记', icon: ClipboardPen },
  { name: 'VisitorAuditList', text: '访客审批', icon: UserCheck, route: 'FKVisitorAuditList' },
  { name: 'SecurityGuardValidationScan', text: '保安验证', icon: ShieldCheck, route: 'FKSecurityGuardValidationScan' },
  { name: 'VisitorRecordList', text: '访客记录', icon: History, route: 'FKVisitorRecordList' },
  { name: 'VisitorReceptionRoom', text: '访客接待', icon: Sofa, route: 'FKVisitorReceptionRoom' },
  { name: 'VisitorBusinessReceiptList', text: '商务回执', icon: FileCheck2, route: 'FKVisitorBusinessReceiptList' },
  { name: 'VisitorBookList', text: '访客账本', icon: BookUser, route: 'FKVisitorBookList' },
  { name: 'InvitationCardBoxList', text: '请柬盒', icon: Mailbox, route: 'FKInvitationCardBoxList' },
  { name: 'VisitorSetting', text: '访客设置', icon: Settings2, route: 'FKVisitorSetting' },
]);
