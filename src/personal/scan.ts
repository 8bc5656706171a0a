import { ask } from '@/components/overlay/dialogs';
import { AppConstants } from '@/config/AppConstants';
import { openByName, push } from '@/navigation/NavigationService';
import { CopyToClipboard } from '@/utils/ComUtils';
import { webAddress } from '@/utils/webAddress';

/** What the personal centre makes of a scanned code: the canteen's till, a web page, or a text to copy. */
export async function openScanned(data: string) {
  if (!data) return;
  if (data === AppConstants.SCAN_TO_PAY && openByName('FSVelkorScanToPay')) return;
  const url = webAddress(data)?.href;
  if (url && openByName('GeneralWebViewBrowser', { url })) return;
  if (await ask(data, { title: '扫描内容', yes: '复制' })) await CopyToClipboard(data, '已复制到剪切板');
}

export const scan = () => push('BarcodeScanner', { callback: ({ data }) => void openScanned(data) });
