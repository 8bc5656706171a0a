/*
 * Registers the routes around an account's access: codes by SMS, signing in, the main device,
 * passwords, login logs and the approval of sensitive data. Routes under `main.open` find the
 * account by the phone number or credential they are sent, while those under `main` work on the
 * signed-in person, `me`. A code is used in two steps: `checkCode` tests it and returns a function
 * that spends it.
 */
import { findAccount, signIn } from '../base/account';
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import { isMainDevice, loginLogs, setMainDevice } from '../base/devices';
import { allow, main, refuse } from '../base/sandbox';
import { checkCode, sendCode } from '../base/smsCodes';

/**
 * The handlers go on with the result unchecked, so they count on `refuse` to end the call and
 * never return.
 */
const accountOf = (company: Company, credential: string) =>
  findAccount(company, credential) ?? refuse('该手机号没有开通账号');

main.open.post('/api/Operator/SendLoginVerificationCode', 'PhoneNumber', ({ company, args }) => {
  // Called only for its refusal, so that a number without an account gets no code.
  accountOf(company, args.PhoneNumber);
  return sendCode(company, args.PhoneNumber);
});

main.open.post('/api/Operator/SMSLogin', 'credential verificationCode', ({ company, args }) => {
  const spend = checkCode(company, args.credential, args.verificationCode, args.verificationKey);
  const answer = signIn(company, accountOf(company, args.credential), args.tenantId, args.deviceId);
  // Whoever still has to choose a tenant sends the same code again.
  if (answer.token) spend();
  return answer;
});

main.open.get('/api/Operator/CheckIsMainDevice', 'credential tenantId', ({ company, args }) =>
  isMainDevice(company, accountOf(company, args.credential), args.tenantId, args.deviceId),
);

main.open.post(
  '/api/Operator/SwitchMainDevice',
  'phoneNumber deviceId verificationCode verificationKey tenantId',
  ({ company, args }) => {
    if (!args.deviceId) return refuse('无法识别当前设备');
    // The second pair of brackets spends the code at once, unlike in SMSLogin, where it has to
    // last for a second request.
    checkCode(company, args.phoneNumber, args.verificationCode, args.verificationKey)();
    setMainDevice(company, accountOf(company, args.phoneNumber), args.tenantId, args.deviceId);
  },
);

interface Terminal {
  id: string;
  operatorGuid: string;
  terminalNo: string;
}
const terminals = collection<Terminal>('terminal', () => []);

main.post(
  '/api/Operator/TerminalReg',
  'terminalType terminalMac terminalIP terminalNo firmwareVersion',
  ({ company, me, args }) => {
    terminals(company).add({ operatorGuid: me.userGuid, terminalNo: args.terminalNo });
  },
);

main.open.post('/api/Operator/resetPwd', 'phoneNumber newPwd verificationCode', ({ company, args }) => {
  checkCode(company, args.phoneNumber, args.verificationCode, args.verificationKey)();
  accountOf(company, args.phoneNumber).password = args.newPwd;
});

main.post('/api/Operator/changePwd', 'userGuid oldPwd newPwd', ({ me, args }) => {
  allow(args.userGuid === me.userGuid);
  if (args.oldPwd !== me.password) refuse('当前密码不正确');
  if (args.newPwd === me.password) refuse('新密码不能与当前密码相同');
  me.password = args.newPwd;
});

main.get('/api/Operator/GetOperatorLoginLogs', 'OperatorGuid', ({ company, me, args }) => {
  allow(args.OperatorGuid === me.userGuid);
  const items = loginLogs(company).all.filter((log) => log.operatorGuid === me.userGuid);
  return { items: items.map(({ operatorGuid, loginTime, logoutTime }) => ({ operatorGuid, loginTime, logoutTime })) };
});

main.post('/api/Operator/UpdateLogoutTime', 'phoneNumber', ({ company, me, args }) => {
  // The open entry is this person's on this device with no logout time yet. Without one, the call
  // changes nothing.
  const open = loginLogs(company).all.find(
    (log) => log.operatorGuid === me.userGuid && log.deviceId === args.deviceId && !log.logoutTime,
  );
  if (open) open.logoutTime = new Date().toISOString();
});

/** A newer build for the native shell: none is published here. */
main.open.get('/api/System/getUpdateFileInfo', 'fileName', () => null);

/** Somebody asks to see sensitive data and waits for the approver, whose phone was told. */
interface SensitiveRequest {
  id: string;
  approver: string;
  userId: string;
  code: string;
  /**
   * Undefined while the request waits; true or false once it has been answered.
   */
  approved?: boolean;
}
export const sensitiveRequests = collection<SensitiveRequest>('sensitiveRequest', () => []);

main.post('/api/Operator/authVerificationCodeConfirm', 'name userId isApprove code', ({ company, me, args }) => {
  // Only a request addressed to this person and still unanswered matches, so an answer can't be
  // changed later.
  const request = sensitiveRequests(company).all.find(
    ({ approver, userId, approved }) => approver === me.userGuid && userId === args.userId && approved === undefined,
  );
  if (!request) return refuse('申请不存在或已处理');
  const right = String(args.code) === request.code;
  // Stored before the refusal below: approving with a wrong number sets false and closes the
  // request, and a second try finds nothing. A rejection needs no right number.
  request.approved = args.isApprove && right;
  if (args.isApprove && !right) refuse('数字不正确，没有批准。请对方重新申请');
});
