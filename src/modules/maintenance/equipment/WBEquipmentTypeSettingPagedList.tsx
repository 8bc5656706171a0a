import { Boxes } from 'lucide-react';
import type { Page } from '@/api/client';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { useAnswer, useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type Equipment, type EquipmentType, WBApiService } from '../api';
import { WBEventNames } from '../events';
import { Row } from '../SettingRow';
import { MachineRow, PICK, VIEW } from './MachineRow';

type Found = EquipmentType | Equipment;
const isMachine = (row: Found): row is Equipment => 'code' in row;

/** The kinds of machines; a search finds the machines themselves. It answers the one that is picked. */
export default function WBEquipmentTypeSettingPagedList() {
  const { type: mode = VIEW, title } = useScreen<'WBEquipmentTypeSettingPagedList'>().params;
  const answer = useAnswer<'WBEquipmentTypeSettingPagedList'>();
  const askMachine = useAsk('WBEquipmentChildTypeSettingPagedList', answer);
  return (
    <ListScreen<Found>
      joined
      head={{ title: title || (mode === PICK ? '选择设备' : '设备台账') }}
      search={{ placeholder: '搜索设备' }}
      load={({ search }, page, size): Promise<Page<Found>> =>
        search
          ? WBApiService.GetEquipmentPagedList({ Filter: search }, page, size)
          : WBApiService.GetEquipmentTypePagedList(undefined, page, size)
      }
      rowKey={(row) => `${isMachine(row)}${row.id}`}
      events={[WBEventNames.CREATE_OR_UPDATE_EQUIPMENT]}
      empty={<EmptyView title="还没有设备类别" />}
      row={(row, reload, asRead) =>
        isMachine(row) ? (
          <MachineRow machine={row} mode={mode} reload={reload} asRead={asRead} onPick={answer} />
        ) : (
          <Row
            title={row.name}
            note={row.memo}
            path={row.imgUrl}
            icon={Boxes}
            onPress={() => {
              const params = { item: row, type: mode };
              if (mode === PICK) askMachine(params);
              else void push('WBEquipmentChildTypeSettingPagedList', params);
            }}
          />
        )
      }
    />
  );
}
