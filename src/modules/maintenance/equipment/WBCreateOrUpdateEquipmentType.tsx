/*
 * Form for a kind of equipment, which adds one or, when the screen was given an item, changes that
 * one. The starting values of an existing kind come from asItStands, not straight from the
 * parameters. Saving sends form data in which an absent remark becomes an empty text and the id is
 * undefined for a new kind.
 */
import { onePicture } from '@/components/form/onePicture';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { object2FormData } from '@/utils/ComUtils';
import { asItStands, WBApiService } from '../api';

interface Kind {
  name: string;
  memo?: string | null;
  imgUrl?: string | null;
  /** A new one. */
  picture?: File;
}

/** A kind of machines: its name, a remark, a picture. */
export default function WBCreateOrUpdateEquipmentType() {
  const { item, title } = useScreen<'WBCreateOrUpdateEquipmentType'>().params;
  useHeader({ title: title || '新增故障类别' });
  return (
    <RecordForm<Kind>
      changes={!!item}
      initial={async () => {
        // A new kind has nothing to load: its name starts as an empty string, while memo and
        // imgUrl stay undefined.
        const { name = '', memo, imgUrl } = item ? await asItStands.kind(item) : {};
        return { name, memo, imgUrl };
      }}
      groups={[
        {
          fields: [
            { name: 'name', label: '设备类别', kind: 'text', required: '请输入设备类别', placeholder: '必填' },
            { name: 'memo', label: '备注', kind: 'text', placeholder: '选填' },
          ],
        },
        onePicture(),
      ]}
      submitText="platform.save_btn"
      send={({ name, memo, picture }) =>
        WBApiService.CreateOrUpdateEquipmentType(
          object2FormData({ memo: memo ?? '', name, id: item?.id, imgFile: picture }),
        )
      }
      done={{
        toast: '设备类别已保存',
        list: () => void push('WBEquipmentTypeSettingPagedList'),
      }}
    />
  );
}
