/*
 * Holds what the intent form screens share: the card of facts, the row for the lists, the filter
 * and its translation into a query. Both views word amounts through dealAmount and reward, so they
 * agree. They treat zero differently: a deal amount of 0 counts as not given and yields an empty
 * text, while a reward of 0 is shown.
 */
import { Card } from '@/components/Card';
import { Facts } from '@/components/FormRow';
import type { Field } from '@/components/form/fields';
import { Status, type Tone } from '@/components/Status';
import { yuan } from '@/components/Yuan';
import { momentWords } from '@/utils/momentWords';
import { grouped } from '@/utils/money';
import type { IntentForm } from '../records';
import type { IntentFormQuery } from './api';

/** An amount in units of ten thousand yuan, such as "12,345.5万元"; nothing without one. */
export const dealAmount = (amount?: string | number | null) =>
  Number(amount) ? `${grouped(amount, { most: 3 })}万元` : '';

/**
 * Zero needs its own test because it is falsy: 0 goes on to yuan, whereas null, undefined and an
 * empty string give an empty text. The list row relies on that to drop its reward part.
 */
const reward = (amount?: string | number | null) => (amount || amount === 0 ? yuan(amount) : '');

/** A form's lines. */
export const IntentFormFacts = ({ form }: { form: IntentForm }) => (
  <Card>
    <Facts
      rows={[
        ['发起时间', momentWords(form.strLaunchDate)],
        ['发起人员', form.initiator],
        ['商机名称', form.opportunityName],
        ['客户名称', form.customerName],
        ['预成交额', dealAmount(form.amount)],
        ['认定奖励', reward(form.rewardAmount)],
        ['售前人员', form.sqUserName],
        ['状态', form.auditStatusName],
        ['描述说明', form.memo],
      ]}
    />
  </Card>
);

/**
 * Keyed by the server's status words, so a change of wording there would lose the colour. A word
 * that isn't listed gets the running tone in the row.
 */
const tones: Record<string, Tone> = { 待审核: 'waiting', 审核通过: 'done', 已驳回: 'refused' };

/** A row of the lists of forms. */
export const IntentFormCard = ({ form, onPress }: { form: IntentForm; onPress: () => void }) => (
  <button
    type="button"
    onClick={onPress}
    className="flex w-full flex-col gap-1 rounded-l bg-card p-3 text-left shadow-card active:opacity-80"
  >
    <span className="flex w-full flex-wrap items-start justify-between gap-2">
      <span className="type-15 min-w-0 flex-1 basis-[9em] font-semibold">{form.opportunityName}</span>
      {form.auditStatusName && <Status tone={tones[form.auditStatusName] ?? 'running'}>{form.auditStatusName}</Status>}
    </span>
    <span className="type-13 text-soft">{form.customerName}</span>
    <span className="type-13 text-soft">
      {[dealAmount(form.amount), reward(form.rewardAmount) && `奖励${reward(form.rewardAmount)}`]
        .filter(Boolean)
        .join(' · ')}
    </span>
    <span className="type-13 flex w-full flex-wrap justify-between gap-x-2 text-mute">
      <span>{[form.initiator, momentWords(form.strLaunchDate)].filter(Boolean).join(' · ')}</span>
      {form.sqUserName && <span>售前 {form.sqUserName}</span>}
    </span>
  </button>
);

/**
 * What the filter sheet holds. The customer isn't among it, since the search bar supplies that.
 */
export interface IntentFilter {
  opportunityName: string;
  initiator: string;
}
/**
 * Used by the list of forms and the allotment screen alike; a field added here appears on both and
 * must also be copied in intentQuery to have an effect.
 */
export const intentFields: Field<IntentFilter>[] = [
  { name: 'opportunityName', label: '商机名称', kind: 'text' },
  { name: 'initiator', label: '归属人', kind: 'text' },
];
/**
 * Turns search and filter into the server's query. Blank texts become undefined, so that an
 * emptied field doesn't count as a condition: search "A" with an empty initiator gives
 * customerName "A" and no initiator. Fields are copied by name, so others in the filter don't get
 * through.
 */
export const intentQuery = ({ search, ...filter }: { search: string } & Partial<IntentFilter>): IntentFormQuery => ({
  customerName: search || undefined,
  opportunityName: filter.opportunityName || undefined,
  initiator: filter.initiator || undefined,
});
