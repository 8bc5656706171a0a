import type { Page } from '@/api/client';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { useScreen } from '@/navigation/useScreen';
import { PAGE } from '../api';
import type { Task } from '../records';

interface TaskTabsProps<Row> extends Pick<ListScreenProps<Row>, 'head' | 'row'> {
  /** What is still to be done, and what is done. */
  labels: readonly [open: string, done: string];
  load: (isDone: boolean, query: { search: string }, page: number, size: number) => Promise<Page<Row>>;
}

/** Tasks in two tabs; the route's `index` says on which the screen opens. */
export function TaskTabs<Row extends Task>({ labels, load, ...picture }: TaskTabsProps<Row>) {
  const { index = 0 } = useScreen<'PMTaskList'>().params;
  return (
    <ListScreen<Row>
      {...picture}
      tabs={labels.map((label, place) => ({
        key: label,
        label,
        empty: `没有${label}的任务`,
        load: (query, page, size) => load(place === 1, query, page, size),
      }))}
      firstTab={labels[index]}
      size={PAGE}
      search={{ placeholder: '请输入搜索内容' }}
      rowKey={({ id }) => id}
    />
  );
}
