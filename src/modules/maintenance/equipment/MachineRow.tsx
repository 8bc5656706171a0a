import { Cog } from 'lucide-react';
import type { RowDeed } from '@/components/list/tab';
import { push } from '@/navigation/NavigationService';
import { type Equipment, WBApiService } from '../api';
import { Deletable, Row } from '../SettingRow';

/** What the equipment lists are opened for. */
export const [VIEW, MANAGE, PICK] = [0, 1, 2];

interface MachineRowProps {
  machine: Equipment;
  mode: number;
  onPick: (machine: Equipment) => void;
  deed: RowDeed;
}

/** A machine in a list: what a press does depends on what the list was opened for. */
export function MachineRow({ machine, mode, onPick, deed }: MachineRowProps) {
  const { id, name, code, imgUrl } = machine;
  const press = { [MANAGE]: () => push('ImportEquiment', { item: machine }), [PICK]: () => onPick(machine) }[mode];
  const row = <Row title={name} note={code} path={imgUrl} icon={Cog} onPress={press} />;
  if (mode !== MANAGE) return row;
  return (
    <Deletable remove={() => WBApiService.DeleteEquipment({ id })} deed={deed}>
      {row}
    </Deletable>
  );
}
