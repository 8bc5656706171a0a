/*
 * Opens the supply-chain page with a token in its address and lends it the scanner and the
 * position. `WebContainer` calls `addressWithToken` when it loads and again on every retry, and a
 * stored token spares the request for the account. The page's own commands arrive through `on`,
 * each with an `answer` that posts a text back to it.
 */
import { useEffect, useRef } from 'react';
import { refusal } from '@/api/ApiException';
import { AppConfig } from '@/config/AppConfig';
import { getCurrentLocation } from '@/location/LocationUtils';
import { useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { requestLocationPermission } from '@/platform/position';
import { hideFromScreenshots } from '@/platform/screenCapture';
import { stored } from '@/platform/store';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { WWApiService } from './api';
import { appInfo } from './bridge';
import { encodeToken } from './encodeToken';
import { WebContainer } from './WebContainer';

/** The encoded token; it is asked for anew each day. */
const supplyChainAccount = stored<string>('supplyChainManagmentAccout', 'session', 86_400_000);

async function addressWithToken() {
  let token = await supplyChainAccount.load();
  if (!token) {
    const account = await WWApiService.GetOutsourcingAccount();
    // Throwing makes the load fail, so the container shows its failure cover with a reload button.
    // Nothing has been saved by then, and the next attempt asks for the account again.
    if (!account) throw refusal('没有您的外委账号，请联系管理员');
    token = encodeToken(account);
    await supplyChainAccount.save(token);
  }
  return `${AppConfig.SUPPLY_CHAIN_MANAGMENT_URL}?token=${token}`;
}

type Answer = (text: string) => void;

/** Answers with the position, or with why there is none, as JSON. */
async function getCurrentPosition(answer: Answer) {
  const tell = (outcome: object) => answer(JSON.stringify(outcome));
  // A permission request that itself fails counts as granted: the attempt to locate then tells the
  // page the outcome, success or error, through the same `tell`.
  if (await requestLocationPermission().catch(() => true))
    getCurrentLocation({ enableHighAccuracy: false }, tell, tell);
  else ToastUtils.show(translate('attendance.allow_location_permission_tips'));
}

/** The supply-chain application, in which outside workshops take over goods. */
export default function SupplyChainManagement() {
  const { params } = useScreen<'SupplyChainManagement'>();
  useEffect(hideFromScreenshots, []);
  // The scanner's code comes back long after the command, so the answer waits here; an empty code
  // sends nothing.
  const waiting = useRef<Answer>(undefined);
  const scan = useAsk('BarcodeScanner', (code) => code && waiting.current?.(code));
  const scanCode = (answer: Answer) => {
    waiting.current = answer;
    scan();
  };
  return (
    <WebContainer
      address={addressWithToken}
      title={params.title}
      buttons={['back']}
      words
      commands={['go_home', 'back', 'injectedJavaScript']}
      on={{ scanCode, getCurrentPosition }}
      record={appInfo(params)}
    />
  );
}
