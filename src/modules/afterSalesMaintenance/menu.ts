/*
 * Ties the name of each after-sales screen to its label and icon, and hands these entries to
 * `menu` in the order given.
 */
import { ClipboardList, Combine, Headset, History, Star } from 'lucide-react';
import { menu } from '@/menus/model';

export const gdglMenu = menu('make', [
  { name: 'AsmMyAssignedJobList', text: '我负责的工单', icon: ClipboardList },
  { name: 'AsmMyCollaborativeJobList', text: '我协同的工单', icon: Combine },
  { name: 'AsmRepairAppointmentAdd', text: '报修', icon: Headset },
  { name: 'AsmMyRepairList', text: '我的报修', icon: History },
  { name: 'AsmCustomerEvaluationList', text: '客户评价', icon: Star },
]);
