/*
 * Reports an error at once when the application is in the background. Otherwise it asks for the
 * permission, then starts the position request, and hands back a function that cancels both.
 */
import { inBackground, requestLocationPermission } from '@/platform/position';
import { getCurrentLocation } from '../LocationUtils';
import type { LocationRequest } from './diagnostics';

/** Asks for a position once the application is in front and has the permission. */
export const requestWithPermission: LocationRequest = (options, onSuccess, onError) => {
  let active = true;
  let cancel: (() => void) | undefined;
  const fail = (error: unknown) => active && onError(error);
  const ask = async () => {
    const reason = '需要获取您的位置，若不允许，将无法正常使用定位功能';
    const granted = await requestLocationPermission(reason).catch((error: Error) => {
      // Code 1 is the one isPermissionError recognises, here and for a refusal below.
      throw { code: 1, message: error.message };
    });
    if (!granted) throw { code: 1, message: '请开启应用定位权限后重试' };
    // The caller may have cancelled while the permission was being asked; then no request starts.
    if (active) cancel = getCurrentLocation(options, (fix) => active && onSuccess(fix), fail);
  };
  if (inBackground()) fail({ code: 'LOCATION_BACKGROUND', message: '请在前台测试定位' });
  else ask().catch(fail);
  return () => {
    active = false;
    cancel?.();
  };
};
