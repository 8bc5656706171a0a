/*
 * Draws the round check mark, hidden from screen readers: the page around it has to say the result
 * in words.
 */
import { Check } from 'lucide-react';

export const SuccessMark = () => (
  <span aria-hidden className="relative grid box-64 flex-none place-items-center rounded-full bg-good text-white">
    <Check className="size-1/2" strokeWidth={3} />
  </span>
);
