/*
 * Draws a customer as a pressable row for lists, and the picture used there and at the head of the
 * customer's page. The row shapes its texts from a `CustomerRow` alone and leaves to its caller
 * what a press does. Values that are missing are left out or replaced by words, so that a sparse
 * record still gives a readable row.
 */
import { Building2 } from 'lucide-react';
import { MyImage } from '@/components/MyImage';
import { momentWords } from '@/utils/momentWords';
import { crmFile } from '../parts/pictures';
import type { CustomerRow } from '../records';
import { addressIn } from './address';

/** A customer's works, or a sign in their place. */
export const CustomerPicture = ({ path }: { path?: string | null }) => (
  <MyImage
    source={crmFile(path)}
    className="box-56 flex-none rounded-m object-cover"
    fallback={
      <span aria-hidden className="hue-sales tint tile box-56 grid flex-none place-items-center rounded-m">
        <Building2 className="size-1/2" />
      </span>
    }
  />
);

/** A row of the customer lists. Without `picture` it stays smaller, for choosing. */
export const CustomerCard = ({
  customer,
  picture = true,
  onPress,
}: {
  customer: CustomerRow;
  /**
   * Shown unless the caller passes false.
   */
  picture?: boolean;
  /**
   * Without it the row is still a button, but a press has no effect.
   */
  onPress?: () => void;
}) => {
  // Contact and address share one line, and `filter(Boolean)` drops whichever is missing, so no
  // separator is left dangling. A customer without a follow-up time gets words that say so, while
  // a missing owner is simply not mentioned.
  const { name, contactName, address, area, finalFollowTime, chargeName, picUrl } = customer;
  return (
    <button
      type="button"
      onClick={onPress}
      className="flex w-full flex-wrap items-start gap-x-3 rounded-l bg-card p-3 text-left shadow-card active:opacity-80"
    >
      {picture && <CustomerPicture path={picUrl} />}
      <span className="min-w-0 flex-1 basis-[9em]">
        <span className="type-15 block font-semibold">{name}</span>
        <span className="type-13 line-clamp-2 text-soft">
          {[contactName, addressIn(area, address)].filter(Boolean).join(' · ')}
        </span>
        <span className="type-13 flex flex-wrap justify-between gap-x-2 text-mute">
          <span>{finalFollowTime ? `最近跟进 ${momentWords(finalFollowTime)}` : '还没有跟进'}</span>
          {chargeName && <span>归属 {chargeName}</span>}
        </span>
      </span>
    </button>
  );
};
