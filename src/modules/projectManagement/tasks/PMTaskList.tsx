/*
 * Lists tasks in an open and a finished tab, and leads on to a task, to reporting work on it, to
 * the report records and to the two kinds of decision. Loading the first page also chooses the row
 * whose 报工 button stands out, so how the rows look depends on state that load sets.
 */
import { useState } from 'react';
import { NorBtn } from '@/components/NorBtn';
import { choose } from '@/components/overlay/dialogs';
import { push } from '@/navigation/NavigationService';
import { told } from '@/utils/told';
import { ProjectApi } from '../api';
import { TaskCard } from '../parts/TaskCard';
import { TaskTabs } from '../parts/TaskTabs';
import { DONE, waitsForMe } from '../parts/task';
import type { Task } from '../records';

/**
 * Each value is the name of a route, which openDecisions pushes as it is; as const keeps it a
 * literal type instead of any string.
 */
const decisions = [
  { text: '报工审批', value: 'PMReportWorkApprovalList', note: '通过您派出任务的报工' },
  { text: '任务评审', value: 'PMTaskReviewList', note: '给完成的任务打分' },
] as const;

async function openDecisions() {
  const route = await choose(decisions, '我派出的任务');
  if (route) void push(route);
}

/** The tasks that one does or has handed out. */
export default function PMTaskList() {
  const [first, setFirst] = useState<string>();
  const open = (item: Task) => push('PMTaskDetail', { item });
  return (
    <TaskTabs
      head={{
        buttons: [
          { label: '报工记录', onPress: () => push('PMReportRecordList') },
          { label: '审批', onPress: openDecisions },
        ],
      }}
      labels={['待完成', '已完成']}
      load={async (isCompleted, query, page, size) => {
        const answer = await ProjectApi.GetAllTask({ ...query, isCompleted }, page, size);
        // Later pages leave the choice alone, so the emphasis doesn't move while one scrolls. If
        // the first row waits for me and the next two are open, the second row gets the main
        // button; if none fits, all stay plain.
        if (page === 1) setFirst(answer.rows.find((task) => task.status !== DONE && !waitsForMe(task))?.id);
        return answer;
      }}
      row={(task) => (
        <TaskCard task={task} onPress={() => open(task)}>
          {waitsForMe(task) && (
            <NorBtn text="看报工" look="plain" spoken={told`看${task.name}的报工`} onPress={() => open(task)} />
          )}
          {task.status !== DONE && (
            <NorBtn
              text="报工"
              look={task.id === first ? 'main' : 'plain'}
              spoken={told`为${task.name}报工`}
              opens={() => push('PMReportWork', { item: task })}
              className="min-w-20"
            />
          )}
        </TaskCard>
      )}
    />
  );
}
