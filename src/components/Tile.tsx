import type { LucideIcon } from 'lucide-react';
import type { Family } from '@/config/families';

const boxes = { 44: 'box-44 rounded-m', 36: 'box-36 rounded-m', 32: 'box-32 rounded-s', 20: 'box-20 rounded-s' };

interface TileProps {
  icon: LucideIcon;
  hue: Family;
  size?: keyof typeof boxes;
  /** White on the family's full colour: the second icon theme. */
  solid?: boolean;
}

/** The sign of a feature: a tinted square with its icon. People are round (`Face`). */
export const Tile = ({ icon: Icon, hue, size = 36, solid }: TileProps) => (
  <span
    aria-hidden
    className={`grid place-items-center ${solid ? 'bg-[oklch(.56_.13_var(--hue))] text-white shadow-edge' : 'tint tile'} hue-${hue} ${boxes[size]}`}
  >
    <Icon className="size-[58%]" />
  </span>
);
