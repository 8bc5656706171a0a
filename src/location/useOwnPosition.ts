import { useEffect, useState } from 'react';
import { getCurrentLocation, type PositionFix } from './LocationUtils';

/** The user's own position for a map, asked for once; without one the map just lacks the mark. */
export function useOwnPosition(wanted = true): PositionFix | null {
  const [position, setPosition] = useState<PositionFix | null>(null);
  useEffect(() => (wanted ? getCurrentLocation({}, setPosition, () => {}) : undefined), [wanted]);
  return position;
}
