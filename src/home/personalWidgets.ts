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

/**
 * The widgets of a home. Administrators say which ones there are; each kind stands once, at its first place, as its last
 * record has it. The person's own order comes before theirs, and what the person took away stays away.
 */
export function arrange<Component extends { id: string; code: string }>(
  components: Component[],
  personal?: PersonalWidgets,
): Component[] {
  const single = [...new Map(components.map((component) => [component.code, component])).values()];
  if (!personal) return single;
  const place = ({ id }: Component) => {
    const index = personal.shown.findIndex((widget) => widget.id === id);
    return index < 0 ? personal.shown.length : index;
  };
  return single.filter(({ id }) => !personal.removed.includes(id)).sort((one, other) => place(one) - place(other));
}
