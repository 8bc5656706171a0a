import { X } from 'lucide-react';
import { type ReactNode, useId } from 'react';
import { useBackCloses } from '@/navigation/history';
import { IconKey } from '../IconKey';
import { Drawer } from './Drawer';

interface SheetProps {
  visible: boolean;
  title?: ReactNode;
  children: ReactNode;
  onClose: () => void;
  /** The keys below: quiet ones left, the orange one right. */
  footer?: ReactNode;
  /** As high as the screen allows, so that it stays in place while a search changes its rows. */
  high?: boolean;
}

/** A sheet from below: its title, a cross, and what can be chosen or done. The back key closes it too. */
export const Sheet = ({ visible, title, children, onClose, footer, high }: SheetProps) => {
  const id = useId();
  useBackCloses(visible, onClose);
  return (
    <Drawer visible={visible} labelledBy={id} onClose={onClose} className={high ? 'h-[86vh]' : 'max-h-[86vh]'}>
      <header className="flex min-h-14 flex-none items-center pr-1 pl-4">
        <h2 id={id} className="type-17 min-w-0 flex-1 font-semibold wrap-anywhere">
          {title}
        </h2>
        <IconKey icon={X} label="关闭" onPress={onClose} />
      </header>
      <div className="flex min-h-0 flex-1 flex-col overflow-y-auto overscroll-contain">{children}</div>
      {footer ? (
        <footer className="flex flex-none flex-wrap items-center gap-2 px-4 pt-3 *:only:flex-1 pb-[calc(20px+env(safe-area-inset-bottom))]">
          {footer}
        </footer>
      ) : (
        <div className="flex-none pb-[env(safe-area-inset-bottom)]" />
      )}
    </Drawer>
  );
};
