/*
 * Lists the health entries of the 'site' menu, each with a screen name, a text and an icon;
 * ReturnRegister alone also brings its own onPress, which comes from the launch module.
 */
import { Activity, ClipboardPlus, DoorOpen, FilePen, HeartPulse, Stamp, Thermometer } from 'lucide-react';
import { returnRegister } from '@/menus/launch';
import { menu } from '@/menus/model';

export const fyMenu = menu('site', [
  { name: 'HealthMonitoringHome', text: '健康检测', icon: Thermometer },
  { name: 'HealthMonitoringApplyList', text: '我的检测', icon: HeartPulse },
  { name: 'HealthMonitoringAuditList', text: '检测记录', icon: ClipboardPlus },
  { name: 'ReturnRegister', text: '返岗登记', icon: DoorOpen, onPress: returnRegister },
  { name: 'ReturnWorkApplyList', text: '我的返岗单', icon: FilePen },
  { name: 'ReturnWorkAuditList', text: '返岗审批', icon: Stamp },
  { name: 'MonitoringPlatform', text: '检测平台', icon: Activity },
]);
