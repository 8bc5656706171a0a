import { useEffect, useRef, useState } from 'react';
import { KQConstants } from '@/api/KQConstants';
import { clockReason } from '@/location/clockReason';
import { isPermissionError, type PositionFix } from '@/location/types';
import { pressed } from '@/platform/code';
import { painted } from '@/utils/painted';

/** The search for positions is large, and the homes show the clock in their first frame. */
const locationUtils = () => pressed(() => import('@/location/LocationUtils'));
const positions = () => import('@/platform/position');

type Found = PositionFix | 'noPermission' | 'noPosition';

interface State {
  /** How far the search has come; absent at rest. */
  stage?: 'locating' | 'refining' | 'failed';
  fix?: PositionFix;
  /** Whether the user allows it; absent until it is known. */
  isAllowPosition?: boolean;
  /** The phone will ask the user before it gives the first position. */
  willAsk?: boolean;
}

/** Where the phone is, for clocking in: a new search ends the one before, and the server hears of each position. */
export function usePosition() {
  const [state, setState] = useState<State>({});
  const attempt = useRef<AbortController>(undefined);
  const running = useRef<Promise<Found>>(undefined);
  useEffect(() => {
    void painted.then(locationUtils).catch(() => {});
    void painted
      .then(positions)
      .then(({ willAskForPosition }) => willAskForPosition())
      .then((willAsk) => willAsk && setState((now) => ({ willAsk, ...now })))
      .catch(() => {});
    return () => attempt.current?.abort();
  }, []);

  const search = async (): Promise<Found> => {
    attempt.current?.abort();
    attempt.current = new AbortController();
    const { signal } = attempt.current;
    const update = (next: State) => !signal.aborted && setState(next);
    const onProgress = () => update({ stage: 'refining', isAllowPosition: true });
    const superseded = new Promise<never>(() => {});
    setState(({ isAllowPosition, willAsk }) => ({ stage: 'locating', isAllowPosition, willAsk }));

    // Where the question itself fails, the search finds out.
    const isAllowPosition = await positions()
      .then(({ requestLocationPermission }) => requestLocationPermission(clockReason))
      .catch(() => true);
    if (signal.aborted) return superseded;
    try {
      if (!isAllowPosition) throw { code: 1 };
      const { handleIsMockingLocation, locate } = await locationUtils();
      const fix = await locate({
        maximumAge: 0,
        timeout: 15_000,
        skipCache: true,
        iosBestEffort: true,
        signal,
        onLocationProgress: onProgress,
        onIOSLocationProgress: onProgress,
      });
      handleIsMockingLocation(fix, KQConstants.uploadPositionSourceType[3]);
      update({ fix, isAllowPosition });
      return fix;
    } catch (error) {
      const refused = isPermissionError(error);
      update({ stage: 'failed', isAllowPosition: !refused });
      return refused ? 'noPermission' : 'noPosition';
    }
  };

  /** Resolves with the position or with why there is none; never, once a newer search has begun. */
  const find = () => {
    const found = search();
    running.current = found;
    void found.then(() => {
      running.current = undefined;
    });
    return found;
  };
  return {
    ...state,
    find,
    /** An old position says nothing about where the phone is now. */
    forget: () => void (running.current || setState(({ willAsk }) => ({ willAsk }))),
    /** The same by the search that is under way, if there is one. */
    join: () => running.current ?? find(),
  };
}
