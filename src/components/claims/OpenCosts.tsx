import { Children, type ReactNode } from 'react';
import { ShiftGuard } from '../list/ShiftGuard';

interface OpenCostsProps {
  /** Each adds a cost: a `SmallKey`. */
  keys: ReactNode;
  /** What is said while there are none. */
  empty: string;
  /** A `CostLine` for each cost. */
  children: ReactNode;
}

/** The costs of a claim that is being written, in the card of its form. */
export const OpenCosts = ({ keys, empty, children }: OpenCostsProps) => {
  const count = Children.count(children);
  return (
    <div>
      <div className="-mt-2 flex flex-wrap items-center gap-x-2">
        <h2 className="type-17 font-semibold">费用明细</h2>
        {count > 0 && <span className="type-13 text-soft">{count} 笔</span>}
        <span className="flex-1" />
        <span className="flex flex-wrap gap-x-4">{keys}</span>
      </div>
      <ShiftGuard as="ul" className="last:-mb-2">
        {children}
      </ShiftGuard>
      {!count && <p className="type-15 text-soft">{empty}</p>}
    </div>
  );
};
