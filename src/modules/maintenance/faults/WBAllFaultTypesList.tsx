/*
 * Lists the equipment types, each leading to its common faults. The screen has a second view for
 * editing the types themselves: a local flag swaps the two in place, without any navigation.
 */
import { TriangleAlert } from 'lucide-react';
import { useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { push } from '@/navigation/NavigationService';
import { told } from '@/utils/told';
import { type EquipmentType, WBApiService } from '../api';
import { Row } from '../SettingRow';
import { WBEquipmentTypePagedList } from './WBEquipmentTypePagedList';

/** The common faults, by kind of machine. The kinds themselves are kept here too. */
export default function WBAllFaultTypesList() {
  const [isInSelect, setIsInSelect] = useState(false);
  // Serves both directions: the header and the empty view use it to open the editing list, which
  // calls it as onDone to close.
  const handleManager = () => setIsInSelect(!isInSelect);
  // Hooks have to stay above this early return. Swapping the component unmounts the list, so it is
  // mounted anew after onDone.
  if (isInSelect) return <WBEquipmentTypePagedList onDone={handleManager} />;
  return (
    <ListScreen<EquipmentType>
      joined
      size={15}
      head={{ title: '故障类型', buttons: [{ label: '设备类别', onPress: handleManager }] }}
      load={(_, page, size) => WBApiService.GetEquipmentTypePagedList(undefined, page, size)}
      rowKey={({ id }) => id}
      empty={
        <EmptyView title="还没有设备类别" text="先添加设备类别，再设置它的常见故障。">
          <NorBtn look="plain" text="添加设备类别" onPress={handleManager} />
        </EmptyView>
      }
      row={(kind) => (
        <Row
          title={kind.name}
          note={kind.memo}
          path={kind.imgUrl}
          icon={TriangleAlert}
          onPress={() => push('WBSingleFaultTypeList', { title: told`常见故障【${kind.name}】`, item: kind })}
        />
      )}
    />
  );
}
