import { useEffect, useRef } from 'react';
import { BadgeView } from '../BadgeView';

export interface Tab {
  key: string;
  label: string;
  badge?: number;
}

/** The places of a screen: the current one in bold over an orange bar. */
export const Tabs = ({
  tabs,
  current,
  onSelect,
}: {
  tabs: Tab[];
  current: string;
  onSelect: (key: string) => void;
}) => {
  const here = useRef<HTMLButtonElement>(null);
  useEffect(() => void here.current?.scrollIntoView({ block: 'nearest', inline: 'center' }), [current]);
  return (
    <div role="tablist" className="flex flex-none gap-5 overflow-x-auto px-4 [scrollbar-width:none]">
      {tabs.map(({ key, label, badge }) => (
        <button
          key={key}
          ref={key === current ? here : undefined}
          type="button"
          role="tab"
          aria-selected={key === current}
          onClick={() => onSelect(key)}
          className={`type-15 flex min-h-11 flex-none items-center gap-1 border-b-[3px] whitespace-nowrap ${key === current ? 'border-action font-semibold text-ink' : 'border-transparent text-soft'}`}
        >
          {label}
          <BadgeView badge={badge} />
        </button>
      ))}
    </div>
  );
};
