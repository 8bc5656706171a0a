/*
 * Draws one record as a row with an optional item at the left, a title and a note, pressable only
 * when onPress is given. SectionLine is the bare row for lists that make their own items;
 * SectionRow wraps the same row in an li, so it needs a ul or ol around it.
 */
import type { ReactNode } from 'react';

interface SectionRowProps {
  title: ReactNode;
  note?: ReactNode;
  left?: ReactNode;
  onPress?: () => void;
}

/** A record behind a figure, where the list brings its own items. */
export const SectionLine = ({ title, note, left, onPress }: SectionRowProps) => {
  const Tag = onPress ? 'button' : 'div';
  return (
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
  );
};

/** A record behind a figure. */
export const SectionRow = (props: SectionRowProps) => (
  <li className="[contain-intrinsic-size:auto_52px] [content-visibility:auto]">
    <SectionLine {...props} />
  </li>
);
