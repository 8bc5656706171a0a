import { choose } from '@/components/overlay/dialogs';
import { CopyToClipboard, GoPhoneCall } from '@/utils/ComUtils';
import { told } from '@/utils/told';

/** Asks whether to ring somebody or to copy the number. */
export async function doCallMe(name: string, phone: string) {
  const options = [
    { text: '复制号码', value: 'copy' },
    { text: '呼叫号码', value: 'call' },
  ] as const;
  const chosen = await choose(options, told`${name} ${phone}`);
  if (chosen === 'copy') await CopyToClipboard(phone);
  if (chosen === 'call') GoPhoneCall(phone);
}
