/*
 * Shows the equipment types for editing: pressing one opens its form, the wrapper around each row
 * deletes it, and the footer opens the form for a new one. WBAllFaultTypesList renders it in its
 * own place, so it takes no screen parameters and is left through onDone.
 */
import { Boxes } from 'lucide-react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { type EquipmentType, WBApiService } from '../api';
import { Deletable, Row } from '../SettingRow';

/** The kinds of machines, to add, change and delete them. */
export function WBEquipmentTypePagedList({ onDone }: { onDone: () => void }) {
  // One form serves both uses here: with an item it changes that type, without one it adds a type.
  return (
    <ListScreen<EquipmentType>
      joined
      size={15}
      head={{ title: '设备类别', buttons: [{ label: '完成', onPress: onDone }] }}
      load={(_, page, size) => WBApiService.GetEquipmentTypePagedList(undefined, page, size)}
      rowKey={({ id }) => id}
      empty={<EmptyView title="还没有设备类别" text="添加类别以后，就能给它设置常见故障。" />}
      row={(kind, deed) => (
        <Deletable remove={() => WBApiService.DeleteEquipmentType({ id: kind.id })} deed={deed}>
          <Row
            title={kind.name}
            note={kind.memo}
            path={kind.imgUrl}
            icon={Boxes}
            onPress={() => push('WBCreateOrUpdateEquipmentType', { title: '类别配置', item: kind })}
          />
        </Deletable>
      )}
      footer={
        <NorBtn
          text="添加设备类别"
          opens={() => void push('WBCreateOrUpdateEquipmentType', { title: '添加设备类别' })}
        />
      }
    />
  );
}
