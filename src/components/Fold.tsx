import { ChevronDown, CircleAlert, CircleCheck } from 'lucide-react';
import { Children, type ReactNode, useEffect, useState } from 'react';
import { Card } from './Card';
import { written } from './Figure';

interface FoldProps {
  title: ReactNode;
  /** Quiet words after the title: what the figure counts. */
  note?: ReactNode;
  /** Stands before the title. */
  sign?: ReactNode;
  /** At the right end: what the card says while it is folded. */
  figure?: ReactNode;
  unit?: string;
  /** Judges the figure by a colour and a sign; without it the figure is neither good nor bad. */
  good?: boolean;
  /** Whether it lies open at first, and anew when this changes. */
  open?: boolean;
  /** Hears of each press, such as to close the one that was open before. */
  onToggle?: (open: boolean) => void;
  /** One of several in the same card, with hairlines between them. */
  inCard?: boolean;
  /** What the figure is made of; without any there is nothing to open. */
  children?: ReactNode;
}

/** A card that says its figure while it is folded, and what lies behind the figure once it is open. */
export const Fold = (props: FoldProps) => {
  const { title, note, sign, figure, unit, good, open = false, onToggle, inCard, children } = props;
  const [isOpen, setIsOpen] = useState(open);
  useEffect(() => setIsOpen(open), [open]);
  const hasContent = Children.toArray(children).length > 0;
  const Verdict = good ? CircleCheck : CircleAlert;
  const colour = good === undefined ? '' : good ? 'text-good' : 'text-alert';
  const content = (
    <>
      <h2>
        <button
          type="button"
          aria-expanded={hasContent ? isOpen : undefined}
          disabled={!hasContent}
          onClick={() => {
            setIsOpen(!isOpen);
            onToggle?.(!isOpen);
          }}
          className="flex min-h-12 w-full flex-wrap items-center gap-x-2 py-1.5 text-left"
        >
          {sign}
          <span className="flex min-w-0 flex-1 basis-[5em] flex-wrap items-baseline gap-x-2 wrap-anywhere">
            <span className={inCard ? 'type-15' : 'type-17 font-semibold'}>{title}</span>
            {note && <span className="type-13 text-soft">{note}</span>}
          </span>
          <span className={`ml-auto flex items-center gap-2 ${colour}`}>
            {good !== undefined && <Verdict aria-hidden className="box-16" strokeWidth={2.4} />}
            <span className={`font-semibold ${unit && !inCard ? 'type-22' : 'type-17'}`}>
              {written(figure)}
              {unit && <span className="type-13 ml-0.5 font-normal text-soft">{unit}</span>}
            </span>
            <ChevronDown
              aria-hidden
              className={`box-20 text-mute ${isOpen ? 'rotate-180' : ''} ${hasContent ? '' : 'invisible'}`}
            />
          </span>
        </button>
      </h2>
      {isOpen && hasContent && <div className={inCard ? 'pb-3' : 'border-t border-line'}>{children}</div>}
    </>
  );
  return inCard ? (
    <section className="border-line not-last:border-b">{content}</section>
  ) : (
    <Card className="px-4 py-1">{content}</Card>
  );
};
