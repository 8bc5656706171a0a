import { type ReactNode, useLayoutEffect, useRef, useState } from 'react';
import { axis, fits } from './scale';

const HEIGHT = 178;
const LEFT = 34;
const RIGHT = 18;
const TOP = 24;
/** A card on the usual phone; 78 less is one on the narrowest. */
const WIDTH = 342;
/** Closer together nothing could be told apart: the picture gets wider, and scrolls. */
const CLOSEST = 22;

export interface Plan {
  x: (place: number) => number;
  y: (value: number) => number;
  /** Between two points. */
  step: number;
  zero: number;
  width: number;
}

interface ChartBoxProps {
  /** What a screen reader says of it. */
  label: string;
  labels: readonly string[];
  values: readonly number[];
  /** It holds keys, which a picture's reader would pass over. */
  pressed?: boolean;
  children: (plan: Plan) => ReactNode;
}

/** The axes of a chart. It fills its card, grows as a whole picture with the letters, and then scrolls sideways with the newest value in view. */
export const ChartBox = ({ label, labels, values, pressed, children }: ChartBoxProps) => {
  const box = useRef<HTMLDivElement>(null);
  /** What the card has room for, measured by its letters: more on a phone on its side, where the picture grows no taller. */
  const [room, setRoom] = useState(0);
  useLayoutEffect(() => {
    const measure = () => {
      const scale = Number(getComputedStyle(document.documentElement).getPropertyValue('--font-scale')) || 1;
      if (box.current) setRoom(box.current.clientWidth / scale);
    };
    measure();
    addEventListener('resize', measure);
    return () => removeEventListener('resize', measure);
  }, []);
  useLayoutEffect(() => {
    if (box.current) box.current.scrollLeft = box.current.scrollWidth;
  }, [labels.length, room]);
  const least = LEFT + RIGHT + labels.length * CLOSEST;
  const width = Math.max(WIDTH, least, room);
  const step = (width - LEFT - RIGHT) / Math.max(1, labels.length);
  const { low, high } = axis(values);
  const y = (value: number) => TOP + HEIGHT * (1 - (value - low) / (high - low));
  const x = (place: number) => LEFT + step * (place + 0.5);
  const hasRoom = fits(labels, step);
  return (
    <div ref={box} className="-mx-1 overflow-x-auto overscroll-x-contain [scrollbar-width:none]">
      <svg
        viewBox={`0 0 ${width} ${HEIGHT + TOP + 24}`}
        role={pressed ? 'group' : 'img'}
        aria-label={label}
        className="block max-w-none"
        style={{
          width: `max(100%, ${least}px * var(--font-scale), ${WIDTH}px * var(--font-scale) - 78px)`,
        }}
      >
        {(low ? [0, low, high] : [0, 0.25, 0.5, 0.75, 1].map((part) => high * part)).map((value, part) => {
          return (
            <g key={part}>
              <path
                d={`M${LEFT} ${y(value)}H${width}`}
                className="stroke-line"
                strokeWidth="1"
                strokeDasharray={part ? '2 4' : undefined}
              />
              {(low || part % 2 === 0) && (
                <text x="0" y={y(value) + 4} fontSize="12" className="fill-mute">
                  {short(value)}
                </text>
              )}
            </g>
          );
        })}
        {children({ x, y, step, zero: y(0), width })}
        {labels.map(
          (words, place) =>
            hasRoom(place) && (
              <text
                key={place}
                x={x(place)}
                y={HEIGHT + TOP + 18}
                fontSize="12"
                textAnchor="middle"
                className={place === labels.length - 1 ? 'fill-ink font-semibold' : 'fill-mute'}
              >
                {words}
              </text>
            ),
        )}
      </svg>
    </div>
  );
};

interface PlaceKeysProps {
  plan: Plan;
  /** What is said of each place. */
  words: readonly string[];
  chosen?: number;
  onChoose: (place: number) => void;
}
/** A key over each place of a chart, as high as the picture. */
export const PlaceKeys = ({ plan, words, chosen, onChoose }: PlaceKeysProps) =>
  words.map((spoken, place) => (
    <rect
      key={place}
      role="button"
      tabIndex={0}
      aria-label={spoken}
      aria-pressed={place === chosen}
      onClick={() => onChoose(place)}
      onKeyDown={({ key }) => (key === 'Enter' || key === ' ') && onChoose(place)}
      x={plan.x(place) - plan.step / 2}
      width={plan.step}
      height={HEIGHT + 48}
      fill="transparent"
      className="cursor-pointer outline-none focus-visible:stroke-select"
    />
  ));

/** As an axis has room for it: 12000 reads "1.2万". */
const short = (value: number) =>
  Math.abs(value) >= 10_000 ? `${Math.round(value / 1000) / 10}万` : String(Math.round(value * 100) / 100);

/** A value in bold beside its point, never past the edge. */
export const ValueLabel = ({ plan, at, y, children }: { plan: Plan; at: number; y: number; children: number }) => (
  <text
    x={Math.min(Math.max(plan.x(at), LEFT), plan.width - 4 - String(children).length * 3.8)}
    y={y}
    fontSize="13"
    fontWeight="600"
    textAnchor="middle"
    className="fill-ink"
  >
    {children}
  </text>
);
