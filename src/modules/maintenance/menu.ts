/*
 * Declares two menus as lists of entries, each with a name, a text, an icon and, where needed, a
 * route and parameters. The names stay distinct within a menu even where two entries lead to the
 * same screen, which then behaves according to the parameters it is given.
 */
import {
  BellRing,
  BookOpen,
  Bot,
  CalendarCog,
  CalendarPlus,
  ClipboardList,
  Cog,
  Droplets,
  Gauge,
  PhoneCall,
  ScanBarcode,
  ScanLine,
  TriangleAlert,
  UserCog,
  Wrench,
} from 'lucide-react';
import { menu } from '@/menus/model';

/**
 * ScanEquipmentCode is used by two entries, told apart by isRepairMan: true under its own name,
 * false for BeginToRepair.
 */
export const wbMenu = menu('make', [
  {
    name: 'ScanEquipmentCode',
    text: 'platform.func_call_the_maintenance',
    icon: PhoneCall,
    params: { isRepairMan: true },
  },
  { name: 'RepairManReleaseList', text: 'platform.func_repairman_release_list', icon: ClipboardList },
  { name: 'TetRobot', text: 'platform.func_tet_robot_setting', icon: Bot },
  { name: 'MaintenanceJobList', text: 'platform.func_maintenance_job_list', icon: Wrench },
  { name: 'UpKeepJobList', text: 'platform.func_upKeep_job_list', icon: Droplets },
  { name: 'NewWarranty', text: 'platform.func_new_warranty', icon: BellRing, route: 'NewMaintenanceList' },
  { name: 'NewUpkeepList', text: 'platform.func_new_upkeep_list', icon: CalendarPlus },
  { name: 'MaintenanceEfficiency', text: 'platform.func_maintenance_efficiency', icon: Gauge },
  {
    name: 'BeginToRepair',
    text: 'platform.func_begin_to_Repair',
    icon: ScanLine,
    route: 'ScanEquipmentCode',
    params: { isRepairMan: false },
  },
  { name: 'Straffing', text: 'platform.func_staff_setting', icon: UserCog, route: 'WBConfigureStaff' },
  { name: 'FaultTypesList', text: 'platform.func_fault_types_list', icon: TriangleAlert, route: 'WBAllFaultTypesList' },
  { name: 'SettingUpkeepTaskList', text: 'platform.func_setting_upkeep_task_list', icon: CalendarCog },
]);

/**
 * The type numbers are the modes of MachineRow: 0 is VIEW and 1 is MANAGE, where a press edits a
 * machine and its row can be deleted. They must change together with those constants.
 */
export const sbMenu = menu('make', [
  { name: 'WBEquipmentTypeSettingPagedList', text: '设备台账', icon: BookOpen, params: { type: 0, title: '设备台账' } },
  {
    name: 'WBEquipmentManagement',
    text: '设备管理',
    icon: Cog,
    route: 'WBEquipmentTypeSettingPagedList',
    params: { type: 1, title: '设备管理' },
  },
  { name: 'InputDevice', text: '设备录入', icon: ScanBarcode },
]);
