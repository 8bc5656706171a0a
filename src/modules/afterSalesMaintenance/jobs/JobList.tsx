/*
 * Shows work orders in three tabs, one for each status that is asked of the server. The caller
 * hands in `load`, which fetches the orders, and `onPress`, which gets the pressed order together
 * with the status of its tab. Each tab carries its own loader and row, so `ListScreen` needs to
 * know nothing about statuses.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import type { ListTab } from '@/components/list/tab';
import { RecordCard } from '@/components/RecordCard';
import { DateUtils } from '@/utils/DateUtils';
import type { AsmApi, JobStatus } from '../api';
import { type ServiceJob, URGENT } from '../records';

interface JobListProps {
  load: typeof AsmApi.getMyAssignedJob;
  onPress: (job: ServiceJob, status: JobStatus) => void;
  /** The first tab's orders wait for whoever looks at them. */
  isMine?: boolean;
  firstTab?: string;
}

/** Work orders by how far they have come. An order's record doesn't name its state: the tab hands it on. */
export function JobList({ load, onPress, isMine, firstTab }: JobListProps) {
  // The status is closed over by both `load` and `row`, and as a string it is the tab's key:
  // status 5 gives the key "5". The computed `[figure]` sets one property, so 'badge' yields
  // `badge: 'total'` and no `count`.
  const tab = (label: string, status: JobStatus, figure: 'badge' | 'count'): ListTab<ServiceJob> => ({
    key: String(status),
    label,
    [figure]: 'total',
    load: ({ search }, page, size) => load({ status, filter: search }, page, size),
    row: (job) => <JobCard job={job} onPress={() => onPress(job, status)} />,
  });
  return (
    <ListScreen<ServiceJob>
      tabs={[tab('待执行', 3, isMine ? 'badge' : 'count'), tab('进行中', 4, 'count'), tab('已完成', 5, 'count')]}
      firstTab={firstTab}
      rowKey={({ id }) => id}
      search={{ placeholder: '客户/派单工号' }}
      empty={<EmptyView title="没有工单" text="派给您的工单会出现在这里" />}
    />
  );
}

const JobCard = ({ job, onPress }: { job: ServiceJob; onPress: () => void }) => {
  const { serviceType, priority, cusShortName, cusAddress, cusContactName, cusContactPhone, code, billDate } = job;
  // Empty parts are filtered out before joining, so a contact without a phone leaves no trailing
  // space.
  return (
    <RecordCard
      title={serviceType}
      status={priority === URGENT ? ['refused', '紧急'] : undefined}
      text={
        <>
          {cusShortName}
          <span className="type-13 block">{cusAddress}</span>
        </>
      }
      who={
        <>
          {[cusContactName, cusContactPhone].filter(Boolean).join(' ')}
          <span className="block">{code}</span>
        </>
      }
      when={<span className="self-end">{billDate && DateUtils.dayWords(billDate)}</span>}
      onPress={onPress}
    />
  );
};
