import { useState } from 'react';
import { FKApiService } from '@/api/FKApiService';
import type { DepartmentNode } from '@/api/people';
import { DepartmentPage } from '@/components/pickers/DepartmentPage';
import { navigate } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';

/** The first step of choosing a workbench's people: marking a department opens its people at once. */
export default function QGDeptTree() {
  const { params } = useScreen<'QGDeptTree'>();
  const { selectedUsers = [], onUsersSelected, callbackReturnData } = params;
  const [marked, setMarked] = useState<DepartmentNode>();
  return (
    <DepartmentPage
      load={() => FKApiService.GetDepartmentTree({ showLoading: false })}
      marked={marked}
      onMark={(item) => {
        setMarked(item);
        callbackReturnData?.(item);
        void navigate('QGDeptUsers', { item, title: '选择人员', selectedUsers, onUsersSelected });
      }}
    />
  );
}
