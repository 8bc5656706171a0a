import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import { many } from '@/utils/many';
import { crmFile } from '../../parts/pictures';
import type { CalendarPlan, PlanRecordingFile } from '../records';

const two = (value: number) => String(Math.floor(value)).padStart(2, '0');

/** "01:02:05", always with hours. */
export function formatRecordingTime(seconds = 0) {
  const whole = Math.max(Math.floor(Number(seconds) || 0), 0);
  return [whole / 3600, (whole / 60) % 60, whole % 60].map(two).join(':');
}

/** "63 KB"; even the shortest one takes some room. */
export const kilobytes = (bytes: number) => `${Math.max(1, Math.round(bytes / 1024))} KB`;

/** "12:05", with hours from one on; nothing where the length isn't known. */
export function formatDuration(seconds?: number) {
  if (typeof seconds !== 'number' || !Number.isFinite(seconds) || seconds < 0) return '';
  return formatRecordingTime(seconds).replace(/^00:/, '');
}

/** "3月9日 10:00 – 10:12". */
export function formatTimeRange(start?: string, end?: string) {
  const [from, to] = [start, end].map((time) => (dayjs(time).isValid() ? time : undefined));
  if (!from && !to) return '录音时间未记录';
  if (from && to) return DateUtils.span(from, to);
  return `${DateUtils.timeWords(from) ?? '开始时间未记录'} – ${DateUtils.timeWords(to) ?? '结束时间未记录'}`;
}

const isThere = (text: unknown) => typeof text === 'string' && !!text.trim();

/** What was recorded for a plan, in the newest of the three forms in which the server may tell it. */
export function recordingsOf({ recordings, recordingUrls, recordingUrl }: CalendarPlan): PlanRecordingFile[] {
  const known = many(recordings).filter(({ fileUrl }) => isThere(fileUrl));
  const urls = many(recordingUrls).filter(isThere);
  const found = known.length
    ? known
    : (urls.length ? urls : [recordingUrl].filter(isThere)).map((fileUrl) => ({ fileUrl }));
  return found.map((file) => ({ ...file, fileUrl: crmFile(file.fileUrl) }));
}
