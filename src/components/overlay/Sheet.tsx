import { Popup } from 'antd-mobile';
import type { ReactNode } from 'react';
import { useBackCloses } from '@/navigation/history';
import { translate } from '@/translations';

interface SheetProps {
  visible: boolean;
  title?: ReactNode;
  children: ReactNode;
  onClose: () => void;
  /** The word at the right of the head that accepts what stands in the sheet. */
  onConfirm?: () => void;
  confirmText?: string;
  cancelText?: string;
}

/** A sheet that slides up from the bottom. The back key and a tap beside it close it. */
export const Sheet = ({ visible, title, children, onClose, onConfirm, confirmText, cancelText }: SheetProps) => {
  useBackCloses(visible, onClose);
  return (
    <Popup
      visible={visible}
      onMaskClick={onClose}
      destroyOnClose
      bodyClassName="flex max-h-[86vh] flex-col rounded-t-l pb-[env(safe-area-inset-bottom)]"
    >
      <div className="flex min-h-12 flex-none items-center border-b border-line px-2">
        <button type="button" onClick={onClose} className="type-15 min-h-11 px-2 text-soft">
          {cancelText ?? translate('platform.cancel')}
        </button>
        <h2 className="type-17 flex-1 text-center font-semibold">{title}</h2>
        <button
          type="button"
          onClick={onConfirm}
          className={`type-15 min-h-11 px-2 font-semibold text-link ${onConfirm ? '' : 'invisible'}`}
        >
          {confirmText ?? translate('platform.confirm')}
        </button>
      </div>
      <div className="min-h-0 flex-1 overflow-y-auto">{children}</div>
    </Popup>
  );
};
