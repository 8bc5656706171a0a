import type { LucideIcon } from 'lucide-react';
import type { Family } from '@/menus/model';

const hues: Record<Family, string> = {
  time: 'hue-time',
  flow: 'hue-flow',
  food: 'hue-food',
  site: 'hue-site',
  make: 'hue-make',
  sales: 'hue-sales',
  people: 'hue-people',
  learn: 'hue-learn',
};
const boxes = { 44: 'box-44 rounded-m', 36: 'box-36 rounded-m', 32: 'box-32 rounded-s', 20: 'box-20 rounded-s' };

/** The sign of a feature: a tinted square with its icon. People are round (`Face`). */
export const Tile = ({ icon: Icon, hue, size = 36 }: { icon: LucideIcon; hue: Family; size?: keyof typeof boxes }) => (
  <span aria-hidden className={`tint tile grid place-items-center ${hues[hue]} ${boxes[size]}`}>
    <Icon className="size-[58%]" strokeWidth={1.9} />
  </span>
);
