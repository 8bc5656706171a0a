import { EMPLOYED, FKApiService } from '@/api/FKApiService';
import { emit } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { PickPeople } from './PickPeople';

/** The second step of choosing several people. The answer comes first, then both steps close. */
export default function PGMutilSelectedDispatchManList() {
  const { params, close } = useScreen<'PGMutilSelectedDispatchManList'>();
  return (
    <PickPeople
      load={(filter, page, size) =>
        FKApiService.GetOperatorListByPage({ Status: EMPLOYED, filter, DepartmentGuid: params.item.id }, page, size, {
          showLoading: false,
        })
      }
      placeholder="搜索"
      chosen={params.groupPropleList}
      saveText={translate('platform.save_btn')}
      onSave={(people) => {
        if (!people.length) return void ToastUtils.show('请选择人员', 1);
        emit(PGEventNames.ADD_MUTIL_DISPATCH_MAN_FINISH, people);
        close(2);
      }}
    />
  );
}
