import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { FKEventNames } from '../events';
import { VisitorForm } from '../parts/VisitorForm';
import { isKnown } from '../parts/Visitors';
import { GateApi } from './api';

/** Puts a visitor right who has been registered at the gate, with their identity card. */
export default function FKSupplementInfoVisitor() {
  const { item } = useScreen<'FKSupplementInfoVisitor'>().params;
  return (
    <VisitorForm
      visitor={item}
      title="访客信息"
      send={(entered) => {
        const { id, visitorRecordGuid, memberId, sort, tenantId } = item;
        const member = { ...entered, id, visitorRecordGuid, memberId, sort, tenantId };
        return GateApi.EditVisitorRecordMember({ ...member, isOCR: isKnown(member) });
      }}
      done={{
        toast: ({ userName }) => `${userName}的信息已保存`,
        emit: FKEventNames.EDIT_VISITORS_RECORD_MEMBER,
        list: () => void push('FKVisitorSupplementIdCardList', { item, title: '来访人员' }),
      }}
    />
  );
}
