import type { LucideIcon } from 'lucide-react';
import { RelativeImage } from '@/components/MyImage';
import { Tile } from '@/components/Tile';

/** A machine's picture at the left of a row, or a sign where there is none. */
export const Picture = ({ path, icon }: { path?: string | null; icon: LucideIcon }) => (
  <RelativeImage
    relativeUrl={path}
    className="box-44 rounded-m object-cover"
    fallback={<Tile icon={icon} hue="make" size={44} />}
  />
);
