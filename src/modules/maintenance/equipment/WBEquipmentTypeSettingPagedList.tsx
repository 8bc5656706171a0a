/*
 * Lists equipment types page by page, and the equipment itself once a search text is given. Both
 * kinds of answer pass through found, which wraps each row so that the shared key and row renderer
 * can tell them apart. Pressing a type opens its equipment in the same mode, and in PICK mode the
 * choice made there becomes this screen's own answer.
 */
import { Boxes } from 'lucide-react';
import type { Page } from '@/api/client';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { useAnswer, useAsk } from '@/navigation/answers';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { type Equipment, type EquipmentType, WBApiService } from '../api';
import { Row } from '../SettingRow';
import { MachineRow, PICK, VIEW } from './MachineRow';

/** What a back end tells of a kind may look like a machine, so each says which list it comes from. */
type Found = { kind: EquipmentType; machine?: undefined } | { machine: Equipment };

/**
 * Replaces the rows and keeps the page's other fields as they came. A kind with id 7 turns into {
 * kind: { id: 7 } }, a machine with that id into { machine: { id: 7 } }.
 */
const found = <Row,>({ rows, ...page }: Page<Row>, as: (row: Row) => Found): Page<Found> => ({
  ...page,
  rows: rows.map(as),
});

/** The kinds of machines; a search finds the machines themselves. It answers the one that is picked. */
export default function WBEquipmentTypeSettingPagedList() {
  const { type: mode = VIEW, title } = useScreen<'WBEquipmentTypeSettingPagedList'>().params;
  const answer = useAnswer<'WBEquipmentTypeSettingPagedList'>();
  // The choice from the child list goes straight to answer, so the asking screen gets a machine
  // whether it was found by search or through its type.
  const askMachine = useAsk('WBEquipmentChildTypeSettingPagedList', answer);
  return (
    <ListScreen<Found>
      joined
      head={{ title: title || (mode === PICK ? '选择设备' : '设备台账') }}
      search={{ placeholder: '搜索设备' }}
      load={async ({ search }, page, size) =>
        search
          ? found(await WBApiService.GetEquipmentPagedList({ Filter: search }, page, size), (machine) => ({ machine }))
          : found(await WBApiService.GetEquipmentTypePagedList(undefined, page, size), (kind) => ({ kind }))
      }
      rowKey={(row) => (row.machine ? `machine ${row.machine.id}` : row.kind.id)}
      empty={<EmptyView title="还没有设备类别" />}
      row={(row, deed) =>
        row.machine ? (
          <MachineRow machine={row.machine} mode={mode} deed={deed} onPick={answer} />
        ) : (
          <Row
            title={row.kind.name}
            note={row.kind.memo}
            path={row.kind.imgUrl}
            icon={Boxes}
            onPress={() => {
              // The mode has to travel along, or the child list would fall back to VIEW.
              const params = { item: row.kind, type: mode };
              if (mode === PICK) askMachine(params);
              else void push('WBEquipmentChildTypeSettingPagedList', params);
            }}
          />
        )
      }
    />
  );
}
