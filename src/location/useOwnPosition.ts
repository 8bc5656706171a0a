import { useEffect, useState } from 'react';
import { getCurrentLocation, isPermissionError, type PositionFix } from './LocationUtils';

/** The user's own position for a map, asked for once; without one the map just lacks the mark. */
export function useOwnPosition(wanted = true, onRefused?: () => void): PositionFix | null {
  const [position, setPosition] = useState<PositionFix | null>(null);
  useEffect(
    () =>
      wanted ? getCurrentLocation({}, setPosition, (error) => isPermissionError(error) && onRefused?.()) : undefined,
    [wanted],
  );
  return position;
}
