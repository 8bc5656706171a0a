/*
 * Carries out the action that scanAction reads from a scanned text: it opens a screen, sends a
 * request or shows the text. A refusal caught by agreed() ends the action quietly, while a screen
 * that doesn't open or a failed PLM login rejects to the caller.
 */
import { AccountApi } from '@/api/AccountApi';
import { send } from '@/api/http';
import { KQApiService } from '@/api/KQApiService';
import { PLM_TOKEN, PlmTokenApiService } from '@/api/PlmTokenApiService';
import { ownToken, userUtil } from '@/api/session';
import { fromHere } from '@/navigation/here';
import { openByName } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { scanAction } from './scanAction';
import { showText } from './showText';

interface Scan {
  result: { data: string };
  /** Runs after a field device was bound to the user. */
  onEquipmentBound?: () => void;
}

const open = (route: string, params?: object) => {
  if (!openByName(route, params)) throw new Error(`no screen ${route}`);
};

/** Whether the server agreed; if not, the user has read why. */
const agreed = (request: Promise<unknown>) =>
  request.then(
    () => true,
    () => false,
  );

/** Lets the console in whose sign-in waits on its screen: the scan itself is the consent. */
async function signInToConsole(address: string, token: string) {
  // The catch covers send alone: its failure leaves no code and no msg, so the general failure
  // text is shown. A rejection of ownToken, awaited before send is called, goes on to the caller.
  const answer = await send({
    method: 'get',
    url: address,
    params: { personName: userUtil.getUser()?.userGuid },
    headers: { ...(await ownToken()), 'X-Auth-Token': token, accept: '*/*' },
  }).catch(() => undefined);
  const { code, msg } = (answer?.body ?? {}) as { code?: string | number; msg?: string };
  // The code may come as a number or as text: 200 and "200" both count as success, while a missing
  // one becomes "undefined" and doesn't.
  ToastUtils.info(['SUCCESS', '200'].includes(String(code)) ? '扫码授权成功' : msg || '扫码授权失败');
}

/** Does what a scanned code asks for. What goes wrong beyond a server's refusal is the caller's to tell. */
export async function handleScanCodeResult({ result, onEquipmentBound }: Scan): Promise<void> {
  const action = scanAction(result.data);
  const here = fromHere();
  // The kind 'nothing' has no case here, so it ends without any effect.
  switch (action.kind) {
    case 'open':
      return open(action.route, action.params);
    case 'broken':
      return void ToastUtils.info('二维码异常', 1);
    case 'webSignIn':
      if ((await agreed(AccountApi.scannetLoginQRCode({ codeId: action.item.codeId }))) && here.isInFront())
        open('LoginByScan', { item: action.item });
      return;
    case 'canteenSignIn':
      if (await agreed(AccountApi.QRCodeScanLogin({ code: action.text }))) ToastUtils.info('扫码登录成功');
      return;
    case 'bindDevice':
      // Sends the whole scanned text, mark included, as scanAction hands it on.
      if (!(await agreed(KQApiService.UpdateDeviceOperatorInfo({ deviceCode: action.text })))) return;
      ToastUtils.info('绑定外勤设备成功');
      return onEquipmentBound?.();
    case 'consoleSignIn':
      return signInToConsole(action.address, action.token);
    case 'plmReport': {
      // Asks for a new token each time, unlike plmPage below, which uses the kept one.
      const { access_token } = await PlmTokenApiService.login();
      if (here.isInFront()) open('GeneralWebViewBrowser', { url: action.url, plmToken: access_token });
      return;
    }
    case 'plmPage': {
      const plmToken = PLM_TOKEN.get();
      return plmToken
        ? open('GeneralWebViewBrowser', { url: action.url, plmToken })
        : open('PLMLogin', { redirectUrl: action.url });
    }
    case 'link':
      return open('GeneralWebViewBrowser', { url: action.url });
    case 'text':
      return showText(action.text);
  }
}
