import { useEffect, useRef } from 'react';
import { isPermissionError, locate } from '@/location/LocationUtils';
import { useOnFocus } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';

/** How long something that was pressed waits for the position. */
const PATIENCE = 4000;

/** What to say where something can't be done without the position. */
export const NO_PLACE = '请再尝试定位或检查定位权限';

export interface Place {
  longitude: number;
  latitude: number;
}

/**
 * Where the phone is, for what the server wants to know it with. It is asked for whenever the screen comes to the front;
 * `find` answers the newest position, and without one asks again: it may answer nothing, and the next press finds it.
 */
export function useWhereabouts(wanted = true) {
  const known = useRef<Place>(undefined);
  const asked = useRef<Promise<Place | undefined>>(undefined);
  const toldWhy = useRef(false);
  const open = useRef(new AbortController());
  useEffect(() => {
    open.current = new AbortController();
    return () => open.current.abort();
  }, []);

  const ask = () => {
    asked.current ??= locate({ enableHighAccuracy: false, signal: open.current.signal })
      .then(
        ({ longitude, latitude }) => {
          known.current = { longitude, latitude };
          return known.current;
        },
        (error) => {
          if (isPermissionError(error) && !toldWhy.current) ToastUtils.show('请打开定位权限');
          toldWhy.current ||= isPermissionError(error);
          return undefined;
        },
      )
      .finally(() => {
        asked.current = undefined;
      });
    return asked.current;
  };
  useOnFocus(() => void (wanted && ask()));

  const find = () =>
    known.current ?? Promise.race([ask(), new Promise<undefined>((giveUp) => setTimeout(giveUp, PATIENCE))]);
  return {
    find,
    /** The same for a press: without a position the user reads what to do about it. */
    async need() {
      const place = await find();
      if (!place) ToastUtils.show(NO_PLACE);
      return place;
    },
  };
}
