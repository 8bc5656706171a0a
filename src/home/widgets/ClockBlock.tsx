/*
 * Passes the one `punch` object from `usePunch` to both the card and the key inside it, so the two
 * follow the same state.
 */
import { ClockCard, usePunch } from '@/modules/attendance/public';
import { HomePunchKey } from './HomePunchKey';
import { CardBones, Cards, FailedCard } from './parts';

/** Clocking in and out. */
export default function ClockBlock() {
  const punch = usePunch({ locating: 'onPunch' });
  const { today, loading, failed, reload } = punch;

  // With a day at hand, neither loading nor a failure replaces the card.
  if (!today) {
    if (failed) return <FailedCard title="考勤打卡" error={failed} onRetry={reload} />;
    return loading ? <CardBones of="clock" heights={[298]} /> : null;
  }
  return (
    <Cards of="clock">
      <ClockCard punch={punch} today={today}>
        <HomePunchKey punch={punch} today={today} />
      </ClockCard>
    </Cards>
  );
}
