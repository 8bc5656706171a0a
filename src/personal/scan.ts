import { ask } from '@/components/overlay/dialogs';
import { AppConstants } from '@/config/AppConstants';
import { openByName, push } from '@/navigation/NavigationService';
import { CopyToClipboard } from '@/utils/ComUtils';

/** The address in a scanned text, if it is one that may be opened. */
export function webAddress(text: string): string | undefined {
  const address = URL.canParse(text.trim()) ? new URL(text.trim()) : undefined;
  return address && ['http:', 'https:'].includes(address.protocol) ? address.href : undefined;
}

/** What the personal centre makes of a scanned code: the canteen's till, a web page, or a text to copy. */
export async function openScanned(data: string) {
  if (!data) return;
  if (data === AppConstants.SCAN_TO_PAY && openByName('FSVelkorScanToPay')) return;
  const url = webAddress(data);
  if (url && openByName('GeneralWebViewBrowser', { url })) return;
  if (await ask(data, { title: '扫描内容', yes: '复制' })) await CopyToClipboard(data, '已复制到剪切板');
}

export const scan = () => push('BarcodeScanner', { callback: ({ data }) => void openScanned(data) });
