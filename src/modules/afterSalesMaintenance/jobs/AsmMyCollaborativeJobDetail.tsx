import { RecordDetail } from '@/components/detail/RecordDetail';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import { JobBody } from './JobBody';

/** A work order that one helps with: only to be read. */
export default function AsmMyCollaborativeJobDetail() {
  const { preData } = useScreen<'AsmMyCollaborativeJobDetail'>().params;
  return (
    <RecordDetail load={() => AsmApi.jobDetailById({ id: preData.id })}>{(job) => <JobBody job={job} />}</RecordDetail>
  );
}
