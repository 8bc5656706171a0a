import { type ReactNode, useEffect, useRef } from 'react';
import { BadgeView } from './BadgeView';
import { usePersistedState } from './form/usePersistedState';
import { Pulled } from './Page';

interface RailSection {
  key: string;
  title: string;
  /** Grey words beside the title. */
  note?: ReactNode;
  /** At the right of the title, such as a rule: "最多 2 份". */
  extra?: ReactNode;
  /** How many of it are chosen; stands on the rail. */
  badge?: number;
  content: ReactNode;
}

interface RailProps {
  sections: readonly RailSection[];
  label?: string;
  /** Keeps the marked section where the rail itself goes with its contents, such as from day to day. */
  marked?: ReturnType<typeof usePersistedState<string | undefined>>;
}

/**
 * Names at the left, their sections at the right: a press leads to a section, and scrolling marks where one is. It
 * fills what is left of the screen.
 */
export const Rail = ({ sections, label = '分类', marked: given }: RailProps) => {
  const own = usePersistedState<string | undefined>(`rail ${sections[0]?.key}`, undefined);
  const [shown, setShown] = given ?? own;
  const box = useRef<HTMLDivElement>(null);
  const list = useRef<HTMLDivElement>(null);
  const rail = useRef<HTMLElement>(null);
  /** After a press its section counts as the current one, also where the end can't scroll up to the top. */
  const pressed = useRef(false);
  const current = sections.some(({ key }) => key === shown) ? shown : sections[0]?.key;
  const parts = () => [...(list.current?.children ?? [])] as HTMLElement[];
  /** The section that was marked last; another one comes from a page that the phone has dropped. */
  const marked = useRef<string>(undefined);
  const mark = (place: number) => {
    const key = sections[place]?.key;
    if (key !== marked.current) setShown(key);
    marked.current = key;
    rail.current?.children[place]?.scrollIntoView?.({ block: 'nearest' });
  };
  const show = (place: number) => {
    pressed.current = true;
    mark(place);
    if (box.current) box.current.scrollTop = parts()[place]?.offsetTop ?? 0;
  };
  useEffect(() => {
    if (shown && shown !== marked.current && shown === current) show(sections.findIndex(({ key }) => key === shown));
  }, [shown]);
  const follow = () => {
    if (pressed.current || !box.current) return;
    const { scrollTop } = box.current;
    mark(
      Math.max(
        0,
        parts().findLastIndex((part) => part.offsetTop <= scrollTop + 8),
      ),
    );
  };
  return (
    <div className="wide flex min-h-0 flex-1 bg-card">
      <nav
        ref={rail}
        aria-label={label}
        className="w-[calc(76px*var(--grow)+env(safe-area-inset-left))] flex-none overflow-y-auto overscroll-contain bg-page pl-[env(safe-area-inset-left)] [scrollbar-width:none]"
      >
        {sections.map(({ key, title, badge }, place) => (
          <button
            key={key}
            type="button"
            aria-current={key === current}
            onClick={() => show(place)}
            className={`type-15 relative block min-h-13 w-full px-1.5 py-2 leading-tight wrap-anywhere ${key === current ? 'bg-card font-semibold' : 'text-soft'}`}
          >
            {key === current && <span className="absolute inset-y-3.5 left-0 w-[3px] rounded-r-full bg-action" />}
            {title}
            <BadgeView badge={badge} className="absolute top-1 right-1" />
          </button>
        ))}
      </nav>
      <div
        ref={box}
        role="group"
        aria-label={label}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys scroll it where nothing in it can be pressed
        tabIndex={0}
        onScroll={follow}
        onPointerDown={() => (pressed.current = false)}
        onWheel={() => (pressed.current = false)}
        className="relative min-w-0 flex-1 overflow-y-auto overscroll-contain pr-[env(safe-area-inset-right)] pb-4"
      >
        <Pulled>
          <div ref={list}>
            {sections.map(({ key, title, note, extra, content }) => (
              <section key={key} aria-label={title}>
                <h2 className="type-15 sticky top-0 z-10 flex flex-wrap items-baseline gap-x-2 bg-card px-3 pt-3 pb-1 font-semibold">
                  {title}
                  {note && <span className="type-13 font-normal text-mute">{note}</span>}
                  {extra && <span className="type-13 ml-auto font-normal text-soft">{extra}</span>}
                </h2>
                {content}
              </section>
            ))}
          </div>
        </Pulled>
      </div>
    </div>
  );
};
