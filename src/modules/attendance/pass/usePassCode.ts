/*
 * Fetches the pass code, counts down to its deadline and fetches again, keeping the last code when
 * a request fails. Mounting, punch events, the deadline and the caller all go through renew, which
 * spaces the requests. A new code restarts the ticking through the effect that depends on it.
 */
import { useEffect, useRef, useState } from 'react';
import { BaseApiService, type PassCode } from '@/api/BaseApiService';
import { AppEventNames } from '@/events/app';
import { useEvent } from '@/events/bus';
import { countDownText, SHORTEST, secondsToShow } from './passCode';

/** The person's pass code: replaced before it ends, and after each punch. */
export function usePassCode() {
  const [code, setCode] = useState<{ record: PassCode; until: number }>();
  const [state, setState] = useState<'valid' | 'renewing' | 'failed'>('renewing');
  const [countDown, setCountDown] = useState('');
  // Minus infinity lets the first request go out at once.
  const askedAt = useRef(Number.NEGATIVE_INFINITY);
  const waiting = useRef<ReturnType<typeof setTimeout>>(undefined);

  const renew = async () => {
    // At most one delayed renewal is pending: a later call replaces it.
    clearTimeout(waiting.current);
    setState('renewing');
    // Asked 4 seconds ago, this gives 6000, and renew runs again after that wait.
    const early = askedAt.current + SHORTEST * 1000 - performance.now();
    if (early > 0) {
      waiting.current = setTimeout(renew, early);
      return;
    }
    askedAt.current = performance.now();
    try {
      const record = await BaseApiService.GetQRCode({ isStatic: false });
      const left = secondsToShow(record);
      setCode({ record, until: Date.now() + left * 1000 });
      setCountDown(countDownText(left));
      setState('valid');
    } catch {
      setState('failed');
    }
  };

  useEffect(() => {
    void renew();
    return () => clearTimeout(waiting.current);
  }, []);
  useEvent([AppEventNames.CHECK_IN__HOME_ATTENDANCE_REFRESH, AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH], () => {
    void renew();
  });

  // The deadline decides, not the number of ticks: a page in the background ticks late or not at all.
  useEffect(() => {
    if (!code) return;
    const timer = setInterval(() => {
      const left = Math.round((code.until - Date.now()) / 1000);
      setCountDown(countDownText(left));
      if (left > 0) return;
      // Stopped first, since a failed renewal leaves the code unchanged and this timer would call
      // renew every second.
      clearInterval(timer);
      void renew();
    }, 1000);
    return () => clearInterval(timer);
  }, [code]);

  return { codeResult: code?.record, countDown, state, renew };
}
