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

/** The widgets that a person keeps in a list of their own, in their order. The home shows what the company composed. */
export const personalWidgets = stored<Widget[]>('widgetOrder', 'person');
