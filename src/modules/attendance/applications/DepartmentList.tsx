import { BaseApiService } from '@/api/BaseApiService';
import { EMPLOYED } from '@/api/FKApiService';
import { PickPeople } from '@/components/pickers/PickPeople';
import { emit } from '@/events/bus';
import { KQEvents } from '@/events/kq';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';

/** Choosing the participants of overtime; the answer comes before the screens close. */
export default function DepartmentList() {
  const { params, close } = useScreen<'DepartmentList'>();
  return (
    <PickPeople
      load={(Filter, page, size) =>
        BaseApiService.GetOperatorListByPage({ Status: EMPLOYED, Filter }, page, size, { showLoading: false })
      }
      placeholder="搜索姓名"
      chosen={params.chosen}
      saveText={translate('platform.save_btn')}
      onSave={(people) => {
        emit(
          KQEvents.DEPARTMENT_SELECTED,
          people.map(({ id, ...person }) => ({ ...person, Guid: id })),
        );
        close(params.backLevelNum);
      }}
    />
  );
}
