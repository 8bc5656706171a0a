/*
 * Shows what is known of a person as the title of two choices and hands the number to the chosen
 * one.
 */
import { choose } from '@/components/overlay/dialogs';
import { CopyToClipboard, GoPhoneCall } from '@/utils/ComUtils';

/** Offers to call somebody or to copy the number. */
export async function doCallMe({ name, position, phone }: { name?: string; position?: string; phone: string }) {
  const title = [name, position, phone].filter(Boolean).join(' ');
  const choices = [
    { text: '呼叫号码', value: GoPhoneCall },
    { text: '复制号码', value: CopyToClipboard },
  ];
  // Each value is itself the function to run; without a choice nothing is called.
  await (await choose<(phone: string) => unknown>(choices, title))?.(phone);
}
