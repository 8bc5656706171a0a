import { useState } from 'react';
import { FKApiService } from '@/api/FKApiService';
import type { DepartmentNode } from '@/api/people';
import { PGEventNames } from '@/events/pg';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { DepartmentPage } from './DepartmentPage';

/** The first step of choosing people: their department. It stays open below the second step. */
export default function PGDeptTree() {
  const { params } = useScreen<'PGDeptTree'>();
  const { type = PGEventNames.TYPE_SINGLE_DISPATCH_MAN, groupPropleList = [] } = params;
  const [marked, setMarked] = useState<DepartmentNode>();
  const lead = (item: DepartmentNode) => {
    const title = '选择人员';
    if (type === PGEventNames.TYPE_MUTIL_DISPATCH_MAN)
      return push('PGMutilSelectedDispatchManList', { item, groupPropleList, title });
    const chosen =
      type === PGEventNames.TYPE_SINGLE_ADUIT_MAN
        ? { selectedAuditPerson: params.selectedAuditPerson }
        : { selectedPersonItem: params.selectedPersonItem };
    return push('PGSelectedDispatchManList', { item, title, ...chosen });
  };
  return (
    <DepartmentPage
      load={() => FKApiService.GetDepartmentTree({ showLoading: false })}
      marked={marked}
      onMark={(node) => {
        setMarked(node);
        void lead(node);
      }}
      onSave={lead}
    />
  );
}
