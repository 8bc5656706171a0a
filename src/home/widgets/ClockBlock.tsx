import { Card } from '@/components/Card';
import { ClockCard, WorkSignButton } from '@/modules/attendance/public';
import { openByName } from '@/navigation/NavigationService';
import { CardBones, Cards, FailedCard, Figure } from './parts';
import { useRefreshData } from './refresh';
import { useMonth } from './useMonth';
import { usePunchKey } from './usePunchKey';

/** Clocking in, and the month so far. */
export default function ClockBlock() {
  const { verBtnTitle, verBtnTime = '', press, ...punch } = usePunchKey();
  const { today, loading, failed, reload, sending } = punch;
  const month = useMonth();
  useRefreshData(() => [reload(), month.reload()]);

  if (!today) {
    if (failed) return <FailedCard title="考勤打卡" onRetry={reload} />;
    return loading ? <CardBones of="clock" heights={[298, 109]} /> : null;
  }
  const { workDay, late, leave, overWork } = month.data ?? {};
  const figures = [
    ['出勤', workDay, '天'],
    ['迟到', late, '次'],
    ['早退', leave, '次'],
    ['加班', overWork, '时'],
  ] as const;
  const openMonth = () => openByName('StatisticalList');
  return (
    <Cards of="clock">
      <ClockCard punch={punch} today={today}>
        <WorkSignButton label={`${verBtnTitle} ${verBtnTime}`.trim()} busy={sending} onPress={press} />
      </ClockCard>
      <Card title="本月出勤" more={{ label: '我的考勤', onPress: openMonth }}>
        <div className="grid grid-cols-[repeat(auto-fit,minmax(min(45%,calc(72px+(var(--font-scale)-1)*999px)),1fr))] gap-y-3">
          {figures.map(([label, value = '—', unit]) => (
            <Figure key={label} label={label} value={value} unit={unit} onPress={openMonth} />
          ))}
        </div>
      </Card>
    </Cards>
  );
}
