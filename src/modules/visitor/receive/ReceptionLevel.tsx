/*
 * Shows the level of a visit and lets it be changed in two steps. `change` offers the levels and
 * reports the choice to the parent; once the parent passes it back as `chosen`, the header gets
 * the key that runs `save`.
 */
import { FormRow } from '@/components/FormRow';
import { choose } from '@/components/overlay/dialogs';
import { useHeader } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { type AttributeValue, FKApiService, RECEPTION_LEVELS } from '../api';
import { type Reception, ReceptionApi } from './api';

interface ReceptionLevelProps {
  visit: Reception;
  /**
   * Goes out as `id` when the level is saved, whereas `BeginReceive` takes the reception's own
   * `id`.
   */
  visitorRecordGuid: string;
  reload: () => Promise<void>;
  /** Another one, until it is saved. */
  chosen?: AttributeValue;
  onChoose: (level?: AttributeValue) => void;
}

/** The reception level of a visit. Another one counts once it is saved, by the key in the head. */
export function ReceptionLevel({ visit, visitorRecordGuid, reload, chosen, onChoose }: ReceptionLevelProps) {
  // Runs from the header key alone, which exists only while there is a `chosen`.
  const save = async () => {
    await ReceptionApi.EditReceptionLevel(
      { id: visitorRecordGuid, receptionLevel: chosen!.code },
      { showLoading: false },
    );
    ToastUtils.success('修改成功', 1);
    await reload();
    // Last, so that the row passes from the chosen text to the reloaded one without the old level
    // in between.
    onChoose();
  };
  useHeader({ right: chosen && { label: translate('platform.save_btn'), onPress: save } });
  const change = async () => {
    // Filled by `load`, because the dialog returns just a code and the parent needs the whole
    // value.
    let levels: AttributeValue[] = [];
    const load = async () => {
      levels = await FKApiService.GetAttrValueTenantList({ code: RECEPTION_LEVELS });
      return levels.map(({ code, text }) => ({ value: code, text }));
    };
    const picked = await choose(load, '接待等级', { value: chosen?.code ?? visit.receptionLevel ?? undefined });
    // With 'A' stored, picking 'B' reports B and picking 'A' again reports undefined, which
    // withdraws the choice. A dialog left without a pick changes nothing.
    if (picked) onChoose(picked === visit.receptionLevel ? undefined : levels.find(({ code }) => code === picked));
  };
  return (
    <FormRow label="接待等级" onPress={change}>
      {chosen?.text ?? visit.receptionLevelName}
    </FormRow>
  );
}
