/*
 * Draws one button for each tab and marks the one whose name equals `current`. It keeps no state:
 * a press only reports the name, and the mark moves once the caller passes that name back.
 */
import type { LucideIcon } from 'lucide-react';

interface TabBarProps {
  /**
   * Names must differ, as they serve as React keys and decide which tab is marked.
   */
  tabs: readonly { name: string; label: string; icon: LucideIcon }[];
  /**
   * A name that is not among the tabs leaves them all unmarked.
   */
  current: string;
  onSelect: (name: string) => void;
}

/** The bar at the very bottom, between pages that stand side by side. */
export const TabBar = ({ tabs, current, onSelect }: TabBarProps) => (
  <nav className="wide sides-0 flex flex-none bg-card pb-[env(safe-area-inset-bottom)] shadow-bar">
    {tabs.map(({ name, label, icon: Icon }) => {
      const here = name === current;
      return (
        <button
          key={name}
          type="button"
          aria-current={here ? 'page' : undefined}
          onClick={() => onSelect(name)}
          className={`relative flex min-h-14 flex-1 flex-col items-center justify-center gap-0.5 low:min-h-11 low:flex-row low:gap-2 ${here ? 'font-semibold text-ink' : 'text-mute'}`}
        >
          {here && <span className="absolute top-0 h-[3px] w-12 rounded-b-s bg-action" />}
          <Icon className="box-24" fill={here ? 'currentColor' : 'none'} fillOpacity={0.16} />
          <span className="type-13">{label}</span>
        </button>
      );
    })}
  </nav>
);
