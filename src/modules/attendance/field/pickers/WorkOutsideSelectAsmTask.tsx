import { KQApiService } from '@/api/KQApiService';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';

/** Choosing a job of the after-sales service. */
export default function WorkOutsideSelectAsmTask() {
  return (
    <PickScreen
      load={({ search }) => KQApiService.ListERPCustomerTaskInfos({ search })}
      search={{ placeholder: '搜索任务名称' }}
      rowKey={({ jobId }) => jobId}
      text={({ projectName }) => projectName}
      chosen={useScreen<'WorkOutsideSelectAsmTask'>().params.selectedTaskItem}
      onPick={useAnswer<'WorkOutsideSelectAsmTask'>()}
    />
  );
}
