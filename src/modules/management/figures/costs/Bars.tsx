import { ChartBox, PlaceKeys, ValueLabel } from '@/components/charts/ChartBox';
import { named } from '@/components/charts/scale';

interface BarsProps {
  /** Spoken: "近 12 个月销售额，万元". */
  label: string;
  /** Below the bars, the newest last. */
  labels: readonly string[];
  values: readonly (number | null | undefined)[];
  /** The bar that what stands below the chart is about, and how another one is chosen by a press. */
  chosen?: number;
  onChoose?: (place: number) => void;
}

/**
 * A bar for each step of time: the newest or the chosen one strong, the others pale; only that one and the highest are
 * named.
 */
export const Bars = ({ label, labels, values, chosen, onChoose }: BarsProps) => {
  const [highest, newest = highest] = named(values);
  const strong = chosen ?? newest;
  const words = (place: number) => `${labels[place]} ${values[place] ?? '没有'}`;
  return (
    <ChartBox
      label={onChoose ? label : `${label}：${labels.map((_, place) => words(place)).join('，')}`}
      labels={labels}
      values={values.map((value) => value ?? 0)}
      pressed={!!onChoose}
    >
      {(plan) => {
        const width = Math.min(plan.step * 0.62, 28);
        const bars = values.map((value, place) => {
          if (typeof value !== 'number') return null;
          const top = Math.min(plan.y(value), plan.zero);
          const height = Math.max(Math.abs(plan.y(value) - plan.zero), 1);
          return (
            <g key={place} className="text-sales">
              <rect
                x={plan.x(place) - width / 2}
                y={top}
                width={width}
                height={height}
                rx={Math.min(4, height / 2)}
                fill="currentColor"
                opacity={place === strong ? 1 : 0.32}
              />
              {(place === strong || place === highest) && (
                <ValueLabel plan={plan} at={place} y={value < 0 ? top + height + 14 : top - 7}>
                  {value}
                </ValueLabel>
              )}
            </g>
          );
        });
        return (
          <>
            {bars}
            {onChoose && (
              <PlaceKeys
                plan={plan}
                words={values.map((_, place) => words(place))}
                chosen={strong}
                onChoose={onChoose}
              />
            )}
          </>
        );
      }}
    </ChartBox>
  );
};
