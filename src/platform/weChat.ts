import { ledAway } from './apps';
import { shellModule, soon } from './shell';

interface WebPage {
  title: string;
  description: string;
  webpageUrl: string;
}
interface WeChatModule {
  isWeChatInstalled(): Promise<boolean>;
  shareWebpage(page: WebPage): Promise<unknown>;
}

const module = () => shellModule<WeChatModule>('WeChatShare');

/** Shares web pages to WeChat by way of the native shell. A browser can't reach WeChat. */
export const WeChatShare = {
  async isWeChatInstalled() {
    const weChat = module();
    return !!weChat && soon(weChat.isWeChatInstalled(), false);
  },
  async shareWebpage(page: WebPage) {
    const weChat = module();
    if (!weChat || !(await ledAway(weChat.shareWebpage(page)))) throw new Error('no WeChat');
  },
};
