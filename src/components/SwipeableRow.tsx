import { SwipeAction, type SwipeActionRef } from 'antd-mobile';
import { EllipsisVertical } from 'lucide-react';
import { type ReactNode, useRef } from 'react';
import { useOnePress } from './useOnePress';

interface RowAction {
  text: string;
  /** In red: it can't be taken back. */
  danger?: boolean;
  onPress: () => unknown;
}

/**
 * A row that shows buttons at its right end when it is pulled to the left. With a mouse, a key at its end does the same;
 * a keyboard or a screen reader simply goes on to them.
 */
export const SwipeableRow = ({ actions, children }: { actions: RowAction[]; children: ReactNode }) => {
  const row = useRef<SwipeActionRef>(null);
  const { press } = useOnePress((index: number) => actions[index]?.onPress());
  return (
    <SwipeAction
      ref={row}
      // The library may leave a row that was pulled aside and closed again deaf to the finger, and lets it hear where all rows
      // around it wait.
      className="rounded-l [&_.adm-swipe-action-content>div]:[pointer-events:inherit]!"
      rightActions={actions.map(({ text, danger }, index) => ({
        key: index,
        text,
        color: danger ? 'danger' : 'var(--color-soft)',
      }))}
      onAction={({ key }, { detail, currentTarget }) => {
        // A question gives the focus back to its key, which would pull the row aside again under the finger.
        if (detail) (currentTarget as HTMLElement).blur();
        void press(key as number);
      }}
    >
      <div className="flex">
        <div className="min-w-0 flex-1">{children}</div>
        {actions.length > 0 && (
          <button
            type="button"
            aria-hidden
            tabIndex={-1}
            title={actions.map(({ text }) => text).join('、')}
            onClick={() => row.current?.show('right')}
            className="hidden w-9 flex-none cursor-pointer place-items-center text-mute hover:bg-fill pointer-fine:grid"
          >
            <EllipsisVertical className="box-20" />
          </button>
        )}
      </div>
    </SwipeAction>
  );
};
