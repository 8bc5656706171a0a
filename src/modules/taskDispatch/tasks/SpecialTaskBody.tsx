import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import { workPhotos } from '../parts/photos';
import { Words } from '../parts/Words';
import type { SpecialTask } from '../records';

/** A task that is described in words, and what somebody wrote about it. */
export const SpecialTaskBody = ({ task }: { task: SpecialTask }) => (
  <>
    <Card title={task.jobName}>
      <Facts rows={[['报工人', task.bgPerson]]} />
    </Card>
    <Words order={task.pgMemo} report={task.bgMemo} photos={workPhotos(task.workAtts)} />
  </>
);
