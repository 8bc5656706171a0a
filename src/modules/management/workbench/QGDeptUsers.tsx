import { EMPLOYED, FKApiService } from '@/api/FKApiService';
import { PickPeople } from '@/components/pickers/PickPeople';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';

/** The second step: the department's people are added to those chosen before. Saving closes both steps. */
export default function QGDeptUsers() {
  const { params, close } = useScreen<'QGDeptUsers'>();
  return (
    <PickPeople
      load={(filter, page, size) =>
        FKApiService.GetOperatorListByPage({ Status: EMPLOYED, filter, DepartmentGuid: params.item.id }, page, size, {
          showLoading: false,
        })
      }
      placeholder="搜索 姓名/手机号"
      chosen={params.selectedUsers}
      saveText={translate('platform.save_btn')}
      onSave={(people) => {
        if (!people.length) return void ToastUtils.show('请选择人员', 1);
        params.onUsersSelected(people);
        close(2);
      }}
    />
  );
}
