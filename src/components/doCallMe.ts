import { CopyToClipboard } from '@/utils/ComUtils';
import { GoPhoneCall, phoneLink } from '@/utils/phones';
import { choose } from './overlay/dialogs';

/** Offers to copy somebody's number or to ring it. What is no phone number can only be copied. */
export async function doCallMe({ name, position, phone }: { name?: string; position?: string; phone: string }) {
  const title = [name, position, phone].filter(Boolean).join(' ');
  const choices = [
    { text: '复制号码', value: CopyToClipboard },
    ...(phoneLink(phone) ? [{ text: '呼叫号码', value: GoPhoneCall }] : []),
  ];
  await (await choose<(phone: string) => unknown>(choices, title))?.(phone);
}
