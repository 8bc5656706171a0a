/*
 * Lists the common faults of one equipment type, which can be deleted here and are added or
 * changed in a form. The id of the type selects the faults to load and is handed on to the form,
 * which saves the fault under it.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type FaultType, WBApiService } from '../api';
import { Deletable, Row } from '../SettingRow';

/** The common faults of one kind of machine. */
export default function WBSingleFaultTypeList() {
  // Just the id of item is read, so a caller may pass an item with nothing else in it, as
  // WBAddFaultTypeInfo does.
  const { title, item } = useScreen<'WBSingleFaultTypeList'>().params;
  return (
    <ListScreen<FaultType>
      joined
      head={{ title }}
      load={() => WBApiService.GetErrorList({ TypeId: item.id })}
      rowKey={({ id }) => id}
      empty={<EmptyView title="还没有常见故障" text="添加以后，报修的人可以直接选择。" />}
      row={(fault, deed) => (
        <Deletable remove={() => WBApiService.DeleteErrorInfo({ id: fault.id })} deed={deed}>
          <Row
            title={fault.name}
            note={fault.content}
            onPress={() => push('WBAddFaultTypeInfo', { title: '编辑故障类别', item: fault, typeId: item.id })}
          />
        </Deletable>
      )}
      footer={
        <NorBtn
          text="添加新故障"
          opens={() => void push('WBAddFaultTypeInfo', { title: '新增故障类别', typeId: item.id })}
        />
      }
    />
  );
}
