/*
 * Lists the project entries of the menu. Two of them go by the permission of PMSpecialMissionList,
 * and the last opens PMTaskList, a route other than its name.
 */
import { ClipboardCheck, Gauge, KeyRound, SquareKanban } from 'lucide-react';
import { menu } from '@/menus/model';

export const pmMenu = menu('flow', [
  { name: 'PMProjectMonitoringCenter', text: '项目监控中心', icon: Gauge },
  { name: 'PMSpecialMissionList', text: '待审特殊任务', icon: ClipboardCheck },
  { name: 'PLMLogin', text: '授权登录', icon: KeyRound, permissionName: 'PMSpecialMissionList' },
  {
    name: 'PMProjectManagementV3',
    text: '项目管理V3',
    icon: SquareKanban,
    permissionName: 'PMSpecialMissionList',
    route: 'PMTaskList',
  },
]);
