import { DecisionDetail } from '@/components/detail/DecisionDetail';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';
import type { Mission } from '../records';
import { MissionBody } from './MissionParts';
import { isWaiting } from './mission';

/** The special task whose code the leader has read. */
export default function PMSpecialTaskAuditDetail() {
  const { id } = useScreen<'PMSpecialTaskAuditDetail'>().params;
  /** A code may write the id otherwise than the answer does: the part of a single person is meant all the same. */
  const partOf = ({ details }: Mission) =>
    details?.find((part) => part.id === id) ?? (details?.length === 1 ? details[0] : undefined);
  return (
    <DecisionDetail<Mission>
      load={() => ProjectApi.GetApplicationByDetailId({ id })}
      about={(mission) => {
        const name = partOf(mission)?.dispatchName;
        return name && `${name}的任务`;
      }}
      decisions={[
        {
          text: '通过',
          when: (mission) => {
            const part = partOf(mission);
            // Where several people take part and none is known by that id, the server decides.
            return !part || isWaiting(part);
          },
          send: () => ProjectApi.ScanAudit({ id }),
          close: 0,
        },
      ]}
    >
      {(mission) => <MissionBody mission={mission} partId={partOf(mission)?.id} />}
    </DecisionDetail>
  );
}
