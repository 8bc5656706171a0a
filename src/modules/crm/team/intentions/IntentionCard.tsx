import type { ReactNode } from 'react';
import { Figure, Figures } from '@/components/Figure';
import type { Intention, IntentionCustomer } from '../records';

/** The opportunities of a customer, each with the presales person who supports it. */
export const Intentions = ({ list }: { list?: Intention[] | null }) =>
  list?.map(({ id, name, sqUserName }, index) => (
    <span key={id ?? index} className="type-13 flex flex-wrap justify-between gap-x-2 text-soft">
      <span>{name}</span>
      {sqUserName && <span>售前 {sqUserName}</span>}
    </span>
  ));

/** Nobody has spoken with them for more than so many days. */
const LONG_AGO = 7;
export const followLook = (days = 0) => (days > LONG_AGO ? 'text-alert' : 'text-good');

/** What was planned for a customer in a month, and how long nobody has spoken with them. */
export const MonthFigures = ({ customer }: { customer: IntentionCustomer }) => {
  const { plansTotal = '--', fieldPlanTotal = '--', finalFollowDay = 0 } = customer;
  return (
    <Figures>
      <Figure label="本月计划" value={plansTotal} look="type-17" />
      <Figure label="本月外勤计划" value={fieldPlanTotal} look="type-17" />
      <Figure label="未跟进天数" value={finalFollowDay} look={`type-17 ${followLook(finalFollowDay)}`} />
    </Figures>
  );
};

interface IntentionCardProps {
  customer: IntentionCustomer;
  onPress: () => unknown;
  /** In place of the month's figures. */
  children?: ReactNode;
}
export const IntentionCard = ({ customer, onPress, children }: IntentionCardProps) => (
  <button
    type="button"
    onClick={() => void onPress()}
    className="flex w-full flex-col gap-1 rounded-l bg-card p-3 text-left shadow-card active:opacity-60"
  >
    <span className="flex flex-wrap items-baseline gap-x-2">
      <span className="type-17 flex-1 basis-[9em] font-semibold">{customer.name}</span>
      {customer.chargeName && <span className="type-13 text-mute">归属 {customer.chargeName}</span>}
    </span>
    <Intentions list={customer.intentionOpportunitys} />
    <span className="mt-1 block">{children ?? <MonthFigures customer={customer} />}</span>
  </button>
);
