/*
 * Picks an icon for a kind of expense by the words its name contains; the first listed match wins,
 * and a receipt stands in where nothing fits.
 */
import {
  BedDouble,
  BriefcaseBusiness,
  CarTaxiFront,
  Fuel,
  type LucideIcon,
  Paperclip,
  Plane,
  ReceiptText,
  Route,
  Utensils,
} from 'lucide-react';

export const MILEAGE = '里程补贴';

/** The first whose word the kind's name holds. */
const signs: [word: string, icon: LucideIcon][] = [
  ['住宿', BedDouble],
  ['招待', Utensils],
  ['办公', Paperclip],
  ['里程', Route],
  ['加油', Fuel],
  ['交通', CarTaxiFront],
  ['机票', Plane],
  ['补助', BriefcaseBusiness],
];
export const signOf = (kind = '') => signs.find(([word]) => kind.includes(word))?.[1] ?? ReceiptText;
