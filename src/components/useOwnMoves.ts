import { useEffect, useRef } from 'react';

/** A box in which a finger moves things: it doesn't pull the page down with them, which would load the page again. */
export function useOwnMoves(isMoving = () => true) {
  const box = useRef<HTMLDivElement>(null);
  useEffect(() => {
    box.current?.addEventListener('touchmove', (move) => isMoving() && move.stopPropagation(), { passive: true });
  }, []);
  return box;
}
