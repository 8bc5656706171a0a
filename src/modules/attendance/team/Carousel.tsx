import { type ReactNode, useState } from 'react';

interface CarouselProps<Item> {
  label: string;
  items: Item[];
  /** So many on a page. */
  size: number;
  /** The look of a page, such as its columns. */
  className: string;
  children: (item: Item) => ReactNode;
}

/** Items page by page; a swipe turns the page. */
export function Carousel<Item>({ label, items, size, className, children }: CarouselProps<Item>) {
  const [current, setCurrent] = useState(0);
  const pages = Array.from({ length: Math.ceil(items.length / size) }, (_, page) =>
    items.slice(page * size, (page + 1) * size),
  );
  return (
    <>
      <div
        role="group"
        aria-label={label}
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the arrow keys turn its pages
        tabIndex={0}
        onScroll={({ currentTarget: box }) => setCurrent(Math.round(box.scrollLeft / box.clientWidth))}
        className="flex snap-x snap-mandatory items-start gap-4 overflow-x-auto [scrollbar-width:none]"
      >
        {pages.map((page, index) => (
          <ul key={index} className={`grid w-full flex-none snap-start gap-2 ${className}`}>
            {page.map((item, place) => (
              <li key={place} className="rounded-m bg-page px-3 py-2">
                {children(item)}
              </li>
            ))}
          </ul>
        ))}
      </div>
      {pages.length > 1 && (
        <p aria-hidden className="mt-3 flex justify-center gap-1.5">
          {pages.map((_, index) => (
            <span
              key={index}
              className={`h-1.5 rounded-full ${index === current ? 'w-5 bg-select' : 'w-1.5 bg-on-ink'}`}
            />
          ))}
        </p>
      )}
    </>
  );
}
