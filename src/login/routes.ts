/*
 * Maps the screen names for signed-in people to their titles, parameters, answers and modules.
 * Modules load through dynamic imports; what is imported from them above is types alone, which
 * vanish when compiled.
 */
import type { RealNameRecord } from '@/api/BaseApiService';
import { route } from '@/navigation/route';
import type { LicenceItem, LicenceParams } from './cards/BusinessLicenseIdentification';
import type { IdCardItem, IdCardParams } from './cards/CorporateIDCardAuthentication';
import type { LoginDeviceParams } from './LoginDeviceManagementList';
import type { LoginLog } from './LoginLog';

/** The account's security and the person's papers, for whoever has signed in. */
export const routes = {
  AccountAndSecurity: route({ title: '账号与安全', screen: () => import('./AccountAndSecurity') }),
  FaceIDLoginSetting: route({ title: '生物识别登录', screen: () => import('./FaceIDLoginSetting') }),
  TouchIDLoginSetting: route({ title: '指纹登录', screen: () => import('./TouchIDLoginSetting') }),
  LoginDeviceRecords: route({ title: '登录设备记录', screen: () => import('./LoginDeviceRecords') }),
  LoginDeviceManagementList: route<LoginDeviceParams, LoginLog[]>({
    title: '选择登录记录',
    // Takes its parameters and hands back a list of sign-ins, even when just one was chosen.
    screen: () => import('./LoginDeviceManagementList'),
  }),
  ChangePwd: route({ title: '修改密码', screen: () => import('./ChangePwd') }),
  ImprovementUserInfo: route({ title: '完善个人资料', screen: () => import('./ImprovementUserInfo') }),
  RealNameAuthentication: route<{ item?: RealNameRecord | null } | undefined>({
    title: '实名认证',
    // The record is optional: the screen shows it at once if given and loads the person's own in
    // either case.
    screen: () => import('./cards/RealNameAuthentication'),
  }),
  BusinessLicenseIdentification: route<LicenceParams, LicenceItem>({
    title: '营业执照识别',
    // The same module as in `guestRoutes`, so a change to that screen or its types reaches both
    // tables.
    screen: () => import('./cards/BusinessLicenseIdentification'),
  }),
  CorporateIDCardAuthentication: route<IdCardParams, IdCardItem>({
    title: '实名认证',
    screen: () => import('./cards/CorporateIDCardAuthentication'),
  }),
  LoginByScan: route<{ item: { codeId: string; title?: string } }>({
    title: '扫码登录',
    // `item` with its `codeId` is required, since the code names the waiting sign-in that is
    // approved or declined; the title may be absent.
    screen: () => import('./LoginByScan'),
    example: { item: { codeId: '1', title: '启衡管理后台' } },
  }),
  /** Answers once the phone's holder has proved who they are. */
  PaySlipAuthModal: route<undefined, true>({ title: '工资条', screen: () => import('./PaySlipAuthModal') }),
};
