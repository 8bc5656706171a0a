import { useEffect, useState } from 'react';

const STEP = 500;

/** Walks through the points of a track, one each half second; a pause keeps the place, the end starts over. */
export function usePlayback(count: number) {
  const [index, setIndex] = useState(0);
  const [playing, setPlaying] = useState(false);
  useEffect(() => {
    if (!playing) return;
    const timer = setTimeout(() => (index < count - 1 ? setIndex(index + 1) : setPlaying(false)), STEP);
    return () => clearTimeout(timer);
  }, [playing, index, count]);
  const toggle = () => {
    if (!playing && count < 2) return;
    if (!playing && index >= count - 1) setIndex(0);
    setPlaying(!playing);
  };
  return { index, playing, toggle };
}
