import { shellModule } from './shell';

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
  isWeChatInstalled: async () => !!(await module()?.isWeChatInstalled()),
  async shareWebpage(page: WebPage) {
    const weChat = module();
    if (!weChat) throw new Error('no WeChat');
    await weChat.shareWebpage(page);
  },
};
