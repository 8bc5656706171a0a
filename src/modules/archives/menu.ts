/*
 * Lists the menu entries for lending documents; each `name` is also a key in `routes`.
 */
import { FileCheck2, Files, FolderOpen } from 'lucide-react';
import { menu } from '@/menus/model';

export const daMenu = menu('people', [
  { name: 'FileLoanApply', text: '借阅申请', icon: FolderOpen },
  { name: 'FileLoanApplyList', text: '我的借阅', icon: Files },
  { name: 'FileLoanApprovalList', text: '借阅审批', icon: FileCheck2 },
]);
