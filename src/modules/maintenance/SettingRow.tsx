import { ChevronRight, type LucideIcon } from 'lucide-react';
import type { ReactNode } from 'react';
import type { RowDeed } from '@/components/list/tab';
import { SwipeableRow } from '@/components/SwipeableRow';
import { translate } from '@/translations';
import { Picture } from './Picture';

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
      {onPress && <ChevronRight aria-hidden className="box-20 text-mute" />}
    </Tag>
  );
};

interface DeletableProps {
  remove: () => Promise<unknown>;
  /** The list's own. */
  deed: RowDeed;
  children: ReactNode;
}

/** Pulled to the left, a line of a settings list can be deleted. */
export const Deletable = ({ remove, deed, children }: DeletableProps) => (
  <SwipeableRow
    actions={[{ text: translate('platform.delete'), danger: true, onPress: deed({ send: remove, toast: '删除成功' }) }]}
  >
    {children}
  </SwipeableRow>
);
