import type { HomePageComponent } from '@/api/BaseApiService';
import { stored } from '@/platform/store';

/** A widget of the catalogue. */
export interface Widget {
  id: string;
  name: string;
  /** Path of its picture on the main back end. */
  imageUrl?: string | null;
  description?: string;
  /** The picture's width by its height. */
  aspectRatio?: number;
}

/** How a person has arranged the widgets: those shown, in their order, and the ids of those taken away. */
export interface PersonalWidgets {
  shown: Widget[];
  removed: string[];
}
export const personalWidgets = stored<PersonalWidgets>('widgetOrder', 'person');

/** The widgets of the person's home, as it shows them. */
export const homePageComponentList = stored<HomePageComponent[]>('homePageComponentList', 'session');

/** Things in the order of others with the same ids; those without a place there come last, as they were. */
export function inOrderOf<Thing extends { id: string }>(things: Thing[], order: { id: string }[]): Thing[] {
  const places = new Map(order.map(({ id }, place) => [id, place]));
  const place = ({ id }: Thing) => places.get(id) ?? places.size;
  return things.toSorted((one, other) => place(one) - place(other));
}

/** The arrangement after a change: what was there before and isn't shown any more has been taken away. */
export function rearranged(before: PersonalWidgets | undefined, shown: Widget[]): PersonalWidgets {
  const known = [...(before?.shown.map(({ id }) => id) ?? []), ...(before?.removed ?? [])];
  return { shown, removed: known.filter((id) => !shown.some((widget) => widget.id === id)) };
}

/**
 * The widgets of a home. Administrators say which ones there are; each kind stands once, at its first place, as its last
 * record has it. The person's own order comes before theirs, and what the person took away stays away.
 */
export function arrange(components: HomePageComponent[], personal?: PersonalWidgets): HomePageComponent[] {
  const single = [...new Map(components.map((component) => [component.code, component])).values()];
  if (!personal) return single;
  return inOrderOf(
    single.filter(({ id }) => !personal.removed.includes(id)),
    personal.shown,
  );
}
