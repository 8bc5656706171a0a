/*
 * Shows the categories as a tree and opens the task list of the one pressed, for one task or for
 * several. What that list answers is passed on to the caller, in both cases as a list of tasks.
 */
import { useState } from 'react';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { useEvent } from '@/events/bus';
import { useAnswer, useAsk } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { many } from '@/utils/many';
import type { DepartmentNode } from '@/utils/people';
import { PGApiService } from '../api';
import { PRODUCT_TASKS_TICKED } from '../events';
import type { TaskSort } from '../records';

/**
 * Calls itself for the categories below, so the tree keeps its depth.
 */
const asNode = ({ id, name, taskSortSon }: TaskSort): DepartmentNode => ({
  id,
  text: name,
  children: many(taskSortSon).map(asNode),
});

/** Choosing product tasks by their category: this step stays open below the second one and hands its answer on. */
export default function PGProTaskTreeList() {
  const { isMutil, selectedTaskItem, selectedTaskMap } = useScreen<'PGProTaskTreeList'>().params;
  // Holds the ticks made in the list above, so that opening another category starts with them.
  const [ticked, setTicked] = useState(selectedTaskMap);
  useEvent(PRODUCT_TASKS_TICKED, setTicked);
  const answer = useAnswer<'PGProTaskTreeList'>();
  // Wraps the single task, so that callers get a list here too.
  const askOne = useAsk('PGProTaskList', (task) => answer([task]));
  const askMany = useAsk('PGProMutilTaskList', answer);
  const lead = (node: DepartmentNode) => {
    const item = { id: node.id, name: node.text };
    if (isMutil) askMany({ item, selectedTaskMap: ticked });
    else askOne({ selectedTaskType: item, selectedTaskItem });
  };
  return (
    <DepartmentPage
      load={async () => (await PGApiService.GetTaskSortTree({})).map(asNode)}
      empty="没有任务分类"
      onMark={lead}
    />
  );
}
