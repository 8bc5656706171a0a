import { Children, type ReactElement, type ReactNode } from 'react';
import { useShiftGuard } from '../useShiftGuard';

interface ShiftGuardProps {
  as?: 'div' | 'ul';
  className?: string;
  children: ReactNode;
}

const keyOf = (row: ReactNode) => (row as ReactElement).key;

/** Around rows that are taken away one by one: while the next ones move up, none takes a press. */
export const ShiftGuard = ({ as: Box = 'div', className, children }: ShiftGuardProps) => (
  <Box ref={useShiftGuard(Children.toArray(children), keyOf, { always: true })} className={className}>
    {children}
  </Box>
);
