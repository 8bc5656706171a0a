import { useState } from 'react';
import { told } from '@/utils/told';
import { updatePrice } from '../till/amount';
import { type ChosenDish, portionsOf } from './menuDraft';

interface LimitFieldProps {
  dish: ChosenDish;
  onLimit: (limit: string) => void;
}

/** How many portions of a dish are on offer in all; nothing stands for any number. */
export function LimitField({ dish, onLimit }: LimitFieldProps) {
  const [typed, setTyped] = useState('');
  // "4." says as much as "4", and stays as it is typed: a figure behind it would make 45 of 4.5.
  const isTyped = typed && portionsOf({ ...dish, limit: typed }) === portionsOf(dish);
  const limit = isTyped ? typed : String(dish.limit || '');
  return (
    <input
      aria-label={told`${dish.name}限量`}
      inputMode="numeric"
      placeholder="不限"
      value={limit}
      onChange={({ target }) => {
        const next = updatePrice(target.value, limit);
        setTyped(next);
        onLimit(next);
      }}
      className="type-17 min-h-11 w-[4em] rounded-m bg-page px-2 text-right font-semibold outline-none placeholder:font-normal placeholder:text-mute focus:bg-card focus:ring-2 focus:ring-select focus:ring-inset"
    />
  );
}
