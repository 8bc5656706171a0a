/*
 * Lists projects in one tab per stage, with a search by text. A press passes the whole record on,
 * from which the detail screen draws its card without loading it again.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { PAGE, ProjectApi } from '../api';
import type { ProjectProgress } from '../records';
import { ProgressCard } from './ProgressCard';

/**
 * The order here is the order of the tabs, not that of the codes. The label also serves as key and
 * as part of the words for an empty list.
 */
const stages = [
  [2, '进行中'],
  [5, '已逾期'],
  [1, '未开始'],
  [4, '已暂停'],
  [3, '已完成'],
] as const;

/** All projects, by how they stand. */
export default function PMProjectProgressList() {
  return (
    <ListScreen<ProjectProgress>
      tabs={stages.map(([stage, label]) => ({
        key: label,
        label,
        empty: `没有${label}的项目`,
        // The code goes to the service; the label is only for display.
        load: ({ search }, page, size) => ProjectApi.GetProjectProgress({ search, stage }, page, size),
      }))}
      size={PAGE}
      search={{ placeholder: '搜索项目' }}
      rowKey={({ id }) => id}
      row={(item) => <ProgressCard project={item} onPress={() => push('PMProjectProgressDetail', { item })} />}
    />
  );
}
