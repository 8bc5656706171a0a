/*
 * Draws one work report as a card: who or which task, the time worked, hours and progress, then
 * remarks and photos. A `taskName` decides the heading: with it the task stands on top, without it
 * the person's line, and the same time and status mark go into either one. The edit key appears
 * only where the caller hands in `onEdit`, so the same card serves lists that are merely read.
 */
import { Pencil } from 'lucide-react';
import { Card } from '@/components/Card';
import { PhotoStrip } from '@/components/form/PhotoStrip';
import { PersonLine } from '@/components/PersonLine';
import { SmallKey } from '@/components/SmallKey';
import { Status } from '@/components/Status';
import { DateUtils } from '@/utils/DateUtils';
import { told } from '@/utils/told';
import type { Report } from '../records';
import { pictureOf } from './pictures';

const states = { 1: ['waiting', '待审核'], 2: ['done', '已通过'] } as const;

/** Where both ends are midnight, only the days were told. */
const workedAt = (...times: (string | undefined)[]) =>
  (times.every((time) => / 00:00(:00)?$/.test(time ?? '')) ? DateUtils.daysWords : DateUtils.span)(times[0], times[1]);

interface ReportCardProps {
  report: Report;
  /** Lets its author correct it. */
  onEdit?: () => void;
}

/** What somebody has reported for a task. In the list of one's own reports the task stands in the person's place. */
export const ReportCard = ({ report, onEdit }: ReportCardProps) => {
  // The start is told as `startWorkDate` or `beginWorkDate`, so both are taken out and the first
  // that is present counts.
  const { realName = '', taskName, startWorkDate, beginWorkDate, endWorkDate, workNumber, progress } = report;
  // The cast only quiets the type check: a missing status or one other than 1 and 2 finds nothing
  // here, and the card then bears no mark.
  const state = states[report.auditStatus as keyof typeof states];
  const time = workedAt(startWorkDate ?? beginWorkDate, endWorkDate);
  const photos = (report.files ?? []).map(pictureOf);
  const stands = state && <Status tone={state[0]}>{state[1]}</Status>;
  return (
    <Card className="flex flex-col gap-2 px-4 py-3">
      {taskName ? (
        <div className="flex flex-wrap items-start gap-x-2">
          <span className="min-w-0 flex-1 basis-[8em]">
            <h2 className="type-17 font-semibold wrap-anywhere">{taskName}</h2>
            <span className="type-13 text-soft">{time}</span>
          </span>
          {stands}
        </div>
      ) : (
        <PersonLine name={realName} note={time}>
          {stands}
        </PersonLine>
      )}
      <div className="flex flex-wrap items-center gap-x-4">
        <Amount label="所用工时" value={workNumber} unit="小时" />
        <Amount label="当前进度" value={progress} unit="%" />
        <span className="flex-1" />
        {onEdit && <SmallKey icon={Pencil} text="修改" spoken={told`修改${taskName} ${time}`} onPress={onEdit} />}
      </div>
      {report.remarks && <p className="type-15 wrap-anywhere whitespace-pre-line">{report.remarks}</p>}
      {photos.length > 0 && <PhotoStrip photos={photos} label="报工照片" />}
    </Card>
  );
};

/**
 * A figure that is undefined shows as 0, so the row keeps both amounts even for a report that
 * tells neither.
 */
const Amount = ({ label, value = 0, unit }: { label: string; value?: number; unit: string }) => (
  <span className="type-13 text-soft">
    {label} <span className="type-17 font-semibold text-ink">{value}</span> {unit}
  </span>
);
