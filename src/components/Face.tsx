import type { ReactNode } from 'react';
import { RelativeImage } from './MyImage';

/** Written out: the style sheet holds only classes that it finds in a file. */
const hues = ['hue-time', 'hue-flow', 'hue-food', 'hue-site', 'hue-make', 'hue-sales', 'hue-people', 'hue-learn'];
const boxes = {
  112: 'box-112 type-52',
  64: 'box-64 type-22',
  40: 'box-40 type-17',
  32: 'box-32 type-15',
  24: 'box-24 type-13',
};

export interface FaceProps {
  /** Back ends don't always tell it. */
  name?: string;
  /** Path of the photo, relative to the picture server. */
  url?: string | null;
  size?: keyof typeof boxes;
  /** A small tile at the lower right: what the person is about. */
  children?: ReactNode;
}

/** A person: their photo, or the first letter of their name on a colour of its own. */
export const Face = ({ name = '', url, size = 40, children }: FaceProps) => {
  const hue = hues[[...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % hues.length];
  const initial = (
    <span className={`tint grid size-full place-items-center rounded-full font-semibold ${hue}`}>{[...name][0]}</span>
  );
  return (
    <span aria-hidden className={`relative block ${boxes[size]}`}>
      <RelativeImage relativeUrl={url} fallback={initial} className="size-full rounded-full object-cover" />
      {children && <span className="absolute -right-1 -bottom-1">{children}</span>}
    </span>
  );
};
