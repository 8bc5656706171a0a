import { ChevronRight, Cog, type LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import { SwipeableRow } from '@/components/SwipeableRow';
import { navigate } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { type Equipment, WBApiService } from '../api';
import { Picture } from '../Picture';

/** What the equipment lists are opened for. */
export const [VIEW, MANAGE, PICK] = [0, 1, 2];

interface RowProps {
  title: string;
  note?: ReactNode;
  path?: string | null;
  icon?: LucideIcon;
  /** Opens something: an arrow says so. */
  onPress?: () => unknown;
}

/** A machine, a kind of machines, a fault: one line of a settings list. */
export const Row = ({ title, note, path, icon, onPress }: RowProps) => {
  const Tag = onPress ? 'button' : 'div';
  return (
    <Tag
      {...(onPress && { type: 'button' as const, onClick: () => void onPress() })}
      className={`flex min-h-14 w-full items-center gap-3 bg-card px-4 py-2 text-left ${onPress ? 'active:opacity-60' : ''}`}
    >
      {icon && <Picture path={path} icon={icon} />}
      <span className="min-w-0 flex-1 wrap-anywhere">
        <span className="type-15 block font-semibold">{title}</span>
        {note && <span className="type-13 block text-soft">{note}</span>}
      </span>
      {onPress && <ChevronRight aria-hidden className="box-20 text-mute" strokeWidth={1.9} />}
    </Tag>
  );
};

/** Pulled to the left, a line of a settings list can be deleted. */
export const Deletable = ({ onDelete, children }: { onDelete: () => Promise<unknown>; children: ReactNode }) => (
  <SwipeableRow actions={[{ text: translate('platform.delete'), danger: true, onPress: onDelete }]}>
    {children}
  </SwipeableRow>
);

interface MachineRowProps {
  machine: Equipment;
  mode: number;
  onPick: (machine: Equipment) => void;
  reload: () => Promise<void>;
}

export function MachineRow({ machine, mode, onPick, reload }: MachineRowProps) {
  const { id, name, code, imgUrl } = machine;
  const press = { [MANAGE]: () => navigate('ImportEquiment', { item: machine }), [PICK]: () => onPick(machine) }[mode];
  const row = <Row title={name} note={code} path={imgUrl} icon={Cog} onPress={press} />;
  if (mode !== MANAGE) return row;
  const remove = async () => {
    await WBApiService.DeleteEquipment({ id });
    ToastUtils.success('删除成功');
    await reload();
  };
  return <Deletable onDelete={remove}>{row}</Deletable>;
}
