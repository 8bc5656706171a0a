import { BaseApiService } from '@/api/BaseApiService';
import { EMPLOYED } from '@/api/FKApiService';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { PickPeople } from './PickPeople';

export default function SelectPersonnelRoles() {
  const { params, back } = useScreen<'SelectPersonnelRoles'>();
  return (
    <PickPeople
      load={(Filter, page, size) =>
        BaseApiService.GetOperatorListByPage({ Status: EMPLOYED, Filter }, page, size, { showLoading: false })
      }
      placeholder="搜索 姓名/手机号"
      saveText={translate('platform.save_btn')}
      onSave={(people) => {
        if (!params.returnData) return;
        params.returnData(people);
        back();
      }}
    />
  );
}
