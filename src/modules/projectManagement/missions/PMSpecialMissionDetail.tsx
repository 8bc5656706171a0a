import { erpIdentity } from '@/api/erpIdentity';
import { RecordDetail } from '@/components/detail/RecordDetail';
import { show } from '@/components/overlay/overlay';
import { Sheet } from '@/components/overlay/Sheet';
import { QrCode } from '@/components/QrCode';
import { useScreen } from '@/navigation/useScreen';
import { ProjectApi } from '../api';
import type { MissionPart } from '../records';
import { MissionBody } from './MissionParts';
import { auditCode, isWaiting } from './mission';

/** Holds out the code that the leader reads. */
const showCode = ({ id, dispatchName }: MissionPart, leader = '负责人') =>
  show<void>(({ visible, answer }) => (
    <Sheet visible={visible} title="审批码" onClose={answer}>
      <div className="flex flex-col items-center gap-3 px-4 pb-6">
        <QrCode text={auditCode(id)} />
        <p className="type-15 text-soft">
          请{leader}用“扫一扫”读取，审批{dispatchName}的任务
        </p>
      </div>
    </Sheet>
  ));

/** A special task; whoever did a part of it shows its code here to have it passed. */
export default function PMSpecialMissionDetail() {
  const { missionId, id } = useScreen<'PMSpecialMissionDetail'>().params;
  const isOwn = (part: MissionPart) => String(part.id) === String(id);
  return (
    <RecordDetail
      load={() => ProjectApi.GetApplicationById({ id: missionId })}
      actions={[
        {
          text: '出示审批码',
          // Whoever would read the code has nobody to show it to.
          when: ({ details, leaderId }) =>
            !erpIdentity.isMine(leaderId) && details?.some((part) => isOwn(part) && isWaiting(part)),
          opens: async ({ details, leaderName }) => {
            const part = details?.find(isOwn);
            if (part) await showCode(part, leaderName);
            // The leader may have passed it meanwhile.
          },
        },
      ]}
    >
      {(mission) => <MissionBody mission={mission} partId={id} />}
    </RecordDetail>
  );
}
