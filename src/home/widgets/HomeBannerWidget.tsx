/*
 * Lays the banners over each other and fades in the current one, which a timer or a swipe changes.
 * Both work on `place`, a counter that `current` folds into the list's range. The first banner's
 * measured shape sets the height of the section and is kept for later.
 */
import { type TouchEvent, useRef, useState } from 'react';
import { RelativeImage } from '@/components/MyImage';
import { useOnFocus } from '@/navigation/useScreen';
import { setting } from '@/platform/store';
import defaultBanner from '@/res/banner.svg';
import { banners, useCached } from '../kept';

/**
 * Milliseconds between two turns.
 */
const TURN = 5000;
/** Width by height of the first banner, so that the next start leaves room for it. */
const ratio = setting('bannerRatio', 'session', 3);

/** The company's banners: one picture turns into the next, without end. */
export const HomeBannerWidget = ({ fresh }: { fresh?: boolean }) => {
  const { data: list = [] } = useCached(banners, fresh);
  const [place, setPlace] = useState(0);
  const [aspectRatio, setAspectRatio] = useState(ratio.get);
  const start = useRef(0);
  // The timer counts on without end, so the wrap happens here: `place` 7 of 3 banners shows index
  // 1. The check for an empty list avoids `% 0`, which is NaN.
  const current = list.length ? place % list.length : 0;
  // Adding the length keeps a step back from going below zero: from 0 of 3, (0 - 1 + 3) % 3 is 2,
  // the last. The list must not be empty.
  const turn = (by: number) => setPlace((before) => (before + by + list.length) % list.length);

  // People who ask for reduced motion get no timer, but can still swipe. The update works from the
  // previous count, so the timer needs nothing from the render that started it.
  useOnFocus(() => {
    if (matchMedia('(prefers-reduced-motion: reduce)').matches) return;
    const timer = setInterval(() => setPlace((before) => before + 1), TURN);
    return () => clearInterval(timer);
  });
  const measure = ({ naturalWidth, naturalHeight }: HTMLImageElement) => {
    // A height of 0 would make the ratio infinite or NaN, and that would be kept for later too.
    if (!naturalHeight) return;
    ratio.set(naturalWidth / naturalHeight);
    setAspectRatio(naturalWidth / naturalHeight);
  };
  const onTouchEnd = ({ changedTouches }: TouchEvent) => {
    // From 300 to 240 is -60: a move to the left, so the next banner. Moves of up to 40 pixels
    // count as a tap.
    const way = changedTouches[0]!.clientX - start.current;
    if (Math.abs(way) > 40 && list.length > 1) turn(way < 0 ? 1 : -1);
  };

  const standIn = <img src={defaultBanner} alt="" className="absolute inset-0 size-full object-cover" />;
  return (
    <section
      aria-label="首页封面"
      style={{ aspectRatio }}
      className="relative w-full max-w-[135dvh] flex-none self-center overflow-hidden rounded-l bg-card shadow-card"
      data-turns={list.length > 1 || undefined}
      onTouchStart={({ touches }) => {
        start.current = touches[0]!.clientX;
      }}
      onTouchEnd={onTouchEnd}
    >
      {standIn}
      {list.map(({ id, title, imageUrl }, index) => (
        <RelativeImage
          key={id ?? imageUrl}
          relativeUrl={imageUrl}
          alt={title ?? ''}
          aria-hidden={index !== current}
          onLoad={(event) => index === 0 && measure(event.currentTarget)}
          className={`absolute inset-0 size-full object-cover transition-opacity duration-500 ${index === current ? '' : 'opacity-0'}`}
        />
      ))}
      {list.length > 1 && (
        <span aria-hidden className="absolute inset-x-0 bottom-2 flex justify-center gap-1">
          {list.map(({ id, imageUrl }, index) => (
            <span
              key={id ?? imageUrl}
              className={`h-1 w-4 rounded-full ${index === current ? 'bg-white' : 'bg-white/50'}`}
            />
          ))}
        </span>
      )}
    </section>
  );
};
