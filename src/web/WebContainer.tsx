import { ChevronLeft, CloudOff, ExternalLink, Globe, X } from 'lucide-react';
import { type ReactNode, useEffect, useReducer, useRef, useState } from 'react';
import { changedBelow } from '@/api/changes';
import { Notice, useFailure } from '@/components/EmptyView';
import { NorBtn } from '@/components/NorBtn';
import { BottomBar } from '@/components/Page';
import { useLoad } from '@/components/useLoad';
import { pressBack } from '@/navigation/history';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { openApp } from '@/platform/apps';
import { platform } from '@/platform/shell';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { forPage, hostedAddress, isCompanyPage, mayRunScripts, readCommand } from './bridge';
import { FloatingControl } from './FloatingControl';
import { RUNNING, useSight } from './useSight';

type CommonCommand = 'go_home' | 'back' | 'goto' | 'injectedJavaScript';

interface HostedPage {
  /** Where the page is, or what finds it out. */
  address: string | undefined | (() => Promise<string>);
  /** Without one the head says what the page calls itself, or which site it is from. */
  title?: string;
  /** The arrow goes back within the page first; without it the head's own arrow closes the screen. */
  buttons?: readonly ('back' | 'close')[];
  /** False: the page has the whole window, and a small button floats over it. */
  headerShown?: boolean;
  /** What the page may ask for. One that can't ask for the record gets it after every load. */
  commands: readonly CommonCommand[];
  /** What only this page may ask for; `answer` sends it a text. */
  on?: Record<string, (answer: (text: string) => void) => unknown>;
  /** The page posts bare words in place of JSON. */
  words?: boolean;
  /** What the page gets to know; it stays the same as long as the screen is open. */
  record: object;
}

const documentRights = 'allow-same-origin allow-popups';
const pageRights = `${documentRights} allow-popups-to-escape-sandbox allow-scripts allow-forms allow-modals allow-downloads`;

