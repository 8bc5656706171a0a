import type { Permission, PickedPerson } from '@/utils/people';
import { client } from './client';

const { get, list, load, post, loadAll } = client();

/** The message and company operations of the main back end. */
export const BaseApiService = {
  GetOperatorListByPage: list<{ Status: string; Filter: string }, PickedPerson>('/api/Operator/GetOperatorListByPage'),
  GetOperatorMobileRoles: loadAll<Permission>('/api/Operator/GetOperatorMobileRoles'),
  /** The signed-in person's profile, and what waits for their decision. */
  MyDe: get<{ operatorGuid: string } | undefined, MyDe>('/api/Attendance/MyDe'),
  GetMyMessages: list<{ operatorID: string; isRead: boolean }, Message>('/api/Message/GetMyMessages'),
  UpdateMyMessages: post<{ messageID: string; operatorID: string }>('/api/Message/UpdateMyMessages'),
  /** `mGuids`: the messages' ids, joined by ",". */
  DeleteMyMessages: post<{ operatorID: string; mGuids: string }>('/api/Message/DeleteMyMessages'),
  /** The code that opens the doors, for a few minutes. */
  GetQRCode: get<{ isStatic: boolean }, PassCode>('/api/Operator/GetQRCode'),
  UpdateLogoutTime: post<{ phoneNumber: string; deviceId: string }>('/api/Operator/UpdateLogoutTime'),
  /** The newest Android package. */
  getUpdateFileInfo: get<{ fileName: string }, { version?: string; fileName?: string } | null>(
    '/api/System/getUpdateFileInfo',
  ),

  /** The short name of the person's tenant. */
  GetAbbreviationById: load<string | null>('/api/Organization/GetAbbreviationById'),
  /** The widgets of the person's workbench, in their order. */
  GetHomePageComponentList: loadAll<HomePageComponent>('/api/HomePageComponent/GetHomePageComponentList'),
  GetNoticeTopOneInList: load<Announcement | null>('/api/Notice/GetNoticeTopOneInList'),
  GetAttendanceNoticeList: list<object | undefined, Announcement>('/api/Notice/GetAttendanceNoticeList'),
  CreatOrUpdateAttendanceNotice: post<FormData>('/api/Notice/CreatOrUpdateAttendanceNotice'),
  DeleteAttendanceNotice: post<{ guid: string }>('/api/Notice/DeleteAttendanceNotice'),

  GetBannerListByMobile: loadAll<Banner>('/api/Banner/GetBannerListByMobile'),
  CreatOrUpdateBanner: post<FormData>('/api/Banner/CreatOrUpdateBanner'),
  DeleteBanner: post<{ guid: string }>('/api/Banner/DeleteBanner'),
};

export interface HomePageComponent {
  id: string;
  /** Which widget it is. */
  code: string;
}

/** A person's real name with their identity card; the pictures are paths, relative to the picture server. */
export interface RealNameRecord {
  realName?: string | null;
  /** The number of the identity card. */
  realID?: string | null;
  address?: string | null;
  idCardFrontUrl?: string | null;
  idCardBackUrl?: string | null;
  /** The personal photo. */
  image?: string | null;
}

export interface PassCode {
  /** The text that the QR code carries. */
  code: string;
  createTime?: string | null;
  expirationTime?: string | null;
}

export interface MyDe {
  operatorModel?: {
    realName: string;
    departmentName?: string;
    position?: string;
    /** Path of the photo, relative to the picture server. */
    image?: string | null;
  };
  myAuditCount: number;
  myGuaranteeCount: number;
}

export interface Message {
  id: string;
  msgTitle: string;
  msgContent: string;
  /** "2027-03-09 18:00", or empty. */
  msgDateTime?: string;
  isRead?: boolean;
}

export interface Announcement {
  id: string;
  title: string;
  message: string;
  /** 0: at the top of the list. */
  sortNo?: number;
  createTime: string;
}

export interface Banner {
  id: string;
  title: string;
  content: string;
  /** Where the picture comes from: 0 a template, 1 the album. */
  tabIndex: 0 | 1;
  /** Of a template: its group, and its place in the group. */
  imgRow?: number;
  imgColumn?: number;
  /** Path of the picture, relative to the picture server. */
  imageUrl: string;
}
