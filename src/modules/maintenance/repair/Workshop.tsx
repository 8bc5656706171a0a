import { Cog, Wrench } from 'lucide-react';

/** A large sign for a screen about one repair. */
export const Workshop = () => (
  <span
    aria-hidden
    className="tint tile hue-make relative grid size-[calc(120px*var(--grow))] place-items-center rounded-l"
  >
    <Cog className="size-3/5" strokeWidth={1.4} />
    <Wrench className="absolute right-3 bottom-3 size-1/4 text-ink" />
  </span>
);
