/*
 * Draws a raw prospect with up to three ways on: marking it invalid, making a customer of it or
 * making a lead of it. Only the first is sent from here, through `deed`, which gets the question,
 * the request and the closing words. The other two open a form and hand it the record as
 * `latentItem`, from which TrackAdd fills its draft.
 */
import type { RowDeed } from '@/components/list/tab';
import { NorBtn } from '@/components/NorBtn';
import { ask } from '@/components/overlay/dialogs';
import { Status } from '@/components/Status';
import { useOnePress } from '@/components/useOnePress';
import { push } from '@/navigation/NavigationService';
import { someId } from '@/utils/someId';
import { told } from '@/utils/told';
import type { PotentialInfo } from '../records';
import { LeadApi } from './api';

/** A raw prospect: it becomes a lead or a customer, or is marked invalid. */
export const PotentialCard = ({ item, deed }: { item: PotentialInfo; deed: RowDeed }) => {
  const { id, customerName, contactName, phone, describe, sourceName, sourceOper, customerInfoId } = item;
  // A prospect with a usable customer id shows that it is a customer already and loses the button
  // for becoming one, but it can still become a lead.
  const isCustomer = !!someId(customerInfoId);
  const fact = '标识后不再出现在潜在信息里。';
  const markInvalid = deed({
    asks: () => ask(told`把${customerName}标识为无效？`, { fact, yes: '标识无效', no: '先不标识', danger: true }),
    send: () => LeadApi.upInvalidIdentifier({ id }),
    toast: '标识无效成功',
  });
  // The button below calls `press` without arguments, so the click event isn't passed on to it.
  const { press } = useOnePress(markInvalid);
  return (
    <div className="rounded-l bg-card p-3 shadow-card">
      <p className="flex flex-wrap items-start justify-between gap-2">
        <span className="type-15 min-w-0 flex-1 basis-[9em] font-semibold">{customerName}</span>
        {isCustomer && <Status tone="running">已是客户</Status>}
      </p>
      {describe && <p className="type-13 mt-1 line-clamp-2 text-soft">{describe}</p>}
      <p className="type-13 mt-1 text-soft">{[contactName, phone].filter(Boolean).join(' · ')}</p>
      <p className="type-13 text-mute">{[sourceName, sourceOper].filter(Boolean).join(' · ')}</p>
      <div className="mt-2 flex flex-wrap justify-end gap-2">
        <button type="button" onClick={() => press()} className="type-13 mr-auto min-h-11 text-soft">
          标识无效
        </button>
        {!isCustomer && <NorBtn text="转为客户" look="plain" opens={() => push('CustomerAdd', { latentItem: item })} />}
        <NorBtn text="转为线索" look="plain" opens={() => push('TrackAdd', { latentItem: item })} />
      </div>
    </div>
  );
};
