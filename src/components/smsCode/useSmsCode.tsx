import { type ReactNode, useEffect, useState } from 'react';
import { AppConfig } from '@/config/AppConfig';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { usePersistedState } from '../form/usePersistedState';
import { useStillOpen } from '../useStillOpen';
import { WebviewDemo } from './WebviewDemo';

const LOCK = 180;

interface SmsCodeOptions {
  phone: string;
  /** Whether the person has to pass a captcha first; `send` then gets its result. */
  captcha?: boolean;
  /** Has the code sent and answers the key that belongs to it. */
  send: (captcha: object) => Promise<string | null>;
  /** Runs when a code is on its way: the place to move to the code's field. */
  onSent?: () => void;
}

interface SmsCode {
  /** Goes to the back end with the typed code; absent until one was sent. */
  key?: string;
  /** Sends the code, then counts down until it may be sent again. It stands beside the code's field. */
  button: ReactNode;
  /** The captcha, to be placed anywhere on the screen. */
  captcha: ReactNode;
}

/** A code by text message: asked for once, then locked for three minutes. */
export function useSmsCode({ phone, captcha, send, onSent }: SmsCodeOptions): SmsCode {
  const [sent, setSent] = usePersistedState<{ key?: string; until: number }>('smsCode', { until: 0 });
  const [asking, setAsking] = useState(false);
  const [sending, setSending] = useState(false);
  const [left, setLeft] = useState(0);
  const isOpen = useStillOpen();

  // Counted from the deadline, since a phone slows the clocks of hidden pages.
  useEffect(() => {
    const count = () => {
      const now = Math.max(0, Math.ceil((sent.until - Date.now()) / 1000));
      setLeft(now);
      if (!now) clearInterval(clock);
    };
    const clock = setInterval(count, 1000);
    count();
    return () => clearInterval(clock);
  }, [sent.until]);

  const request = async (result: object) => {
    setAsking(false);
    setSending(true);
    try {
      const key = await send(result);
      if (!key || !isOpen()) return;
      setSent({ key, until: Date.now() + LOCK * 1000 });
      ToastUtils.show(translate('platform.sms_send_success_tips'));
      onSent?.();
    } finally {
      setSending(false);
    }
  };
  const press = () => {
    (document.activeElement as HTMLElement | null)?.blur();
    if (asking || sending || left) return;
    if (!phone) return void ToastUtils.show(translate('platform.phone_number_empty_tips'));
    if (!captcha) return void request({}).catch(() => {});
    if (!AppConfig.CAPTCHA_PAGE) return void ToastUtils.fail('贵公司尚未设置安全验证，请联系管理员');
    setAsking(true);
  };
  const fail = ({ message }: { message?: string }) => {
    setAsking(false);
    ToastUtils.fail(message === 'captcha_ready_timeout' ? '验证码加载超时，请重试' : '验证码加载失败，请重试');
  };

  const counting = left > 0 && left < LOCK;
  const idle = counting ? `${translate('platform.resend_btn')}(${left}s)` : translate('platform.sms_code_btn');
  return {
    key: sent.key,
    button: (
      <button
        type="button"
        disabled={asking || sending || left > 0}
        onClick={press}
        className="type-15 min-h-11 whitespace-nowrap text-link active:opacity-60 disabled:text-mute"
      >
        {sending ? '发送中...' : idle}
      </button>
    ),
    captcha: captcha && AppConfig.CAPTCHA_PAGE && (
      <WebviewDemo
        show={asking}
        onSuccess={(result) => void request(result).catch(() => {})}
        onError={fail}
        onClose={() => setAsking(false)}
      />
    ),
  };
}
