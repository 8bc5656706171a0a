/*
 * Shows the equipment of one type as a searchable list, to look at, manage or pick from. The mode
 * comes from the parameters and goes to each MachineRow, which decides what a press does; a picked
 * machine goes back through useAnswer.
 */
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { type Equipment, WBApiService } from '../api';
import { MachineRow, VIEW } from './MachineRow';

/** The machines of one kind. It answers the one that is picked. */
export default function WBEquipmentChildTypeSettingPagedList() {
  // Without a mode the rows are for viewing, so pressing them does nothing.
  const { item, type: mode = VIEW } = useScreen<'WBEquipmentChildTypeSettingPagedList'>().params;
  const answer = useAnswer<'WBEquipmentChildTypeSettingPagedList'>();
  return (
    <ListScreen<Equipment>
      joined
      head={{ title: item.name }}
      search={{ placeholder: '搜索设备' }}
      load={({ search }, page, size) =>
        WBApiService.GetEquipmentPagedList({ Filter: search || undefined, typeId: item.id }, page, size)
      }
      rowKey={({ id }) => id}
      empty={<EmptyView title="这个类别还没有设备" />}
      row={(machine, deed) => <MachineRow machine={machine} mode={mode} deed={deed} onPick={answer} />}
    />
  );
}
