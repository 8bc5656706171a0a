import type { ReactNode } from 'react';
import { Face } from './Face';

interface PersonLineProps {
  name: string;
  /** Path of the photo. */
  url?: string | null;
  /** Under the name, such as the department. */
  note?: ReactNode;
  /** At the right end; where it lacks the room, below. */
  children?: ReactNode;
}

/** A person with their face, and what there is to say of them. */
export const PersonLine = ({ name, url, note, children }: PersonLineProps) => (
  <span className="flex flex-wrap items-center gap-x-3 gap-y-1">
    <Face name={name} url={url} />
    <span className="min-w-0 flex-1 basis-[7em] wrap-anywhere">
      <span className="type-15 block font-semibold">{name}</span>
      {note && <span className="type-13 block text-soft">{note}</span>}
    </span>
    {children}
  </span>
);