/** Shows a web page inside the application and does what the company's own pages ask for. */
export function WebContainer({ address, title, headerShown = true, ...page }: HostedPage) {
  const { buttons = ['back', 'close'], commands, on = {}, words, record } = page;
  const { back, isInFront } = useScreen<'GeneralWebViewBrowser'>();
  const [attempt, retry] = useReducer((count: number) => count + 1, 0);
  // What people change there, nobody here hears of.
  useEffect(changedBelow, []);
  const place = useLoad(async () => hostedAddress(typeof address === 'function' ? await address() : address), {
    deps: [attempt],
  });
  const url = place.data;
  const onlyOutside = url?.protocol === 'http:' && location.protocol === 'https:';
  const isOurs = !!url && isCompanyPage(url);
  const frame = useRef<HTMLIFrameElement>(null);
  const { sight, onSign, onLoad } = useSight(onlyOutside ? undefined : url, attempt);
  const [ownTitle, setOwnTitle] = useState('');
  const [detail] = useState(() => forPage(record));

  // Which of the company's sites the page is on: a link may have led from one to another.
  const site = useRef('');
  const answer = (message: unknown) => site.current && frame.current?.contentWindow?.postMessage(message, site.current);
  const sendRecord = () => answer({ appInfo: detail });
  // A page that can't ask gets the record once it has loaded and has spoken, in whichever order the browser tells.
  const isLoaded = useRef(false);
  const offerRecord = () => isLoaded.current && !commands.includes('injectedJavaScript') && sendRecord();
  const common: Record<CommonCommand, (payload: unknown) => unknown> = {
    go_home: () => push('TabScreen', { screen: 'Home' }),
    back,
    goto: (payload) => {
      const { url, title } = (payload ?? {}) as { url?: unknown; title?: unknown };
      if (url && typeof url === 'string') void push('GeneralWebViewBrowser', { url, title: String(title || '') });
    },
    injectedJavaScript: sendRecord,
  };
  const hear = ({ source, origin, data }: MessageEvent) => {
    if (!source || source !== frame.current?.contentWindow) return;
    onSign(data);
    const sender = hostedAddress(origin);
    if (!sender || !isCompanyPage(sender)) return;
    site.current = origin;
    if (data === RUNNING) offerRecord();
    const asked = readCommand(data, words);
    if (!asked) return;
    const { command, payload } = asked;
    // A page that nobody sees can't move the application.
    if (command !== 'injectedJavaScript' && !isInFront()) return;
    if (commands.includes(command as CommonCommand)) common[command as CommonCommand](payload);
    else if (Object.hasOwn(on, command)) on[command]?.(answer);
  };
  const latest = useRef(hear);
  latest.current = hear;
  useEffect(() => {
    const listener = (event: MessageEvent) => latest.current(event);
    addEventListener('message', listener);
    return () => removeEventListener('message', listener);
  }, []);

  const loaded = () => {
    const own = ownDocument(frame.current);
    const scale = getComputedStyle(document.documentElement).getPropertyValue('--font-scale');
    own?.documentElement.style.setProperty('--font-scale', scale);
    setOwnTitle(own?.title ?? '');
    onLoad(!!own);
    isLoaded.current = true;
    offerRecord();
  };

  const host = url && url.origin !== location.origin ? url.host : undefined;
  useHeader({
    title: title ?? (ownTitle || host),
    hidden: !headerShown,
    left: buttons.includes('back')
      ? { label: translate('platform.back'), icon: ChevronLeft, onPress: pressBack }
      : undefined,
    right: buttons.includes('close') && { label: '关闭', icon: X, onPress: back },
  });

  const failed = place.failed || sight === 'failed';
  const { refused, words: reason } = useFailure(place.failed);
  return (
    <div className="relative flex min-h-0 flex-1 flex-col bg-card">
      {(place.loading || (url && !onlyOutside && sight === 'loading')) && <LoadBar />}
      {url && !onlyOutside && (
        <iframe
          key={attempt}
          ref={frame}
          title={title || ownTitle || url.host}
          src={url.href}
          sandbox={mayRunScripts(url) ? pageRights : documentRights}
          allow={isOurs ? 'fullscreen; geolocation' : 'fullscreen'}
          onLoad={loaded}
          className={`w-full flex-1 border-0 ${failed ? 'invisible' : ''}`}
        />
      )}
      {sight === 'unseen' && (
        <BottomBar>
          <p className="type-13 basis-full text-soft">没看到内容？有些网站只能在浏览器里打开。</p>
          <NorBtn text="重新加载" look="plain" onPress={retry} className="flex-1" />
          <OwnTab url={url!} className="flex-2" />
        </BottomBar>
      )}
      {failed && (
        <Cover icon={CloudOff} title="数据加载失败" text={(refused && reason) || '请确保你的手机已经联网'}>
          <NorBtn text="重新加载" onPress={retry} />
          {url && <OwnTab url={url} />}
        </Cover>
      )}
      {onlyOutside && (
        <Cover icon={Globe} title="请在浏览器里打开" text="这个网站的连接没有加密，不能在应用里显示。">
          <OwnTab url={url} />
        </Cover>
      )}
      {!url && !place.loading && !place.failed && <Refused address={address} />}
      {!headerShown && <FloatingControl title={title || ownTitle || host} url={url} onReload={retry} />}
    </div>
  );
}

/** The page, if the application may look into it: only one of its own site, and only when there is something on it. */
function ownDocument(frame: HTMLIFrameElement | null) {
  try {
    return frame?.contentDocument?.body?.textContent?.trim() ? frame.contentDocument : undefined;
  } catch {
    return undefined;
  }
}

/** Nobody tells how far the page is, so the bar only shows that it is under way. */
const LoadBar = () => (
  <div
    role="progressbar"
    aria-label={translate('platform.loading')}
    className="absolute top-0 left-0 z-1 h-0.5 w-11/12 bg-action transition-[width] duration-[12s] ease-out starting:w-0"
  />
);

const OwnTab = ({ url, className = '' }: { url: URL; className?: string }) => (
  <a
    href={url.href}
    target="_blank"
    rel="noreferrer"
    className={`type-15 inline-flex min-h-11 items-center justify-center gap-2 rounded-m bg-fill px-4 py-1.5 font-semibold shadow-edge active:opacity-90 ${className}`}
  >
    <ExternalLink aria-hidden className="box-20" />
    在新标签页打开
  </a>
);

const Cover = (props: { icon: typeof Globe; title: string; text?: string; children?: ReactNode }) => (
  <div role="alert" className="absolute inset-0 flex bg-page">
    <Notice hue="food" {...props} />
  </div>
);

/** An address that isn't a web page's. A link to the App Store is left to the phone that has one. */
function Refused({ address }: { address: HostedPage['address'] }) {
  const isStoreLink = typeof address === 'string' && /^itms-appss/i.test(address);
  useEffect(() => {
    if (!isStoreLink) return;
    if (platform() !== 'ios') ToastUtils.info('请到应用市场下载');
    else void openApp(address).then((opened) => opened || ToastUtils.info('无法打开应用商店'));
  }, []);
  return <Cover icon={Globe} title="打不开这个地址" text="它不是网页的地址。" />;
}
