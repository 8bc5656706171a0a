import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';
import { PMEvents } from '../events';
import type { Mission } from '../records';
import { MissionBody } from './MissionParts';
import { isWaiting } from './mission';

/** The special task whose code the leader has read. */
export default function PMSpecialTaskAuditDetail() {
  const { id } = useScreen<'PMSpecialTaskAuditDetail'>().params;
  const partOf = ({ details }: Mission) => details?.find((part) => part.id === id);
  return (
    <DecisionDetail<Mission>
      load={() => ProjectApi.GetApplicationByDetailId({ id })}
      about={(mission) => `${partOf(mission)?.dispatchName ?? ''}的任务`}
      decided={PMEvents.SPECIAL_TASK_CHANGED}
      decisions={[
        {
          text: '通过',
          when: (mission) => {
            const part = partOf(mission);
            return part && isWaiting(part);
          },
          send: () => ProjectApi.ScanAudit({ id }),
          close: 0,
        },
      ]}
    >
      {(mission) => <MissionBody mission={mission} partId={id} />}
    </DecisionDetail>
  );
}
