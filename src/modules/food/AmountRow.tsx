import type { ReactNode } from 'react';

interface AmountRowProps {
  picture: ReactNode;
  name: string;
  amount: ReactNode;
  unit: string;
}

/** A dish or an ingredient with how much of it there is. */
export const AmountRow = ({ picture, name, amount, unit }: AmountRowProps) => (
  <div className="flex min-h-14 flex-wrap items-center gap-x-3 px-3 py-1.5">
    {picture}
    <span className="type-15 min-w-0 flex-1 basis-[4em] wrap-anywhere">{name}</span>
    <span className="type-17 ml-auto font-semibold">
      {amount ?? '--'}
      <span className="type-13 ml-0.5 font-normal text-soft">{unit}</span>
    </span>
  </div>
);
