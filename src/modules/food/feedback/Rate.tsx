/*
 * Draws a score as a row of stars and, when given `onChange`, makes the row a slider for pointer
 * and keyboard. It keeps no score of its own: a touch or key reports a new one, and the stars
 * change once the parent passes it back as `value`. `starScore` turns a position into a score, and
 * `starLook` turns the score into the look of each star.
 */
import { Star } from 'lucide-react';
import { type PointerEvent, useRef } from 'react';
import { starLook, starScore } from './starScore';

interface RateProps {
  /** In whole or half stars. */
  value?: number;
  total?: number;
  iconSize?: number;
  iconSpace?: number;
  /** Half stars can be given. */
  enableHalf?: boolean;
  /** Hears every touch; without it the stars only show a score. */
  onChange?: (score: number) => void;
  label?: string;
}

/** A row of stars. A finger that has come down on it may go on beyond its ends. */
export function Rate({
  value = 0,
  total = 5,
  iconSize = 40,
  iconSpace = 4,
  enableHalf = true,
  onChange,
  label = '评分',
}: RateProps) {
  // Twice the score is an integer just for whole and half stars: 3.5 gives 7 and passes, 3.7 gives
  // 7.4 and throws. Scores from elsewhere have to be rounded before they get here.
  if (!Number.isInteger(value * 2)) throw new Error('Rate 组件请提供有效的 value 参数');
  const row = useRef<HTMLDivElement>(null);
  // Both `clientX` and the edge count from the viewport, so the edge is measured anew at each
  // touch; a remembered one would be wrong after scrolling.
  const touch = ({ clientX }: PointerEvent) => {
    const left = row.current?.getBoundingClientRect().left;
    if (left !== undefined) onChange?.(starScore(clientX - left, { total, iconSize, iconSpace, enableHalf }));
  };
  const step = enableHalf ? 0.5 : 1;
  const steps: Record<string, number> = { ArrowRight: step, ArrowUp: step, ArrowLeft: -step, ArrowDown: -step };
  const spoken = `${value} 星`;
  return (
    <div
      ref={row}
      {...(onChange
        ? {
            role: 'slider',
            tabIndex: 0,
            'aria-valuemin': 0,
            'aria-valuemax': total,
            'aria-valuenow': value,
            'aria-valuetext': spoken,
            'aria-label': label,
            // Capturing the pointer keeps its moves coming to the row after the finger has left
            // it. The optional call lets the touch count even where capture doesn't exist.
            onPointerDown: (event) => {
              event.currentTarget.setPointerCapture?.(event.pointerId);
              touch(event);
            },
            // A mouse that merely hovers has no button down and must not change the score.
            onPointerMove: (event) => event.buttons > 0 && touch(event),
            // Keys outside `steps` do nothing. From 4.5, a half step right gives 5, and the next
            // one stays there.
            onKeyDown: ({ key }) => steps[key] && onChange(Math.min(total, Math.max(0, value + steps[key]))),
          }
        : { role: 'img', 'aria-label': `${label} ${spoken}` })}
      className="flex w-fit touch-none select-none"
      style={{ gap: iconSpace }}
    >
      {Array.from({ length: total }, (_, place) => (
        <StarIcon key={place} size={iconSize} look={starLook(value, place)} />
      ))}
    </div>
  );
}

/**
 * The lit star lies over the empty one; for a half, its right side is clipped away and the empty
 * star shows through.
 */
const StarIcon = ({ size, look }: { size: number; look: ReturnType<typeof starLook> }) => (
  <span aria-hidden className="relative flex-none" style={{ width: size, height: size }}>
    <Star className="absolute size-full fill-fill text-mute/40" strokeWidth={1.2} />
    {look !== 'empty' && (
      <Star
        className="absolute size-full fill-action text-action"
        strokeWidth={1.2}
        style={look === 'half' ? { clipPath: 'inset(0 50% 0 0)' } : undefined}
      />
    )}
  </span>
);
