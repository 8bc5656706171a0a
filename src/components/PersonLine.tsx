import type { ReactNode } from 'react';
import { Face, type FaceProps } from './Face';
import { wholeDays } from './wholeDays';

interface PersonLineProps {
  name?: string;
  /** Path of the photo. */
  url?: string | null;
  size?: FaceProps['size'];
  /** A small tile on the face: what it is about. */
  sign?: ReactNode;
  /** Under the name, such as the department. */
  note?: ReactNode;
  /** At the right end; where it lacks the room, below. */
  children?: ReactNode;
}

/** A person with their face, and what there is to say of them. */
export const PersonLine = ({ name, url, size, sign, note, children }: PersonLineProps) => (
  <span className="flex flex-wrap items-center gap-x-3 gap-y-1">
    <Face name={name} url={url} size={size}>
      {sign}
    </Face>
    <span className="min-w-0 flex-1 basis-[7em] wrap-anywhere">
      <span className="type-15 block font-semibold">{name || '--'}</span>
      {note && <span className="type-13 block text-soft">{wholeDays(note)}</span>}
    </span>
    {children}
  </span>
);
