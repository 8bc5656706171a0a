import { gpsDevices } from '../attendance/clockIn';
import type { Company } from '../base/company';
import { backEnd, main, refuse } from '../base/sandbox';

/** What the homes ask for, and the other side of the codes that their scan button reads. */

/** Codes that are good once. */
const used = (company: Company) => company.state('usedCodes', () => new Set<string>());
const redeem = (company: Company, code: string) => {
  if (used(company).has(code)) return false;
  used(company).add(code);
  return true;
};

main.post('/api/Operator/QRCodeScanLogin', 'code', ({ company, args }) => {
  if (!redeem(company, args.code)) refuse('二维码已失效，请刷新后重新扫描');
});

main.post('/api/Attendance/UpdateDeviceOperatorInfo', 'deviceCode', ({ company, me, args }) => {
  const device = gpsDevices(company).all.find(({ code }) => args.deviceCode.includes(code)) ?? refuse('设备不存在');
  device.operatorGuid = me.userGuid;
});

/** The two web consoles: they know a waiting sign-in by the token in the code. */
for (const name of ['kanban', 'wxzc'])
  backEnd(name, { wrap: (data) => data }).open.get('/confirm', 'personName', ({ company, request }) => {
    const token = request.headers.get('x-auth-token');
    return token && redeem(company, name + token) ? { code: 'SUCCESS' } : { code: '500', msg: '登录请求已过期' };
  });
