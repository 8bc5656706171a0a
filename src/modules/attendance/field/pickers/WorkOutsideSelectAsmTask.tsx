import { KQApiService } from '@/api/KQApiService';
import type { AfterSalesJob } from '@/api/signInTypes';
import { useScreen } from '@/navigation/useScreen';
import { PickOne } from './PickOne';

/** Choosing a job of the after-sales service. */
export default function WorkOutsideSelectAsmTask() {
  const { returnData, selectedTaskItem } = useScreen<'WorkOutsideSelectAsmTask'>().params;
  return (
    <PickOne<AfterSalesJob>
      load={(search) => KQApiService.ListERPCustomerTaskInfos({ search }, { showLoading: false })}
      placeholder="搜索任务名称"
      rowKey={({ jobId }) => jobId}
      text={({ projectName }) => projectName}
      chosen={selectedTaskItem}
      returnData={returnData}
    />
  );
}
