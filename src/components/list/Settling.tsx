import { Children, type ReactElement, type ReactNode } from 'react';
import { useRowsSettle } from '../useRowsSettle';

interface SettlingProps {
  as?: 'div' | 'ul';
  className?: string;
  children: ReactNode;
}

const keyOf = (row: ReactNode) => (row as ReactElement).key;

/** Around rows that are taken away one by one: while the next ones move up, none takes a press. */
export const Settling = ({ as: Box = 'div', className, children }: SettlingProps) => (
  <Box ref={useRowsSettle(Children.toArray(children), keyOf, { always: true })} className={className}>
    {children}
  </Box>
);
