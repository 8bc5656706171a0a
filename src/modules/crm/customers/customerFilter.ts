/*
 * Defines what customer lists can be narrowed by and turns a filled-in filter into the server's
 * query. The form fields write into CustomerFilter under its key names, and customerQuery reads
 * those keys and reduces picked entries to ids or codes. The fields come in two arrays, so that a
 * list can do without those for owner, dates and tags, as CustomerSelect does.
 */
import type { Field } from '@/components/form/fields';
import type { ListQuery } from '@/components/list/ListScreen';
import { storedNames } from '@/utils/regions';
import { CrmApi, type CustomerQuery } from '../api';
import { type Chosen, chosenField, subordinates } from '../parts/choices';
import { tagField } from '../parts/TagSheet';
import type { Choice, Tag } from '../records';
import { CustomerApi } from './api';

export const intentionStatuses = [
  { value: 0, label: '潜在客户' },
  { value: 5, label: '意向客户' },
  { value: 10, label: '成交客户' },
  { value: 15, label: '流失客户' },
];
/**
 * Undefined for a missing or unlisted status. The comparison is strict, so a status that comes as
 * the text "10" has to become a number first.
 */
export const intentionName = (status?: number) => intentionStatuses.find(({ value }) => value === status)?.label;

/** What the customer lists can be narrowed down to. */
export interface CustomerFilter {
  statuses: number[];
  categories: Chosen[];
  /**
   * Sent by its code and not its id; an industry without a code is left out of the query.
   */
  industry: Choice;
  /**
   * Names from the largest area down. Each list of names that storedNames makes of them is sent as
   * one text with spaces between; an empty region isn't sent.
   */
  region: string[];
  owner: Chosen;
  beginDate: string;
  endDate: string;
  tags: Tag[];
}

/** One of these stands for "all", which an empty field says as well. */
export const categories = async () => (await CustomerApi.customerCategoryCombo()).filter(({ id }) => id);

/**
 * CustomerSelect looks for the field named `categories` in here to swap it for a single choice, so
 * a new name has to be carried over there.
 */
export const customerFields: Field<CustomerFilter>[] = [
  { name: 'statuses', label: '客户状态', kind: 'choice', many: true, options: intentionStatuses },
  chosenField('categories', { title: '客户类别', load: categories, many: true }),
  chosenField('industry', { title: '客户行业', load: () => CrmApi.customerIndustryCombo() }),
  { name: 'region', label: '所在地区', kind: 'region' },
];

export const ownerFields: Field<CustomerFilter>[] = [
  chosenField('owner', subordinates),
  { name: 'beginDate', label: '开始日期', kind: 'date' },
  { name: 'endDate', label: '结束日期', kind: 'date' },
  tagField('tags', { free: true, label: '客户标签' }),
];

/** The filter as the server takes it: what isn't set stays away, but for the lists that it always wants. */
export const customerQuery = ({ search, ...filter }: ListQuery<CustomerFilter>): CustomerQuery => ({
  name: search,
  intentionStatus: filter.statuses ?? [],
  categoryIds: filter.categories?.map(({ id }) => id) ?? [],
  industryCodes: filter.industry?.code ? [filter.industry.code] : undefined,
  areas: filter.region?.length ? storedNames(filter.region).map((names) => names.join(' ')) : undefined,
  chargeIds: filter.owner && [filter.owner.id],
  beginDate: filter.beginDate,
  endDate: filter.endDate,
  tagIds: filter.tags?.map(({ id }) => id) ?? [],
});
