/*
 * Draws one or two series as smooth curves, with a legend that also tells the values at the
 * pressed place. ChartBox hands its plan to the drawing function, and pathOf uses the plan's
 * scales to turn each series into one part per unbroken run. The same parts give the strokes and
 * the pale ground under the first line. The pressed place ties together the legend, the dashed
 * upright and PlaceKeys.
 */
import { useId, useState } from 'react';
import { ChartBox, PlaceKeys, type Plan, ValueLabel } from '@/components/charts/ChartBox';
import { named } from '@/components/charts/scale';

/**
 * Values belong to the labels by index. A null or undefined is a gap: the curve breaks there and
 * the words say 没有.
 */
interface Line {
  name: string;
  values: readonly (number | null | undefined)[];
}

interface LinesProps {
  /** Below the points, the newest last. */
  labels: readonly string[];
  /** Two at most. The first one is the main line: thick over a pale ground, its highest and its newest value named. */
  lines: readonly Line[];
}

const colours = ['text-sales', 'text-accent'];

/** How values go over time. A pressed place says the values of all lines there. */
export const Lines = ({ labels, lines }: LinesProps) => {
  // Ids hold for the whole document, so each chart needs its own for its ground to find the right
  // gradient.
  const id = useId();
  const [pressed, setPressed] = useState<number>();
  // Another period may be shorter.
  const at = pressed === undefined || pressed < labels.length ? pressed : undefined;
  const [main] = lines;
  return (
    <>
      <ul aria-hidden className="type-13 mb-1 flex flex-wrap gap-x-4 text-soft">
        {at !== undefined && <li className="font-semibold text-ink">{labels[at]}</li>}
        {lines.map(({ name, values }, place) => (
          <li key={name} className="flex items-center gap-1.5">
            <span className={`h-[3px] w-3 rounded-full bg-current ${colours[place]}`} />
            {name}
            {at !== undefined && <b className="font-semibold text-ink">{values[at] ?? '没有'}</b>}
          </li>
        ))}
      </ul>
      <ChartBox
        label={lines.map(({ name }) => name).join('、')}
        labels={labels}
        pressed
        values={lines.flatMap(({ values }) => values.map((value) => value ?? 0))}
      >
        {(plan) => {
          // The strokes are mapped first and reversed afterwards: the main line is painted last
          // and lies on top, while colour, width and key still follow the original order.
          const paths = lines.map(({ values }) => pathOf(values, plan));
          return (
            <>
              <linearGradient id={id} x1="0" y1="0" x2="0" y2="1" className={colours[0]}>
                <stop offset="0" stopColor="currentColor" stopOpacity=".28" />
                <stop offset="1" stopColor="currentColor" stopOpacity=".02" />
              </linearGradient>
              {paths[0]?.map(({ line, from, to }) => (
                <path key={from} d={`${line}L${to} ${plan.zero}L${from} ${plan.zero}Z`} fill={`url(#${id})`} />
              ))}
              {paths
                .map((parts, place) => (
                  <path
                    key={place}
                    d={parts.map(({ line }) => line).join('')}
                    fill="none"
                    stroke="currentColor"
                    strokeWidth={place ? 2 : 3}
                    strokeLinecap="round"
                    className={colours[place]}
                  />
                ))
                .reverse()}
              {at !== undefined && (
                <path d={`M${plan.x(at)} ${plan.zero}V20`} className="stroke-mute" strokeDasharray="2 4" />
              )}
              {main &&
                named(main.values).map((place) => {
                  const value = main.values[place] ?? 0;
                  // At the first place, or after a gap, there is no number to compare with, and
                  // the label goes above the point. SVG counts y downwards, so +22 puts a label
                  // below and -10 above.
                  const before = main.values[place - 1];
                  // Where the line falls there is room below it.
                  const falls = typeof before === 'number' && value < before;
                  return (
                    <g key={place}>
                      <circle
                        cx={plan.x(place)}
                        cy={plan.y(value)}
                        r="4.5"
                        fill="currentColor"
                        strokeWidth="2"
                        className={`stroke-card ${colours[0]}`}
                      />
                      <ValueLabel plan={plan} at={place} y={plan.y(value) + (falls ? 22 : -10)}>
                        {value}
                      </ValueLabel>
                    </g>
                  );
                })}
              <PlaceKeys
                plan={plan}
                words={labels.map((words, place) =>
                  [words, ...lines.map(({ name, values }) => `${name} ${values[place] ?? '没有'}`)].join('，'),
                )}
                chosen={at}
                onChoose={setPressed}
              />
            </>
          );
        }}
      </ChartBox>
    </>
  );
};

/**
 * One unbroken run: its path commands, and the x positions of its first and last points, where the
 * ground drops to the zero line.
 */
interface Part {
  line: string;
  from: number;
  to: number;
}

/** Smooth lines that neither rise above a peak nor fall below a dip; a missing value interrupts them. */
function pathOf(values: Line['values'], { x, y }: Plan): Part[] {
  // Collects neighbouring numbers into runs. A gap opens a new run only if the current one holds
  // something, so [5, null, null, 7] gives one run with place 0 and one with place 3.
  const runs: [place: number, value: number][][] = [[]];
  values.forEach((value, place) => {
    if (typeof value === 'number') runs.at(-1)!.push([place, value]);
    else if (runs.at(-1)!.length) runs.push([]);
  });
  // An empty series or a gap at the end leaves an empty run, which would break the reads of its
  // first and last point below.
  return runs
    .filter((run) => run.length)
    .map((run) => {
      // Takes the places as evenly spaced. With the handles a third of a step from each end, a
      // third of the lean is the matching change in value.
      const third = (x(1) - x(0)) / 3;
      // One entry fewer than the run has points: rise[index] leads from that point to the next.
      const rise = run.slice(1).map(([, value], index) => value - run[index]![1]);
      // The slope at each point, in value per step. An end point has one neighbour and takes that
      // rise; a lone point gets 0.
      const lean = run.map((_, index) => {
        const before = rise[index - 1] ?? rise[index] ?? 0;
        const after = rise[index] ?? before;
        // Where the direction turns or a side is level, the slope is 0, which keeps the curve from
        // passing the peak or dip. Otherwise it is the harmonic mean, which stays near the smaller
        // rise: 3 and 1 give 1.5. The test also rules out a division by zero, since past it both
        // rises have the same sign.
        return before * after <= 0 ? 0 : (2 * before * after) / (before + after);
      });
      // The values 0, 3, 4 have the leans 3, 1.5 and 1, so the handles of the first curve sit at
      // the values 1 and 2.5.
      const line = run.map(([place, value], index) => {
        // The first point has no predecessor and starts the path with M. The checks compare with
        // undefined because 0 is a valid place and a valid value.
        const [last, lastValue] = run[index - 1] ?? [];
        return last === undefined || lastValue === undefined
          ? `M${x(place)} ${y(value)}`
          : `C${x(last) + third} ${y(lastValue + lean[index - 1]! / 3)} ${x(place) - third} ${y(value - lean[index]! / 3)} ${x(place)} ${y(value)}`;
      });
      return { line: line.join(''), from: x(run[0]![0]), to: x(run.at(-1)![0]) };
    });
}
