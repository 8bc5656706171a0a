import { SwipeAction } from 'antd-mobile';
import type { ReactNode } from 'react';
import { useOnePress } from './useOnePress';

export interface RowAction {
  text: string;
  /** In red: it can't be taken back. */
  danger?: boolean;
  onPress: () => unknown;
}

/** A row that shows buttons at its right end when it is pulled to the left. */
export const SwipeableRow = ({ actions, children }: { actions: RowAction[]; children: ReactNode }) => {
  const { press } = useOnePress((index: number) => actions[index]?.onPress());
  return (
    <SwipeAction
      className="rounded-l"
      rightActions={actions.map(({ text, danger }, index) => ({
        key: index,
        text,
        color: danger ? 'danger' : 'var(--color-soft)',
      }))}
      onAction={({ key }) => void press(key as number)}
    >
      {children}
    </SwipeAction>
  );
};
