/*
 * Draws one titled figure as a button row that folds out a list of the records behind it, plus the
 * rows for that list. Whether it is open is state of each Section, so several can be open at once
 * and all of them start closed. SectionRow renders a list item and so belongs among a Section's
 * children, which land in its ul.
 */
import { ChevronDown } from 'lucide-react';
import { type ReactNode, useState } from 'react';

interface SectionProps {
  title: string;
  /** A sign before the title. */
  mark?: ReactNode;
  /** The figure at the right, with its unit. */
  figure: ReactNode;
  unit: string;
  /** What lies behind the figure; without any the row can't be opened. */
  children?: ReactNode[];
}

/** A figure that opens to the records behind it. */
export const Section = ({ title, mark, figure, unit, children = [] }: SectionProps) => {
  // Without children the button is disabled, so this stays false and the chevron is only made
  // invisible, which keeps its width and leaves the figures of all rows aligned.
  const [open, setOpen] = useState(false);
  return (
    <section className="border-line not-last:border-b">
      <button
        type="button"
        aria-expanded={open}
        disabled={!children.length}
        onClick={() => setOpen(!open)}
        className="type-15 flex min-h-12 w-full flex-wrap items-center gap-2 text-left"
      >
        {mark}
        <span className="flex-1">{title}</span>
        <span className="type-17 font-semibold">
          {figure}
          <span className="type-13 ml-0.5 font-normal text-soft">{unit}</span>
        </span>
        <ChevronDown
          className={`box-20 text-mute ${open ? 'rotate-180' : ''} ${children.length ? '' : 'invisible'}`}
          strokeWidth={1.9}
        />
      </button>
      {open && <ul className="mb-3 flex flex-col gap-1">{children}</ul>}
    </section>
  );
};

interface SectionRowProps {
  title: ReactNode;
  note?: ReactNode;
  left?: ReactNode;
  onPress?: () => void;
}

/** A record behind a figure. */
export const SectionRow = ({ title, note, left, onPress }: SectionRowProps) => {
  // With onPress the row is a real button that takes focus and keys; without it a plain div, which
  // gets neither type nor onClick.
  const Tag = onPress ? 'button' : 'div';
  return (
    <li className="[contain-intrinsic-size:auto_52px] [content-visibility:auto]">
      <Tag
        {...(onPress && { type: 'button' as const, onClick: onPress })}
        className="flex min-h-11 w-full items-center gap-3 rounded-m bg-page px-3 py-2 text-left"
      >
        {left}
        <span className="flex min-w-0 flex-1 flex-wrap items-baseline gap-x-3">
          <span className="type-15 flex-1 basis-[7em]">{title}</span>
          <span className="type-13 text-soft">{note}</span>
        </span>
      </Tag>
    </li>
  );
};
