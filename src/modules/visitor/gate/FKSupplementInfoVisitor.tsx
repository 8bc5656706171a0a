/*
 * Loads the members of the visit anew, picks the visitor by `id` and lets the form change that
 * fresh entry, not the one handed over by the screen before. What was entered is merged with the
 * identifiers of the loaded entry and sent, and then the list of the visit's people opens.
 */
import { taken } from '@/api/ApiException';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { asItCame } from '@/utils/normalized';
import { told } from '@/utils/told';
import { VisitorForm } from '../parts/VisitorForm';
import { isKnown } from '../parts/Visitors';
import { GateApi } from './api';

/** Puts a visitor right who has been registered at the gate, with their identity card. */
export default function FKSupplementInfoVisitor() {
  const { item } = useScreen<'FKSupplementInfoVisitor'>().params;
  return (
    <VisitorForm
      visitor={async () => {
        const members = await GateApi.GetVisitorRecordMemberList({ id: item.visitorRecordGuid });
        return taken(
          members?.find(({ id }) => id === item.id),
          '这位访客已经不在名单上了',
        );
      }}
      title="访客信息"
      send={(entered, known) => {
        // The identifiers come from the loaded entry and are spread last, so nothing entered can
        // replace them and the change lands on the same member of the same visit.
        const { id, visitorRecordGuid, memberId, sort, tenantId } = asItCame(known!);
        const member = { ...entered, id, visitorRecordGuid, memberId, sort, tenantId };
        // Worked out from the merged member, so the flag follows what has just been entered and
        // not the state before.
        return GateApi.EditVisitorRecordMember({ ...member, isOCR: isKnown(member) });
      }}
      done={{
        toast: ({ userName }) => told`${userName}的信息已保存`,
        list: () => void push('FKVisitorSupplementIdCardList', { item, title: '来访人员' }),
      }}
    />
  );
}
