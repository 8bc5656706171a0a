/*
 * Builds the management menu as one ordered list of entries, each with a name, a text and an icon.
 * Names such as `CEODashboard` and `BossTaskList` are also keys of `routes` in `routes.ts`, so a
 * rename has to be made in both places.
 */
import {
  ArrowLeftRight,
  Banknote,
  Building2,
  CalendarDays,
  ChartNoAxesCombined,
  FilePen,
  FolderLock,
  Image,
  LayoutDashboard,
  ListTodo,
  Mail,
  Megaphone,
  ReceiptText,
  Stamp,
  UserPlus,
} from 'lucide-react';
import { goAliMail } from '@/menus/launch';
import { menu } from '@/menus/model';

/**
 * An entry may carry `params` for its screen, as `AnnouncementList` does. `EnterpriseMail` has no
 * screen: its `route` is null, and `goAliMail` runs when it is pressed.
 */
export const qgMenu = menu('people', [
  { name: 'CEODashboard', text: '经营看板', icon: ChartNoAxesCombined },
  { name: 'ApprovalWorkbenchHomeRoute', text: '审批工作台', icon: Stamp },
  { name: 'ScheduleListPage', text: '日程', icon: CalendarDays },
  { name: 'BossTaskList', text: '任务交办', icon: ListTodo },
  { name: 'ErpReimbursementOverview', text: '费控报销', icon: ReceiptText },
  { name: 'PaySlipHistoryList', text: '工资查询', icon: Banknote },
  { name: 'ContractSignList', text: '我的合同', icon: FilePen },
  { name: 'AnnouncementList', text: '企业公告', icon: Megaphone, params: { isShowPublishBtn: true } },
  { name: 'EnterpriseBannerManagement', text: '首页封面', icon: Image },
  { name: 'QGWorkbenchConfigScreen', text: '工作台配置', icon: LayoutDashboard },
  { name: 'QGStaffMobilize', text: '人员调动', icon: ArrowLeftRight },
  { name: 'QGStaffSecondment', text: '人员借调', icon: UserPlus },
  { name: 'QGCompanyFileData', text: '企业档案', icon: FolderLock },
  { name: 'SettingEnterpriseShortName', text: '企业简称', icon: Building2 },
  { name: 'EnterpriseMail', text: '企业邮箱', icon: Mail, route: null, onPress: goAliMail },
]);
