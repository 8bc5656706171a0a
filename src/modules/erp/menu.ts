/*
 * Puts the module's three entries into the 'flow' menu, each under the name of its route.
 */
import { KeyRound, ReceiptText, Stamp } from 'lucide-react';
import { menu } from '@/menus/model';

export const fybxMenu = menu('flow', [
  { name: 'ErpMyReimbursementList', text: '我的报销', icon: ReceiptText },
  { name: 'ErpReimbursementAuditList', text: '报销审批', icon: Stamp },
  { name: 'ErpTemporaryAuthList', text: '临时授权', icon: KeyRound },
]);
