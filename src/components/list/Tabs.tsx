import { Check, ChevronRight } from 'lucide-react';
import { useEffect, useRef } from 'react';
import { BadgeView } from '../BadgeView';
import { IconKey } from '../IconKey';

export interface Tab {
  key: string;
  label: string;
  /** In red: it waits for the user. */
  badge?: number;
  /** A quiet figure under the name: how many there are. */
  count?: number;
  /** With a green tick: what is to do there is done. */
  done?: boolean;
  /** Stands back: there is nothing to find. */
  quiet?: boolean;
}

interface TabsProps {
  tabs: Tab[];
  current: string;
  onSelect: (key: string) => void;
  /** Says what a key behind them does, which opens the next one and after the last the first. */
  next?: string;
}

/** The places of a screen: the current one in bold over an orange bar. */
export const Tabs = ({ tabs, current, onSelect, next }: TabsProps) => {
  const here = useRef<HTMLButtonElement>(null);
  // Only sideways: tabs further down don't pull the page to them.
  useEffect(() => {
    const { current: key } = here;
    const box = key?.parentElement;
    if (box) box.scrollLeft = key.offsetLeft - box.offsetLeft - (box.clientWidth - key.clientWidth) / 2;
  }, [current]);
  const counted = tabs.some(({ count }) => count !== undefined);
  const row = (
    <div role="tablist" className="flex min-w-0 flex-none gap-5 overflow-x-auto px-4 [scrollbar-width:none]">
      {tabs.map(({ key, label, badge, count, done, quiet }) => (
        <button
          key={key}
          ref={key === current ? here : undefined}
          type="button"
          role="tab"
          aria-selected={key === current}
          onClick={() => onSelect(key)}
          className={`type-15 flex min-h-11 flex-none flex-col items-center justify-center border-b-[3px] whitespace-nowrap ${key === current ? 'border-action font-semibold text-ink' : `border-transparent ${quiet ? 'text-mute' : 'text-soft'}`}`}
        >
          <span className="flex items-center gap-1">
            {label}
            {done && <Check role="img" aria-label="已完成" className="box-16 text-good" strokeWidth={2.6} />}
            <BadgeView badge={badge} />
          </span>
          {/* Those that aren't known yet keep their place; where nothing waits, there is no badge to say so. */}
          {counted && <span className="type-13 min-h-[1.5em] font-normal">{count ?? (badge === 0 ? 0 : '')}</span>}
        </button>
      ))}
    </div>
  );
  if (!next) return row;
  const following = tabs[(tabs.findIndex(({ key }) => key === current) + 1) % tabs.length];
  return (
    <div className="flex flex-none items-center *:first:flex-1">
      {row}
      <IconKey
        icon={ChevronRight}
        label={next}
        onPress={() => following && onSelect(following.key)}
        className="text-link active:opacity-60"
      />
    </div>
  );
};
