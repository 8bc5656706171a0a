import { grouped } from '@/utils/money';

/** Money with a small sign: 12.5 reads "12.50", 268000 "268,000", and an amount that the back end didn't tell "--". */
export const Yuan = ({ value, className = 'type-17' }: { value?: number | string; className?: string }) => (
  <span className={`font-semibold whitespace-nowrap ${className}`}>
    {Number(value) < 0 && '−'}
    <span className="mr-px text-[.72em]">¥</span>
    {money(value)}
  </span>
);

/** The same as a text: "¥12.50", "−¥268,000". */
export const yuan = (value?: number | string) => `${Number(value) < 0 ? '−' : ''}¥${money(value)}`;

/** The figure alone, without its sign. */
export const money = (value?: number | string) => grouped(value, { least: 2 }).replace(/^-(?=\d)|\.00$/g, '');
