import { Factory } from 'lucide-react';
import { type ReactNode, useEffect, useRef } from 'react';
import { Card } from '@/components/Card';
import { Tile } from '@/components/Tile';
import { useToday } from '@/components/useToday';
import { dayInWords, translate } from '@/translations';
import type { AttendanceDayData } from './api';
import { stampOf } from './day';
import { Nearness } from './Nearness';
import { useServerClock } from './serverClock';
import type { Direction, Punch } from './usePunch';

const tones = { good: 'text-good', warm: 'text-warm', soft: 'text-soft' };

/** The server's day, and its time of day as the hero figure. Without room for them the seconds go. */
export const DayAndTime = ({ now }: { now: string }) => (
  <>
    <p className="type-13 text-soft">{dayInWords(new Date(`${useToday()}T00:00`))}</p>
    <p
      role="timer"
      aria-label={now.slice(0, 5)}
      className="type-52 flex h-[1.15em] max-[359px]:text-[min(calc(52px*var(--font-scale)),29vw)] flex-wrap items-baseline overflow-hidden leading-[1.15] font-semibold"
    >
      {now.slice(0, 5)}
      <span className="type-17 ml-1 font-normal text-mute">{now.slice(6)}</span>
    </p>
  </>
);

/** The hero of clocking in: the time, how near the place is, the key (`children`), and the day's two stamps. */
export const ClockCard = ({
  punch,
  today,
  children,
}: {
  punch: Punch;
  today: AttendanceDayData;
  children: ReactNode;
}) => {
  const now = useServerClock(today.dtTime);
  const { checkInTime, checkOutTime } = today.rule ?? {};
  // What a punch counts as changes when the shift begins and ends; the shown time is up to a second ahead.
  const part = [checkInTime, checkOutTime].filter((time) => time && now >= time).length;
  const known = useRef(part);
  useEffect(() => {
    if (part === known.current) return;
    known.current = part;
    const timer = setTimeout(() => void punch.reload(), 1500);
    return () => clearTimeout(timer);
  }, [part]);
  return (
    <Card>
      <div className="flex items-center justify-between">
        <div className="min-w-0 flex-1">
          <DayAndTime now={now} />
          <Nearness punch={punch} />
        </div>
        <Ring punch={punch} />
      </div>
      <div className="mt-4 mb-3">{children}</div>
      <div className="flex flex-wrap gap-2">
        <Stamp today={today} direction="checkIn" now={now} />
        <Stamp today={today} direction="checkOut" now={now} />
      </div>
    </Card>
  );
};

/** The place with its range, and the phone as a dot inside or outside. It makes room for large text and narrow phones. */
const Ring = ({ punch: { place, distance, inRange, fix, stage, isAllowPosition } }: { punch: Punch }) => {
  if (!place) return null;
  // From the edge of the place's sign to just outside the range.
  const away = 24 + Math.min(1.15, (distance ?? 0) / (place.range || 1)) * 24;
  const angle = fix ? Math.atan2(fix.longitude - (place.longitude ?? 0), fix.latitude - (place.dimension ?? 0)) : 0;
  const searches = stage && stage !== 'failed';
  const look = inRange ? 'border-good bg-good-pale' : searches ? 'border-select bg-picked' : 'border-mute/50 bg-page';
  return (
    <span
      aria-hidden
      className="grid w-[clamp(0px,calc((1.4-var(--font-scale))*999px),112px)] flex-none place-items-center overflow-hidden py-2 max-[359px]:hidden"
    >
      <span className={`relative grid size-24 place-items-center rounded-full border border-dashed ${look}`}>
        <span className={isAllowPosition === false ? 'opacity-50 grayscale' : ''}>
          <Tile icon={Factory} hue="site" size={32} />
        </span>
        {distance !== undefined && (
          <span
            className="absolute size-4 rounded-full border-2 border-white bg-select shadow-card"
            style={{ translate: `${Math.sin(angle) * away}px ${-Math.cos(angle) * away}px` }}
          />
        )}
      </span>
    </span>
  );
};

const Stamp = ({ today, direction, now }: { today: AttendanceDayData; direction: Direction; now: string }) => {
  const { due, time, note, tone } = stampOf(today, direction, now);
  return (
    <p className="flex-1 basis-[8.5em] rounded-m bg-page px-3 py-2.5">
      <span className="type-13 block text-soft">
        {translate(direction === 'checkIn' ? 'attendance.check_in_time' : 'attendance.check_out_time')} {due}
      </span>
      <span className="flex flex-wrap items-baseline gap-x-1.5">
        {time && <strong className="type-22 leading-tight font-semibold">{time}</strong>}
        <span
          className={`${time ? 'type-13' : 'type-15 leading-[calc(27.5px*var(--font-scale))]'} ${tone === 'soft' ? '' : 'font-semibold'} ${tones[tone]}`}
        >
          {note}
        </span>
      </span>
    </p>
  );
};

/** The clock on its way: its time, its key and its stamps. */
export const ClockBones = () => (
  <div role="status" aria-label={translate('platform.loading')} className="p-3">
    <Card>
      <span className="bone block h-4 w-1/4 rounded-s" />
      <span className="bone mt-3 block h-12 w-1/2 rounded-m" />
      <span className="bone mt-6 mb-3 block h-18 rounded-l" />
      <span className="flex gap-2">
        <span className="bone h-16 flex-1 rounded-m" />
        <span className="bone h-16 flex-1 rounded-m" />
      </span>
    </Card>
  </div>
);
