/*
 * Loads one special task by its order and its reporter, both taken from the item that opened the
 * screen, and leaves the drawing to the body that special tasks share.
 */
import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { PGApiService } from '../api';
import { SpecialTaskBody } from '../tasks/SpecialTaskBody';

/** A special task with the user's own words about it. */
export default function PGMyDispatchingTaskApplyDetail() {
  const { jobId, workPersonId } = useScreen<'PGMyDispatchingTaskApplyDetail'>().params.item;
  return (
    <RecordDetail load={() => PGApiService.MyPgTaskInfo({ jobId, bgPersonId: workPersonId })}>
      {(task) => <SpecialTaskBody task={task} />}
    </RecordDetail>
  );
}
