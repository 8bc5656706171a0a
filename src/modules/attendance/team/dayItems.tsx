/*
 * Turns the records of a member's day into markup, mostly one list entry per call. These are plain
 * functions rather than components, and callers hand several of them straight to map, so the order
 * of item and then index must stay. For the same reason hooks do not belong in them. The colour of
 * a dot or bar carries the state, chosen from the record's type, level or status.
 */
import { TriangleAlert } from 'lucide-react';
import type { ReactNode } from 'react';
import type { SignRecord } from '@/api/KQTypes';
import type { SpecialTaskDetail } from '@/api/PMApiService';
import { ShareBar } from '@/components/charts/ShareBar';
import { Yuan } from '@/components/Yuan';
import { DateUtils } from '@/utils/DateUtils';
import { signWayLabel } from '../statistics/signWays';
import type { CostItem, CurrentProject, DayTime, TaskItem, Warning } from './api';

/** The parts of a member's day, one function for each. */

const Dot = ({ colour }: { colour: string }) => (
  <span aria-hidden className={`relative mt-[.45em] size-2 flex-none rounded-full ${colour}`} />
);

/**
 * The text is cut off when it is too long, while the note on the right moves to a line of its own
 * when both do not fit.
 */
const Line = ({ dot, children, right }: { dot: string; children: ReactNode; right?: ReactNode }) => (
  <div className="type-15 flex gap-3 py-1.5">
    <Dot colour={dot} />
    <span className="flex min-w-0 flex-1 flex-wrap gap-x-3">
      <span className="min-w-0 flex-1 basis-[9em] truncate">{children}</span>
      <span className="type-13 text-soft">{right}</span>
    </span>
  </div>
);

/** A punch on the line of the day; the latest one stands out. */
export const renderTimelineItem = ({ signTime, signWay, placeName }: SignRecord, index: number, isActive: boolean) => (
  <li key={index} className="relative flex gap-3 pb-4 last:pb-0 [&:last-child>i]:hidden">
    <i aria-hidden className="absolute top-3 bottom-[-.4em] left-[3px] w-0.5 bg-line" />
    <Dot colour={isActive ? 'bg-action' : 'bg-on-ink'} />
    <span className="flex min-w-0 flex-1 flex-wrap items-baseline gap-x-3">
      <span className="type-15 flex-1 basis-[8em]">{placeName}</span>
      <span className="type-13 text-soft">{signWayLabel(signWay)}</span>
      <span className={`type-17 ${isActive ? 'font-semibold' : ''}`}>{DateUtils.clockWords(signTime)}</span>
    </span>
  </li>
);

/**
 * The Record type makes the compiler demand a colour for each new kind of stretch. These are text
 * colours because the legend dots paint themselves with bg-current, so bar and legend share one
 * table.
 */
const timeColours: Record<DayTime['type'], string> = {
  work: 'text-select',
  overtime: 'text-accent',
  away: 'text-on-ink',
  missing: 'text-alert',
};

/** The day as one bar, and what its parts are. */
export const renderTimes = (times: DayTime[]) => (
  <>
    <ShareBar
      shares={times.map(({ label, minutes, type }) => ({ label, value: minutes, colour: timeColours[type] }))}
      className="h-3"
    />
    <ul className="mt-2 flex flex-wrap gap-x-4 gap-y-1">{times.map(renderTimeSegment)}</ul>
  </>
);
/**
 * Stands below renderTimes, which is fine because it is looked up when renderTimes is called,
 * after the module has been evaluated. The index serves as key, as two stretches of a day may have
 * the same label.
 */
const renderTimeSegment = ({ label, minutes, type }: DayTime, index: number) => (
  <li key={index} className="type-13 flex items-center gap-1.5 text-soft">
    <span aria-hidden className={`size-2 rounded-full bg-current ${timeColours[type]}`} />
    {label} <span className="font-semibold text-ink">{DateUtils.lasting(minutes)}</span>
  </li>
);

/**
 * Level 1 gets the warm colours and any other the alert ones. Number() makes a level sent as the
 * text "1" count as a hint as well.
 */
export const renderWarningItem = ({ msgLevel, userName, message }: Warning, index: number) => (
  <li key={index} className={`flex gap-3 rounded-m p-3 ${Number(msgLevel) === 1 ? 'bg-warm-pale' : 'bg-alert-pale'}`}>
    <TriangleAlert className={`box-20 ${Number(msgLevel) === 1 ? 'text-warm' : 'text-alert'}`} />
    <span className="type-15 min-w-0 flex-1">
      <span className="block font-semibold">{userName}</span>
      {message}
    </span>
  </li>
);

/**
 * Returns the content without a list entry or key, since the Carousel wraps each item itself. The
 * schedule is measured against 100, so 40 fills two fifths of the bar. A missing one shows as 0%,
 * but the default does not cover null.
 */
export const renderProject = ({ projectName, userName, projectSchedule = 0 }: CurrentProject) => (
  <>
    <p className="type-15 font-semibold">{projectName}</p>
    <p className="type-13 mb-1 text-soft">{userName}</p>
    <div className="type-13 flex items-center gap-2">
      <ShareBar
        shares={[{ label: '进度', value: projectSchedule, colour: 'text-select' }]}
        whole={100}
        className="h-1.5 flex-1"
      />
      {projectSchedule}%
    </div>
  </>
);

/**
 * Any truthy auditStatus gives the good colour, and 0 the other one. CRM missions arrive with 0
 * while their state is '审批中' and with 1 otherwise.
 */
export const renderSpecialTaskItem = (
  { content, startTime, endTime, auditStatus }: SpecialTaskDetail,
  index: number,
) => (
  <Line key={index} dot={auditStatus ? 'bg-good' : 'bg-select'} right={DateUtils.daysWords(startTime, endTime)}>
    {content}
  </Line>
);

/**
 * The status is the index into the two colours: 0 is good, 1 is action. A status of 2 finds
 * nothing and falls back to the alert colour, as does a missing one.
 */
export const renderTaskItem = ({ taskJobName, taskJobStartTime, taskJobStatus }: TaskItem, index: number) => (
  <Line key={index} dot={['bg-good', 'bg-action'][taskJobStatus] ?? 'bg-alert'} right={taskJobStartTime}>
    {taskJobName}
  </Line>
);

/**
 * The label is the key here, so labels have to differ within one list of costs.
 */
export const renderCostItem = ({ amount, label, compare }: CostItem) => (
  <div key={label} className="rounded-m bg-page p-3">
    <p className="type-22 leading-tight font-semibold">
      <Yuan value={amount} className="" />
    </p>
    <p className="type-13 text-soft">{label}</p>
    <p className="type-13 text-mute">{compare}</p>
  </div>
);
