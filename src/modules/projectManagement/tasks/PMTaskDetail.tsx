import { NorBtn } from '@/components/NorBtn';
import { useScreen } from '@/navigation/useScreen';
import { TaskFacts } from '../parts/TaskCard';
import { TaskReports } from '../parts/TaskReports';
import { passReports } from '../reports/pass';

/** A task with its reports; whoever they wait for passes them here, once they are read. */
export default function PMTaskDetail() {
  const { params, back } = useScreen<'PMTaskDetail'>();
  const { item } = params;
  // Whatever came of it, the list knows: after a refusal there may be a newer report to read.
  const pass = () => passReports(item).finally(back);
  return (
    <TaskReports task={item} footer={item.approvalId && <NorBtn text="通过" onPress={pass} />}>
      <TaskFacts task={item} />
    </TaskReports>
  );
}
