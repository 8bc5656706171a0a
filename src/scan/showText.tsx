import { ask } from '@/components/overlay/dialogs';
import { CopyToClipboard } from '@/utils/ComUtils';

/** Shows a scanned text that asks for nothing, to be copied. */
export async function showText(text: string) {
  if (await ask('扫描内容', { fact: text, yes: '复制文字', no: '不用了' }))
    await CopyToClipboard(text, '已复制到剪切板');
}
