import type { RealNameRecord } from './BaseApiService';
import { client } from './client';
import type { UserInfo } from './session';

const { get, post } = client();
const harmless = true;

/** The operations of the main back end by which people sign in and keep their account. */
export const AccountApi = {
  login: post<{ credential: string; password: string; deviceId: string | null; tid: string | null }, UserInfo>(
    '/api/Operator/Login',
    { harmless },
  ),
  SMSLogin: post<
    {
      credential: string;
      verificationCode: string;
      verificationKey?: string;
      tenantId: string | null;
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
  CheckIsMainDevice: get<{ deviceId: string | null; credential: string; tenantId: string }, unknown>(
    '/api/Operator/CheckIsMainDevice',
  ),
  SwitchMainDevice: post<{
    phoneNumber: string;
    deviceId: string;
    verificationCode: string;
    verificationKey: string;
    tenantId: string | null;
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
  /** Stores the photo and answers its path. */
  UpMyHeadPhoto: post<FormData, string>('/api/Operator/UpMyHeadPhoto'),
  GetRealNameAuth: get<{ opid: string }, RealNameRecord | null>('/api/Operator/GetRealNameAuth'),
  /** Takes `OperatorId`, `RealID`, `RealName`, `Address`, and a `file` for each side of the identity card. */
  RealNameAuth: post<FormData>('/api/Operator/RealNameAuth'),
  /** Stores the photo of the real-name record and answers its path. */
  UpMyPhoto: post<FormData, string>('/api/Operator/UpMyPhoto'),
};
