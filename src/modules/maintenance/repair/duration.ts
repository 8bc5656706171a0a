import { instant } from '@/utils/companyTime';

const [SECOND, MINUTE, HOUR, DAY] = [1000, 60_000, 3_600_000, 86_400_000];

/** A time span as a clock shows it: "01:02:03", from a whole day on "01:00:00:00". */
export function clockText(span: number) {
  const days = Math.floor(span / DAY);
  const parts = [
    Math.floor((span % DAY) / HOUR),
    Math.floor((span % HOUR) / MINUTE),
    Math.floor((span % MINUTE) / SECOND),
  ];
  return [...(days ? [days] : []), ...parts].map((part) => String(part).padStart(2, '0')).join(':');
}

/** How long a repair had run when the server answered, in milliseconds. Its own two times are compared, if it gave both. */
export function elapsed({ startTime, currentTime }: { startTime?: string; currentTime?: string }, answered: number) {
  const at = (time = '') => Date.parse(instant(time));
  const span = (currentTime ? at(currentTime) : answered) - at(startTime);
  return Number.isNaN(span) ? 0 : Math.max(0, span);
}
