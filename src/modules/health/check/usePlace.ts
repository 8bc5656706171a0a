/*
 * Looks for the monitor's address once, when the component mounts: permission first, then the
 * location, whose words become the state that is returned. A refusal at either step is passed to
 * onRefused.
 */
import { useEffect, useState } from 'react';
import { getCurrentLocationWithAddress, isPermissionError } from '@/location/LocationUtils';
import { requestLocationPermission } from '@/platform/position';

/** Where the monitor stands, in words: empty until it is known, and where it can't be found out. */
export function usePlace({ known = '', onRefused }: { known?: string; onRefused?: () => void } = {}) {
  const [place, setPlace] = useState(known);
  useEffect(() => {
    // An empty address counts as unknown, so the search starts anew.
    if (known) return;
    // Also tells whether the component is still there: the cleanup sets it to undefined, and a
    // permission answer that comes later starts nothing.
    let stop: (() => void) | undefined = () => {};
    const find = async () => {
      // A failed request counts as allowed, so the location is still tried.
      const allowed = await requestLocationPermission().catch(() => true);
      if (!stop) return;
      if (!allowed) return onRefused?.();
      stop = getCurrentLocationWithAddress(
        { enableHighAccuracy: false },
        ({ address, addressError }) => setPlace(addressError ? '' : address),
        (error) => isPermissionError(error) && onRefused?.(),
      );
    };
    find().catch((error) => console.warn('no place for the health checks', error));
    return () => {
      stop?.();
      stop = undefined;
    };
  }, []);
  return place;
}
