/*
 * Draws a label and its value as a list item, so it belongs inside a list element. The help button
 * appears only where onClick is given, and its spoken name includes the label to tell several such
 * buttons apart.
 */
import { CircleHelp } from 'lucide-react';
import type { ReactNode } from 'react';
import { told } from '@/utils/told';

interface RowItemProps {
  label: string;
  value: ReactNode;
  /** Explains the value. */
  onClick?: () => unknown;
}

/** One line of a pay slip. */
export const RowItem = ({ label, value, onClick }: RowItemProps) => (
  <li className="type-15 flex min-h-9 flex-wrap items-center gap-x-2">
    <span className="flex flex-1 items-center text-soft">
      {label}
      {onClick && (
        <button
          type="button"
          aria-label={told`${label}怎么算`}
          onClick={() => void onClick()}
          className="-my-1 grid min-h-11 min-w-11 place-items-center text-mute"
        >
          <CircleHelp className="box-16" />
        </button>
      )}
    </span>
    {value}
  </li>
);
