/*
 * Form that registers a machine or, when the screen was opened with an item, changes that one.
 * When editing, the starting values come from asItStands; for a new machine just the code is
 * filled in from the parameters. Saving sends form data with the picture and the item's id, and
 * the list named for afterwards is that of the chosen type.
 */
import { onePicture } from '@/components/form/onePicture';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { object2FormData } from '@/utils/ComUtils';
import { asItStands, type Equipment, everyKind, WBApiService } from '../api';

interface Machine extends Pick<Equipment, 'name' | 'code' | 'imgUrl'> {
  typeId?: string;
  typeName?: string;
  /** A new one. */
  picture?: File;
}

/**
 * The id becomes the value and so ends up as typeId in what is sent; the name is just shown.
 */
const loadTypes = async () => (await everyKind()).map(({ id, name }) => ({ value: id, label: name }));

/** Registers a machine under its code, or changes one. */
export default function ImportEquiment() {
  const { item, code } = useScreen<'ImportEquiment'>().params;
  useHeader({ title: item ? '编辑设备' : '录入设备' });
  return (
    <RecordForm<Machine>
      changes={!!item}
      initial={async () => {
        const machine = item && (await asItStands.machine(item));
        const { name = '', typeId, imgUrl } = machine ?? {};
        // The code of the loaded machine goes before the one in the parameters. With neither, the
        // field starts empty and can be typed, since it is read-only only when an item or a code
        // was given.
        return { name, code: machine?.code ?? code ?? '', typeId, imgUrl };
      }}
      groups={[
        {
          fields: [
            { name: 'code', label: '设备码', kind: 'text', required: '请输入设备码', readOnly: !!(item ?? code) },
            {
              name: 'name',
              label: '设备名称',
              kind: 'text',
              required: '请输入设备名称',
              placeholder: '给设备起一个大家都能分辨的名字…',
            },
            {
              name: 'typeId',
              label: '设备分类',
              kind: 'choice',
              look: 'sheet',
              required: '请选择设备类别',
              load: loadTypes,
              // The label is kept beside the id because the list opened after saving uses the
              // type's name as its title.
              also: (_, __, option) => ({ typeName: option?.label }),
            },
          ],
        },
        onePicture(),
      ]}
      submitText="platform.save_btn"
      send={({ picture, name, code, typeId }) =>
        WBApiService.CreateOrUpdateEquipment(object2FormData({ name, code, typeId, id: item?.id, imgFile: picture }))
      }
      done={{
        toast: '保存成功',
        list: ({ typeId = '', typeName = '' }) =>
          void push('WBEquipmentChildTypeSettingPagedList', { item: { id: typeId, name: typeName } }),
      }}
    />
  );
}
