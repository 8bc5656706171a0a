/*
 * Form for one common fault of an equipment type, which adds it or, given an item, changes it. The
 * typeId from the parameters goes into loading, saving and the list named for afterwards, so the
 * fault stays with the type it was opened from.
 */
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useHeader, useScreen } from '@/navigation/useScreen';
import { asItStands, type FaultType, WBApiService } from '../api';

/** One common fault: what it is called, and how one knows it. */
export default function WBAddFaultTypeInfo() {
  const { title, item, typeId } = useScreen<'WBAddFaultTypeInfo'>().params;
  useHeader({ title: title || '新增故障类别' });
  return (
    <RecordForm<Pick<FaultType, 'name' | 'content'>>
      changes={!!item}
      initial={async () => {
        // Without an item nothing is loaded, and both fields start as empty strings instead of
        // undefined.
        const { name = '', content = '' } = item ? await asItStands.fault(item, typeId) : {};
        return { name, content };
      }}
      groups={[
        {
          fields: [
            { name: 'name', label: '故障名称', kind: 'text', required: '请输入故障名称', placeholder: '必填' },
            { name: 'content', label: '故障描述', kind: 'text', required: '请输入故障描述', placeholder: '必填' },
          ],
        },
      ]}
      submitText="platform.save_btn"
      send={({ name, content }) => WBApiService.CreateOrUpdateErrorInfo({ name, content, typeId, id: item?.id })}
      done={{
        toast: '故障类别已保存',
        list: () => void push('WBSingleFaultTypeList', { item: { id: typeId } }),
      }}
    />
  );
}
