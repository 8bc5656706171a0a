import { AppConstants } from '@/config/AppConstants';
import { openByName } from '@/navigation/NavigationService';
import { webAddress } from '@/utils/webAddress';
import { showText } from './showText';

/** What the personal centre makes of a scanned code: the canteen's till, a web page, or a text to copy. */
export async function openScanned(data: string) {
  if (!data) return;
  if (data === AppConstants.SCAN_TO_PAY && openByName('FSVelkorScanToPay')) return;
  const url = webAddress(data)?.href;
  if (url && openByName('GeneralWebViewBrowser', { url })) return;
  await showText(data);
}
