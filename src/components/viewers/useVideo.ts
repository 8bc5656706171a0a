import { type ComponentProps, useEffect, useRef, useState } from 'react';

/** "3725" seconds read as "62:05". */
export const formatTime = (seconds: number) =>
  [Math.floor(seconds / 60), Math.floor(seconds % 60)].map((part) => String(part).padStart(2, '0')).join(':');

type Phase = 'loading' | 'playing' | 'paused' | 'ended' | 'failed';

/** What both players do: a video that starts by itself, with its state and the ways to steer it. */
export function useVideo(address: string | undefined) {
  const ref = useRef<HTMLVideoElement>(null);
  const [phase, setPhase] = useState<Phase>(address ? 'loading' : 'failed');
  const [time, setTime] = useState(0);
  const [duration, setDuration] = useState(0);
  // A browser may refuse to start by itself: the user then finds the video paused.
  const play = () => ref.current?.play().catch(({ name }: Error) => name === 'NotAllowedError' && setPhase('paused'));
  // An iPhone loads nothing before it is told to play.
  useEffect(() => void play(), [address]);
  const props: ComponentProps<'video'> = {
    ref,
    src: address,
    playsInline: true,
    onLoadedData: ({ currentTarget: video }) => {
      setDuration(Number.isFinite(video.duration) ? video.duration : 0);
    },
    onTimeUpdate: ({ currentTarget: video }) => setTime(video.currentTime),
    onPlaying: () => setPhase('playing'),
    onPause: ({ currentTarget: video }) => !video.ended && setPhase('paused'),
    onEnded: () => setPhase('ended'),
    onError: () => setPhase('failed'),
  };
  return {
    props,
    phase,
    time,
    duration,
    /** Pauses or goes on; after the end it starts again. */
    toggle: () => (phase === 'playing' ? ref.current?.pause() : play()),
    seek(to: number) {
      if (ref.current) ref.current.currentTime = to;
      setTime(to);
    },
    reload() {
      if (address) setPhase('loading');
      ref.current?.load();
      void play();
    },
  };
}
