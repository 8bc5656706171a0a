/*
 * Lists after-sales jobs by the search text and answers the asking screen with the picked one.
 * Jobs are told apart by jobId and shown by projectName; the one chosen earlier comes in the route
 * params.
 */
import { PickScreen } from '@/components/pickers/PickScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { FieldSignApi } from '../api';

/** Choosing a job of the after-sales service. */
export default function WorkOutsideSelectAsmTask() {
  return (
    <PickScreen
      load={({ search }) => FieldSignApi.ListERPCustomerTaskInfos({ search })}
      search={{ placeholder: '搜索任务名称' }}
      rowKey={({ jobId }) => jobId}
      text={({ projectName }) => projectName}
      chosen={useScreen<'WorkOutsideSelectAsmTask'>().params.selectedTaskItem}
      onPick={useAnswer<'WorkOutsideSelectAsmTask'>()}
    />
  );
}
