import { push } from '@/navigation/NavigationService';
import { AsmApi } from '../api';
import { JobList } from './JobList';

/** The work orders that one is responsible for. */
export default () => (
  <JobList
    isMine
    load={AsmApi.getMyAssignedJob}
    onPress={({ id }, status) => void push('AsmMyJobDetail', { preData: { id }, status })}
  />
);
