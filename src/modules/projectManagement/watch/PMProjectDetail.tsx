/*
 * Loads one project and shows it in two cards, its facts and its members group by group. Periods
 * and the order of names come from the shared helpers: a period needs both its days, and leaders
 * stand before the others.
 */
import { Card } from '@/components/Card';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { Facts } from '@/components/FormRow';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';
import type { ProjectDetail } from '../records';
import { fullPeriod, inOrder } from './figures';

/** What a project is, and who belongs to it. */
export default function PMProjectDetail() {
  // Without an id no request goes out and an empty record is shown instead, so whatever is drawn
  // below must cope with missing fields; missing teams, for one, become an empty list.
  const { projectId: id } = useScreen<'PMProjectDetail'>().params;
  return (
    <RecordDetail<ProjectDetail> load={async () => (id ? ProjectApi.GetProjectDetailInAnalysis({ id }) : {})}>
      {(project) => (
        <>
          <Card title="项目详情">
            <Facts
              rows={[
                ['项目名称', project.projectName],
                ['项目客户', project.customerName],
                ['商务经理', project.saleName],
                ['项目经理', project.leaderName],
                ['项目类型', project.typeValueName],
                ['项目属性', project.attributeValueName],
                ['合同时间', fullPeriod(project.contractStartTime, project.contractEndTime)],
                ['项目时间', fullPeriod(project.beginDate, project.endDate)],
              ]}
            />
          </Card>
          <Card title="项目成员">
            <Facts
              rows={(project.teams ?? []).map(({ nodeName, members }) => [nodeName, inOrder(members).join('、')])}
            />
          </Card>
        </>
      )}
    </RecordDetail>
  );
}
