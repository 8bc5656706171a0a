/*
 * Offers the dispatched tasks of one person for choosing and answers the one picked. The caller's
 * `type` decides whether special tasks take part, and with that both the filter's choices and the
 * way of loading. With them the server's pages are passed on as they come; without them the whole
 * list is fetched and sifted here.
 */
import { everyRow } from '@/api/findRow';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { jobTypes, unitOf } from '../parts/codes';
import { type DispatchedTask, HOURS, SPECIAL } from '../records';

/**
 * Sent as `JobType` as long as the filter is not set.
 */
const ALL = 3;
/** `type` of a caller who takes special tasks too. */
const WITH_SPECIAL = 2;

const isSpecial = ({ jobType }: DispatchedTask) => jobType === SPECIAL;

/**
 * Hours for work by time, otherwise pieces. A remainder of 0 is shown as 0; just a missing one
 * becomes '--'.
 */
const left = ({ proType, syTime, syNumber }: DispatchedTask) =>
  `剩余 ${(proType === HOURS ? syTime : syNumber) ?? '--'} ${unitOf(proType)}`;

/** Choosing a task that was dispatched to the user, or to somebody else. */
export default function PGDispatchTaskTypeList() {
  const { item, type, selectedPersonItem } = useScreen<'PGDispatchTaskTypeList'>().params;
  const offered = jobTypes.filter(({ value }) => type === WITH_SPECIAL || value !== SPECIAL);
  return (
    <PickScreen<DispatchedTask, { JobType: number }>
      load={async ({ search: SearchText, JobType = ALL }, ...page) => {
        // Without a chosen person `userid` stays undefined.
        const asked = { SearchText, JobType, userid: selectedPersonItem?.id };
        if (type === WITH_SPECIAL) return PGApiService.GetTaskPage(asked, ...page);
        // Whole pages may hold nothing but special ones.
        const tasks = await everyRow((...each) => PGApiService.GetTaskPage(asked, ...each));
        return tasks.filter((task) => !isSpecial(task));
      }}
      rowKey={({ id }) => id}
      text={({ jobName }) => jobName}
      note={(task) => [isSpecial(task) ? '特殊任务' : left(task), task.memo].filter(Boolean).join(' · ')}
      search={{ placeholder: '搜索' }}
      filter={{ fields: [{ name: 'JobType', label: '任务类型', kind: 'choice', options: offered }] }}
      chosen={item}
      onPick={useAnswer<'PGDispatchTaskTypeList'>()}
    />
  );
}
