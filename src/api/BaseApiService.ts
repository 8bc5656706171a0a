import type { Permission, PickedPerson } from '@/utils/people';
import { client } from './client';
import type { UserInfo } from './session';

const { get, list, load, post, loadAll } = client();
const harmless = true;

/** The account, message and company operations of the main back end. */
export const BaseApiService = {
  login: post<{ credential: string; password: string; deviceId: string | null; tid: number | null }, UserInfo>(
    '/api/Operator/Login',
    { harmless },
  ),
  SMSLogin: post<
    {
      credential: string;
      verificationCode: string;
      verificationKey?: string;
      tenantId: number | null;
      deviceId: string | null;
    },
    UserInfo
  >('/api/Operator/SMSLogin', { harmless }),
  /** Sends a code by text message and answers the key that belongs to it. */
  SendLoginVerificationCode: post<{ PhoneNumber: string }, string>('/api/Operator/SendLoginVerificationCode', {
    harmless,
  }),
  /** The same, for whoever has signed in. */
  SendSMSVerificationCode: post<{ PhoneNumber: string }, string>('/api/Operator/SendSMSVerificationCode', { harmless }),
  /** The same, for whoever has passed the captcha: its result travels along. */
  ValidateCaptcha: post<{ phonenumber: string }, string>('/api/Operator/ValidateCaptcha', { harmless }),
  CheckIsMainDevice: get<{ deviceId: string | null; credential: string; tenantId: number }, unknown>(
    '/api/Operator/CheckIsMainDevice',
  ),
  SwitchMainDevice: post<{
    phoneNumber: string;
    deviceId: string;
    verificationCode: string;
    verificationKey: string;
    tenantId: number | null;
  }>('/api/Operator/SwitchMainDevice'),
  TerminalReg: post<{
    terminalType: string;
    terminalMac: string;
    terminalIP: string | null;
    terminalNo: string | null;
    firmwareVersion: string;
  }>('/api/Operator/TerminalReg'),
  resetPwd: post<{ phoneNumber: string; newPwd: string; verificationCode: string; verificationKey?: string }>(
    '/api/Operator/resetPwd',
  ),
  changePwd: post<{ userGuid: string; oldPwd: string; newPwd: string }>('/api/Operator/changePwd'),
  /** Asks for a trial account; somebody reviews it later. */
  accountTrial: post<{
    name: string;
    socialCreditNo: string;
    realName: string;
    phoneNumber: string;
    verificationKey?: string;
    verificationCode: string;
  }>('/api/Operator/accountTrial'),
  GetOperatorLoginLogs: get<{ OperatorGuid?: string }, unknown>('/api/Operator/GetOperatorLoginLogs'),
  /** Tells the server who has scanned the code of a sign-in that waits on a computer's screen. */
  scannetLoginQRCode: post<{ codeId: string }>('/api/Operator/scannetLoginQRCode'),
  /** Lets a canteen terminal in; takes what its code says. */
  QRCodeScanLogin: post<{ code: string }>('/api/Operator/QRCodeScanLogin'),
  /** Decides on a sign-in that waits on a computer's screen. */
  bindLoginQRCode: post<{ codeId: string; isAllow: boolean; tenantId: string }>('/api/Operator/bindLoginQRCode'),
  /** Decides on a colleague's request to see sensitive data. */
  authVerificationCodeConfirm: post<{ name: string; userId: string; isApprove: boolean; code: string | number }>(
    '/api/Operator/authVerificationCodeConfirm',
  ),
  GetOperatorListByPage: list<{ Status: string; Filter: string }, PickedPerson>('/api/Operator/GetOperatorListByPage'),
  GetOperatorMobileRoles: loadAll<Permission>('/api/Operator/GetOperatorMobileRoles'),
  /** The signed-in person's profile, and what waits for their decision. */
  MyDe: get<{ operatorGuid: string } | undefined, MyDe>('/api/Attendance/MyDe'),
  GetMyMessages: list<{ operatorID: string; isRead: boolean }, Message>('/api/Message/GetMyMessages'),
  UpdateMyMessages: post<{ messageID: string; operatorID: string }>('/api/Message/UpdateMyMessages'),
  /** `mGuids`: the messages' ids, joined by ",". */
  DeleteMyMessages: post<{ operatorID: string; mGuids: string }>('/api/Message/DeleteMyMessages'),
  /** Stores the photo and answers its path. */
  UpMyHeadPhoto: post<FormData, string>('/api/Operator/UpMyHeadPhoto'),
  GetRealNameAuth: get<{ opid: string }, RealNameRecord | null>('/api/Operator/GetRealNameAuth'),
  /** Takes `OperatorId`, `RealID`, `RealName`, `Address`, and a `file` for each side of the identity card. */
  RealNameAuth: post<FormData>('/api/Operator/RealNameAuth'),
  /** Stores the photo of the real-name record and answers its path. */
  UpMyPhoto: post<FormData, string>('/api/Operator/UpMyPhoto'),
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
