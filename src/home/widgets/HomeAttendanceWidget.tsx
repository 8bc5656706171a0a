/*
 * Joins two separate loads in one card: `usePunch` gives the day, its times and the key,
 * `useMonth` the two figures below. The day decides whether the card is drawn; the month just
 * fills its lower part.
 */
import { Card } from '@/components/Card';
import { Figure } from '@/components/Figure';
import { hourMinute, Nearness, usePunch } from '@/modules/attendance/public';
import { push } from '@/navigation/NavigationService';
import { HomePunchKey } from './HomePunchKey';
import { CardBones, Cards, FailedCard } from './parts';
import { useMonth } from './useMonth';

const openMonth = () => void push('StatisticalList');

/** Today's clocking in with its key, and the month's figures. */
export default function HomeAttendanceWidget() {
  const punch = usePunch({ locating: 'onPunch' });
  const { today, loading, failed, reload } = punch;
  // Neither loading nor failure of the month is looked at: until there is data, a blank tile holds
  // the place of the figures, and clocking in works meanwhile.
  const { data: month } = useMonth();

  if (!today) {
    if (failed) return <FailedCard error={failed} title="考勤打卡" onRetry={reload} />;
    return loading ? <CardBones of="attendance" heights={[286]} /> : null;
  }
  const { dayRecord, rule } = today;
  // The latest punch wins: with 08:58 in and 18:03 out this is 18:03, with no time out yet it is
  // 08:58. `||` also passes over an empty text.
  const time = hourMinute(dayRecord?.checkOutTime || dayRecord?.checkInTime);
  // Once there is a punch, the next time that matters is the end of the shift, so 08:58 stands
  // beside the rule's `checkOutTime`. Before the first punch it is the rule's `checkInTime`.
  const due = hourMinute(time ? rule?.checkOutTime : rule?.checkInTime);
  return (
    <Cards of="attendance">
      <Card>
        <p className="flex flex-wrap items-baseline gap-x-2">
          <span className={`font-semibold ${time ? 'type-52 leading-[1.15]' : 'type-28 leading-[2.14] text-mute'}`}>
            {time || '—:—'}
          </span>
          <span className="type-15 text-soft">({due && (time ? '下班时间' : '上班时间') + due})</span>
        </p>
        <Nearness punch={punch} />
        <div className="my-4">
          <HomePunchKey punch={punch} today={today} />
        </div>
        <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(120px*var(--font-scale)),1fr))] gap-2">
          {month ? (
            <>
              <Figure
                label="出勤天数(天)"
                value={month.workDay}
                onPress={openMonth}
                className="rounded-m bg-page p-3"
              />
              <Figure
                label="考勤异常(次)"
                value={(month.lateResultList?.length ?? 0) + (month.leaveResultList?.length ?? 0)}
                onPress={openMonth}
                className="rounded-m bg-page p-3"
              />
            </>
          ) : (
            <span className="type-22 rounded-m bg-page p-3 leading-tight">
              &nbsp;
              <span className="type-13 block">&nbsp;</span>
            </span>
          )}
        </div>
      </Card>
    </Cards>
  );
}
