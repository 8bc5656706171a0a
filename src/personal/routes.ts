/*
 * Maps route names to a title and a loader for the screen. The imports sit inside functions, so a
 * screen's code is fetched when its loader is called and not along with this table. The type
 * argument of `route` states the parameters, and a union with undefined lets a screen open without
 * them.
 */
import type { Announcement, Banner } from '@/api/BaseApiService';
import { route } from '@/navigation/route';

/**
 * Serves as the example for `AnnouncementDetail`, whose parameters are required. The other routes
 * with parameters can do without and give no example.
 */
const announcement: Announcement = { id: '1', title: '放假安排', message: '周五放假', createTime: '2027-03-09 18:00' };

/** What hangs off the personal centre: messages, settings, and what the company announces. */
export const routes = {
  Message: route({ title: '我的消息', screen: () => import('./messages/Message') }),
  MyBusinessCard: route({ title: '我的名片', screen: () => import('./MyBusinessCard') }),

  AccountSettings: route({ title: '账号设置', screen: () => import('./AccountSettings') }),
  MessageNotificationSetting: route({ title: '消息通知设置', screen: () => import('./MessageNotificationSetting') }),
  AboutPrivacySetting: route({ title: '隐私', screen: () => import('./AboutPrivacySetting') }),
  AccountCloseTips: route({ title: '注销须知', screen: () => import('./AccountCloseTips') }),

  HomeModeSwitch: route({ title: '首页切换', screen: () => import('./display/HomeModeSwitch') }),
  SwitchIconforShowy: route({ title: '切换图标', screen: () => import('./display/SwitchIconforShowy') }),
  EldersModeSetting: route({ title: '关怀模式', screen: () => import('./display/EldersModeSetting') }),
  FontSizeSliderAdjust: route({ title: '字体大小', screen: () => import('./display/FontSizeSliderAdjust') }),

  AnnouncementList: route<{ isShowPublishBtn?: boolean } | undefined>({
    title: '企业公告',
    screen: () => import('./announcements/AnnouncementList'),
  }),
  AnnouncementDetail: route<{ item: Announcement }>({
    title: '公告',
    screen: () => import('./announcements/AnnouncementDetail'),
    example: { item: announcement },
  }),
  SendAnnouncement: route<{ item?: Announcement } | undefined>({
    title: 'management.send_announcement_title',
    // `item` is optional here, unlike in the detail route, so this screen also opens without an
    // existing announcement.
    screen: () => import('./announcements/SendAnnouncement'),
  }),

  EnterpriseBannerManagement: route({
    title: '首页封面',
    screen: () => import('./banners/EnterpriseBannerManagement'),
  }),
  EnterpriseAddBannerInfo: route<{ item?: Banner; tabIndex?: 0 | 1 } | undefined>({
    title: '封面',
    // Both parameters are optional, and `tabIndex` accepts just 0 or 1.
    screen: () => import('./banners/EnterpriseAddBannerInfo'),
  }),
};
