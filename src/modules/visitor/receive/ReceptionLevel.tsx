import { useState } from 'react';
import { FormRow } from '@/components/FormRow';
import { choose } from '@/components/overlay/dialogs';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { type AttributeValue, FKApiService, RECEPTION_LEVELS, type Reception } from '../api';

const levels = async () =>
  ((await FKApiService.GetAttrValueTenantList({ code: RECEPTION_LEVELS })) ?? []).map((value) => ({
    value,
    text: value.text,
  }));

interface ReceptionLevelProps {
  visit: Reception;
  visitorRecordGuid: string;
  reload: () => Promise<void>;
}

/** The reception level of a visit. Another one counts once it is saved, by the key in the head. */
export function ReceptionLevel({ visit, visitorRecordGuid, reload }: ReceptionLevelProps) {
  const [chosen, setChosen] = useState<AttributeValue>();
  const save = async () => {
    await FKApiService.EditReceptionLevel(
      { id: visitorRecordGuid, receptionLevel: chosen!.code },
      { showLoading: false },
    );
    ToastUtils.success('修改成功', 1);
    await reload();
    setChosen(undefined);
  };
  useHeader({ right: chosen && { label: translate('platform.save_btn'), onPress: save } });
  const change = async () => {
    const level = await choose(levels, '接待等级');
    if (level) setChosen(level.code === visit.receptionLevel ? undefined : level);
  };
  return (
    <FormRow label="接待等级" onPress={change}>
      {chosen?.text ?? visit.receptionLevelName}
    </FormRow>
  );
}
