/*
 * Puts a check before the opening of certain screens. The clock-in functions share one wrapper
 * that asks for the position first and opens the route only if that is granted; the next two read
 * the stored sign-in and decide by the user's data; the last hands over to another application.
 * Where the way is barred, a message takes the place of the screen.
 */
import { loginRes } from '@/api/session';
import { clockReason } from '@/location/clockReason';
import { openApp } from '@/platform/apps';
import { requestLocationPermission } from '@/platform/position';
import { translate } from '@/translations';
import { SnackbarUtils, ToastUtils } from '@/utils/toast';
import { openEntry } from './model';

/** The menu entries that do more than open their screen. */

const withLocation = (route: string, reason: string) => async () => {
  // Where the question itself fails, the screen finds out.
  if (await requestLocationPermission(reason, SnackbarUtils.show).catch(() => true)) await openEntry(route);
  else ToastUtils.show(translate('attendance.allow_location_permission_tips'));
};
export const goAttendanceClock = withLocation('AttendanceClock', clockReason);
export const goAttendanceMultiClock = withLocation('AttendanceMultiClock', clockReason);
export const goAttendanceClockPro = withLocation('AttendanceClockPro', clockReason);
const signReason = '需要获取您的位置，若不允许，将无法使用外勤打卡';
export const workSign = withLocation('WorkOutsideSign', signReason);
export const goWorkOutsideSignRedesign = withLocation('WorkOutsideSignRedesignWatermark', signReason);

/**
 * Without a stored sign-in it ends silently; the message is kept for a user whose list has no
 * address under the code 'dataAssistant'.
 */
export async function goMobileDataAssistant() {
  const user = (await loginRes.load())?.userinfo;
  if (!user) return;
  const serviceUrl = user.serviceAddressInfoOutputs?.find(({ code }) => code === 'dataAssistant')?.serviceUrl;
  if (serviceUrl) await openEntry('DataAssistant', { serviceUrl, headerShown: false });
  else ToastUtils.info('未找到数据助理地址，请联系管理员添加');
}

export async function returnRegister() {
  const userinfo = (await loginRes.load())?.userinfo;
  if (!userinfo) return;
  // Only a stored true exempts; a missing or null flag leads to the form.
  if (userinfo.isExemptReturnWorkApply === true) ToastUtils.show('您是免检状态，无需登记');
  else await openEntry('ReturnRegister', { userinfo });
}

/** The company's mailbox lives in an application of its own. */
export async function goAliMail() {
  // A falsy answer from openApp is taken to mean that the mail application isn't installed.
  if (!(await openApp('alimail://mailbox'))) ToastUtils.show('请先安装阿里邮箱');
}
