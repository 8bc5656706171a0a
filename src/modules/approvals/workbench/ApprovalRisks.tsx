import { everyRow } from '@/api/findRow';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { ApprovalApi } from '../api';
import { riskStages } from '../parts/flow';
import { type ApprovalItem, mapWorkbenchItem } from '../parts/item';
import { ApprovalCard } from './ApprovalCard';
import { WorkbenchText } from './display';

/** The server doesn't tell those with a risk apart, so all that waits is looked through. */
async function loadRisks(): Promise<ApprovalItem[]> {
  const rows = await everyRow((page, size) => ApprovalApi.GetApprovalPendingList({}, page, size));
  return rows.map(mapWorkbenchItem).filter(({ risk }) => risk);
}

/** What waits for a decision although something looks wrong about it. */
export default function ApprovalRisks() {
  return (
    <WorkbenchText>
      <ListScreen<ApprovalItem>
        load={loadRisks}
        rowKey={({ id }) => id}
        row={(item) => <ApprovalCard item={item} riskNote={riskStages[0]} />}
        empty={<EmptyView title="没有异常审批" text="金额、毛利等不合规则的单据会列在这里。" />}
      />
    </WorkbenchText>
  );
}
