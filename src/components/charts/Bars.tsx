import { ChartBox, ValueLabel } from './ChartBox';
import { named } from './scale';

interface BarsProps {
  /** Spoken: "近 12 个月销售额，万元". */
  label: string;
  /** Below the bars, the newest last. */
  labels: readonly string[];
  values: readonly (number | null | undefined)[];
  /** As the colour of a text. */
  colour?: string;
}

/** A bar for each step of time: the newest strong, the others pale; only the highest and the newest are named. */
export const Bars = ({ label, labels, values, colour = 'text-sales' }: BarsProps) => {
  const names = named(values);
  const newest = names.at(-1);
  return (
    <ChartBox
      label={`${label}：${labels.map((words, place) => `${words} ${values[place] ?? '没有'}`).join('，')}`}
      labels={labels}
      values={values.map((value) => value ?? 0)}
    >
      {(plan) => {
        const width = Math.min(plan.step * 0.62, 28);
        return values.map((value, place) => {
          if (typeof value !== 'number') return null;
          const top = Math.min(plan.y(value), plan.zero);
          const height = Math.max(Math.abs(plan.y(value) - plan.zero), 1);
          return (
            <g key={place} className={colour}>
              <rect
                x={plan.x(place) - width / 2}
                y={top}
                width={width}
                height={height}
                rx={Math.min(4, height / 2)}
                fill="currentColor"
                opacity={place === newest ? 1 : 0.32}
              />
              {names.includes(place) && (
                <ValueLabel plan={plan} at={place} y={value < 0 ? top + height + 14 : top - 7}>
                  {value}
                </ValueLabel>
              )}
            </g>
          );
        });
      }}
    </ChartBox>
  );
};
