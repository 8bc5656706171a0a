/*
 * Maps route names to web screens and device tests, with the parameters each one takes. Screens
 * are given as functions around `import()`, so reading this table loads none of their code.
 */
import { AppConfig } from '@/config/AppConfig';
import { route } from '@/navigation/route';
import type { PageParams } from './bridge';

/**
 * Everything is optional here; a route that cannot do without an address adds it as required, as
 * `DataAssistant` does with `serviceUrl` in place of `url`.
 */
type Page = PageParams & { url?: string; title?: string; headerShown?: boolean };

/** The web pages that are shown inside the application, and the tests of what the phone can do. */
export const routes = {
  GeneralWebViewBrowser: route<Page & { plmToken?: string }>({
    title: '网页',
    screen: () => import('./GeneralWebViewBrowser'),
    example: { url: '/legal/agreement.html' },
  }),
  ImmersiveWebViewBrowser: route<PageParams & { url: string }>({
    // Has no title, and its parameters do not accept one either. The address is required, so
    // `example` supplies one.
    screen: () => import('./ImmersiveWebViewBrowser'),
    example: { url: '/sandbox/pages/portal.html' },
  }),
  DataAssistant: route<Omit<Page, 'url'> & { serviceUrl: string }>({
    title: '数据助理',
    screen: () => import('./DataAssistant'),
    example: { serviceUrl: '/sandbox/pages/portal.html', headerShown: false },
  }),
  SupplyChainManagement: route<(PageParams & { title?: string }) | undefined>({
    title: '供应链协同',
    page: AppConfig.SUPPLY_CHAIN_MANAGMENT_URL,
    // The parameters may be `undefined`, so this screen can be opened by name alone; its address
    // comes from the configuration and not from the caller.
    screen: () => import('./SupplyChainManagement'),
  }),
  GoodLifePlatform: route({ title: '生活服务', page: AppConfig.LIFE_URL, screen: () => import('./GoodLifePlatform') }),
  ApplicationMall: route<PageParams & { url: string }>({
    title: '应用商城',
    // Here the caller has to pass the address, unlike `GoodLifePlatform` above, whose page is
    // configured.
    screen: () => import('./ApplicationMall'),
    example: { url: '/sandbox/pages/portal.html' },
  }),
  VelkorTutorial: route({ title: 'platform.velkor_fool_tutorial_btn', screen: () => import('./VelkorTutorial') }),
  ReturnRegister: route<PageParams | undefined>({
    title: '返岗登记',
    page: AppConfig.RETURN_REGISTER_URL,
    screen: () => import('./ReturnRegister'),
  }),

  FeatureTestPage: route({ title: '诊断工具', screen: () => import('./diagnostics/FeatureTestPage') }),
  DeviceIdTestPage: route({ title: '设备标识检测', screen: () => import('./diagnostics/DeviceIdTestPage') }),
  VoiceInputTestPage: route({ title: '语音输入测试', screen: () => import('./diagnostics/VoiceInputTestPage') }),
  DeepSeekTestPage: route({ title: 'DeepSeek 日程解析', screen: () => import('./diagnostics/DeepSeekTestPage') }),
};
