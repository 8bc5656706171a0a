import { route } from '@/navigation/route';

/** The account's security, for whoever has signed in. */
export const routes = {
  AccountAndSecurity: route({ title: '账号与安全', screen: () => import('./AccountAndSecurity') }),
  FaceIDLoginSetting: route({ title: '生物识别登录', screen: () => import('./FaceIDLoginSetting') }),
  TouchIDLoginSetting: route({ title: '指纹登录', screen: () => import('./TouchIDLoginSetting') }),
  LoginDeviceRecords: route({ title: '登录设备记录', screen: () => import('./LoginDeviceRecords') }),
  ChangePwd: route({ title: '修改密码', screen: () => import('./ChangePwd') }),
  LoginByScan: route<{ item: { codeId: string; title?: string } }>({
    title: '扫码登录',
    screen: () => import('./LoginByScan'),
    example: { item: { codeId: '1', title: '启衡管理后台' } },
  }),
};
