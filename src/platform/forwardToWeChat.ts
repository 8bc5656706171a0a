import { WeChatShare } from '@/platform/weChat';
import { CopyToClipboard } from '@/utils/ComUtils';

interface Forwarded {
  title: string;
  description: string;
  webpageUrl: string;
  /** What goes to the clipboard, with the link behind it, where WeChat can't be reached. */
  words: string;
}

/** Hands a link on to somebody by WeChat or, where that can't be reached, by the clipboard. */
export async function forwardToWeChat({ words, ...page }: Forwarded) {
  try {
    if (await WeChatShare.isWeChatInstalled()) return await WeChatShare.shareWebpage(page);
  } catch {
    // The link goes to the clipboard.
  }
  await CopyToClipboard(words + page.webpageUrl, '未能拉起微信，链接已复制');
}
