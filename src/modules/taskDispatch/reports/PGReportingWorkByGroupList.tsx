/*
 * Fetches the group orders for one chosen day in a single call, without page arguments, and draws
 * each as a card. The filter starts on today. A tapped row goes whole to the screen where a group
 * report is added.
 */
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { useToday } from '@/components/useToday';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { PGApiService } from '../api';
import { unitOf } from '../parts/codes';
import { instantOf } from '../parts/times';
import { WorkCard } from '../parts/WorkCard';
import type { GroupTask } from '../records';

interface Wanted {
  /**
   * `instantOf` converts it before it is sent, whereas the list of reports made for others sends
   * its day as it stands.
   */
  day: string;
}
const fields: Field<Wanted>[] = [{ name: 'day', label: '日期', kind: 'date', required: true }];

/** The orders that the user's groups work on, with what was reported on a day. */
export default function PGReportingWorkByGroupList() {
  // A missing count of the day or of the order shows as `--`. An order with 120 reported, 344 left
  // and 500 in all shows `+120`, 344, and 500 with its unit.
  return (
    <ListScreen<GroupTask, Wanted>
      load={({ day = '' }) => PGApiService.GetGroupWorkDataList({ Date: instantOf(day) })}
      rowKey={({ jobId }) => jobId}
      filter={{ fields, start: { day: useToday() } }}
      row={(task) => (
        <WorkCard
          title={task.jobName}
          amounts={[
            ['报工', `+${task.todayNumber ?? '--'}`],
            ['剩余量', task.syNumber],
            ['派工量', `${task.allNumber ?? '--'} ${unitOf(task.proType)}`],
          ]}
          kind={task.proTypeName}
          when={momentWords(task.jobTime)}
          onPress={() => void push('PGReportingWorkAddByGroup', { item: task })}
        />
      )}
    />
  );
}
