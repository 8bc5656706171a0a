/*
 * Lists the reports page by page with a search, and hands the chosen one to `PMReportWork` as
 * `item`; `editFlag` makes that screen read it as a report and not as a task.
 */
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { PAGE, ProjectApi } from '../api';
import { ReportCard } from '../parts/ReportCard';
import type { Report } from '../records';

/** What one has reported; each report can be corrected. */
export default function PMReportRecordList() {
  return (
    <ListScreen<Report>
      load={ProjectApi.GetWorkData}
      size={PAGE}
      search={{ placeholder: '请输入搜索内容', typing: true }}
      empty="还没有报过工"
      rowKey={({ id }) => id}
      row={(item) => <ReportCard report={item} onEdit={() => void push('PMReportWork', { item, editFlag: true })} />}
    />
  );
}
