import dayjs from '@/utils/dayjs';

/** "03月09日 17:20", as the lists write the time of a report. */
export const moment = (time?: string | null) => (time ? dayjs(time).format('MM月DD日 HH:mm') : '');

/** A day as an instant that lies on it in UTC as well as at the works. */
export const instantOf = (day: string) => `${day}T04:00:00.000Z`;
