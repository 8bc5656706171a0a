import { push } from '@/navigation/NavigationService';
import { AsmApi } from '../api';
import { JobList } from './JobList';

/** The work orders that one helps with. */
export default () => (
  <JobList
    load={AsmApi.getMyCollaborativeJob}
    onPress={({ id }) => void push('AsmMyCollaborativeJobDetail', { preData: { id } })}
  />
);
