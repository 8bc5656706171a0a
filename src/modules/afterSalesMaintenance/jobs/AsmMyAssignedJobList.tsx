import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { AsmApi } from '../api';
import { JobList } from './JobList';

/** The work orders that one is responsible for. */
export default () => (
  <JobList
    isMine
    firstTab={useScreen<'AsmMyAssignedJobList'>().params.tab}
    load={AsmApi.getMyAssignedJob}
    onPress={({ id }, status) => void push('AsmMyJobDetail', { preData: { id }, status })}
  />
);
