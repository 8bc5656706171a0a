import { Factory } from 'lucide-react';
import { type ReactNode, useEffect, useMemo, useRef } from 'react';
import type { AttendanceDayData } from '@/api/KQTypes';
import { Card } from '@/components/Card';
import { Tile } from '@/components/Tile';
import { currentLocale, translate } from '@/translations';
import { stampOf } from './day';
import { Nearness } from './Nearness';
import { useServerClock } from './serverClock';
import type { Direction, Punch } from './usePunch';

const tones = { good: 'text-good', warm: 'text-warm', soft: 'text-soft' };

/** The server's day, and its time of day as the hero figure. */
export const DayAndTime = ({ dtTime, now }: { dtTime: string; now: string }) => {
  const date = useMemo(() => {
    const format = new Intl.DateTimeFormat(currentLocale(), { month: 'long', day: 'numeric', weekday: 'long' });
    return format.format(new Date(dtTime.replace(' ', 'T')));
  }, [dtTime]);
  return (
    <>
      <p className="type-13 text-soft">{date}</p>
      <p role="timer" aria-label={now.slice(0, 5)} className="type-52 leading-[1.15] font-semibold">
        {now.slice(0, 5)}
        <span className="type-17 ml-1 font-normal text-mute">{now.slice(6)}</span>
      </p>
    </>
  );
};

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
  // What a punch counts as changes when the shift begins and ends.
  const part = [checkInTime, checkOutTime].filter((time) => time && now >= time).length;
  const known = useRef(part);
  useEffect(() => {
    if (part !== known.current) void punch.reload();
    known.current = part;
  }, [part]);
  return (
    <Card>
      <div className="flex items-center justify-between">
        <div className="min-w-0 flex-1">
          <DayAndTime dtTime={today.dtTime} now={now} />
          <Nearness punch={punch} />
        </div>
        <Ring punch={punch} />
      </div>
      <div className="my-4">{children}</div>
      <div className="flex flex-wrap gap-x-4 gap-y-2">
        <Stamp today={today} direction="checkIn" now={now} />
        <Stamp today={today} direction="checkOut" now={now} />
      </div>
    </Card>
  );
};

/** The place with its range, and the phone as a dot inside or outside. It makes room for large text. */
const Ring = ({ punch: { place, distance, inRange, fix } }: { punch: Punch }) => {
  if (!place) return null;
  // From the edge of the place's sign to just outside the range.
  const away = 24 + Math.min(1.15, (distance ?? 0) / (place.range || 1)) * 24;
  const angle = fix ? Math.atan2(fix.longitude - (place.longitude ?? 0), fix.latitude - (place.dimension ?? 0)) : 0;
  return (
    <span
      aria-hidden
      className="grid w-[clamp(0px,calc((1.4-var(--font-scale))*999px),120px)] flex-none place-items-center overflow-hidden py-3"
    >
      <span
        className={`relative grid size-24 place-items-center rounded-full border border-dashed ${inRange === false ? 'border-mute bg-fill' : 'border-good bg-[#e3f5eb]'}`}
      >
        <Tile icon={Factory} hue="site" size={32} />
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
  const { due, note, tone } = stampOf(today, direction, now);
  return (
    <p className="flex flex-1 basis-[8em] gap-2">
      <span
        aria-hidden
        className={`box-12 mt-1 rounded-full border-[3px] ${tone === 'good' ? 'border-good' : tone === 'warm' ? 'border-action' : 'border-line'}`}
      />
      <span>
        <strong className="type-15 block font-semibold">
          {translate(direction === 'checkIn' ? 'attendance.check_in_time' : 'attendance.check_out_time')} {due}
        </strong>
        <span className={`type-13 ${tones[tone]}`}>{note}</span>
      </span>
    </p>
  );
};
