import { useEffect, useRef, useState } from 'react';
import { AppConfig } from '@/config/AppConfig';
import { useBackCloses } from '@/navigation/history';
import { useInFront } from '@/navigation/presses';
import { toTheLetter } from '@/utils/normalized';

const READY_LIMIT = 10_000;

const address = new URL(AppConfig.CAPTCHA_PAGE, location.href);
address.searchParams.set('data', JSON.stringify({ captchaId: AppConfig.CAPTCHA_ID, protocol: 'https://' }));

interface Message {
  type?: string;
  data?: unknown;
}

function parse(text: unknown): Message {
  try {
    return (typeof text === 'string' && (JSON.parse(text) as Message)) || {};
  } catch {
    return {};
  }
}

interface CaptchaProps {
  show: boolean;
  /** The person passed: what the back end wants to see of it. */
  onSuccess: (result: object) => void;
  /** It can't be used. */
  onError: (error: { message?: string }) => void;
  onClose: () => void;
}

/**
 * The captcha, a page in a frame of its own over the whole window. It is loaded with the screen and waits out of
 * sight, so that it opens at once.
 */
export function WebviewDemo(props: CaptchaProps) {
  const { show } = props;
  const frame = useRef<HTMLIFrameElement>(null);
  const handlers = useRef(props);
  handlers.current = props;
  /** A page that didn't come is loaded anew by the next opening. */
  const [page, setPage] = useState<'loading' | 'ready' | 'lost'>('loading');
  const ready = page === 'ready';
  useBackCloses(show, () => handlers.current.onClose());
  useInFront(show);

  useEffect(() => {
    const hear = ({ source, origin, data }: MessageEvent) => {
      if (source !== frame.current?.contentWindow || origin !== address.origin) return;
      const { onSuccess, onError, onClose } = handlers.current;
      const message = parse(data);
      if (message.type === 'ready') setPage('ready');
      if (message.type === 'result') onSuccess(toTheLetter(message.data as object));
      if (message.type === 'error') onError((message.data ?? {}) as object);
      if (message.type === 'close') onClose();
    };
    addEventListener('message', hear);
    return () => removeEventListener('message', hear);
  }, []);

  useEffect(() => {
    if (!show) return;
    if (ready) {
      frame.current?.contentWindow?.postMessage('window.captchaObj.showCaptcha()', address.origin);
      return;
    }
    const giveUp = setTimeout(() => {
      handlers.current.onError({ message: 'captcha_ready_timeout' });
      handlers.current.onClose();
      setPage('lost');
    }, READY_LIMIT);
    return () => clearTimeout(giveUp);
  }, [show, ready]);

  return (
    <div
      className={`fixed inset-0 z-[1000] grid place-items-center bg-ink/45 ${show ? '' : 'invisible -translate-x-full'}`}
    >
      {show && !ready && (
        <p role="status" className="type-15 text-white">
          正在加载安全验证…
        </p>
      )}
      {(show || page !== 'lost') && (
        <iframe
          ref={frame}
          title="安全验证"
          src={address.href}
          // Until the page says that it is ready, the browser's own words about a failure may stand in it.
          className={`absolute inset-0 size-full border-0 ${ready ? '' : 'invisible'}`}
        />
      )}
    </div>
  );
}
