import { ask } from '@/components/overlay/dialogs';
import { CopyToClipboard } from '@/utils/ComUtils';

/** Shows a scanned text that asks for nothing, to be copied. */
export async function showText(text: string) {
  if (await ask(<span className="break-all">{text}</span>, { title: '扫描内容', yes: '复制' }))
    await CopyToClipboard(text, '已复制到剪切板');
}
