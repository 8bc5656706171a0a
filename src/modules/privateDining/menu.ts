/*
 * Registers the private dining entries under 'food'. Only the application entry sets its own
 * `route`, because its screen is called differently from its `name`.
 */
import { ConciergeBell, DoorOpen, FilePen, History, Stamp } from 'lucide-react';
import { menu } from '@/menus/model';

export const bxMenu = menu('food', [
  { name: 'BXReceptionMealApply', text: '申请使用', icon: ConciergeBell, route: 'BXReceptionMealApplyCreate' },
  { name: 'BXReceptionRoomBookList', text: '预订包厢', icon: DoorOpen },
  { name: 'BXReceptionMealApplyList', text: '申请记录', icon: FilePen },
  { name: 'BXReceptionMealAuditList', text: '审批', icon: Stamp },
  { name: 'BXServeMealOrderRecordList', text: '使用记录', icon: History },
]);
