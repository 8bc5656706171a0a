/*
 * Shows the month's days worked, times late, early leaves and overtime, leaving out what is zero.
 * Once there is a month, it stays in place while loading or after a failure.
 */
import { Card } from '@/components/Card';
import { Figure } from '@/components/Figure';
import { push } from '@/navigation/NavigationService';
import { CardBones, Cards, FailedCard } from './parts';
import { useMonth } from './useMonth';

const openMonth = () => void push('StatisticalList');

/** The person's month so far; nothing before its first day of work. */
export default function MonthBlock() {
  const { data: month, loading, failed, reload } = useMonth();
  if (!month && loading) return <CardBones of="month" heights={[109]} />;
  if (!month && failed) return <FailedCard error={failed} title="本月出勤" onRetry={reload} />;

  const { workDay = 0, late = 0, leave = 0, overWork = 0 } = month ?? {};
  // With 12 days, 0 late, 1 early leave and no overtime, two figures remain: 12 and 1. If nothing
  // remains, the card goes too, and the empty `Cards` keeps no heights for the next bones.
  const figures = (
    [
      ['出勤', workDay, '天'],
      ['迟到', late, '次'],
      ['早退', leave, '次'],
      ['加班', overWork, '小时'],
    ] as const
  ).filter(([, value]) => value > 0);
  return (
    <Cards of="month">
      {figures.length > 0 && (
        <Card
          title="本月出勤"
          note={!late && !leave && '没有迟到和早退'}
          more={{ label: '我的考勤', onPress: openMonth }}
        >
          <div className="flex flex-wrap items-end gap-x-8 gap-y-2">
            {figures.map(([label, value, unit]) => (
              <Figure key={label} label={label} value={value} unit={unit} onPress={openMonth} />
            ))}
          </div>
        </Card>
      )}
    </Cards>
  );
}
