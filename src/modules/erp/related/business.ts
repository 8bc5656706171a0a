import type { Page } from '@/api/client';
import { DateUtils } from '@/utils/DateUtils';
import type { Relation } from '../records';
import type { Offered } from './api';

/** A record that something can belong to, with the fields of its own back end. */
export type Business = Relation & { [field: string]: unknown };

interface Kind {
  /** The field by which documents name it. */
  name: string;
  title: (row: Business) => string;
  facts: string[];
}

/** By the type of the relation. */
const kinds: Record<number, Kind> = {
  0: {
    name: 'content',
    title: ({ content }) => String(content ?? ''),
    facts: ['customerName', 'area', 'operNames', 'time'],
  },
  1: {
    name: 'code',
    title: ({ cusName, code }) => String(cusName || code || ''),
    facts: ['code', 'projectName', 'city', 'operatorName'],
  },
  2: { name: 'name', title: ({ name }) => String(name ?? ''), facts: ['code', 'sortName', 'leaderName'] },
};

/** From when to when a plan is meant to last; its end may be open. */
const timeOf = ({ planStartTime: from, planEndTime: to }: Business) =>
  DateUtils.span(from as string, to as string) ?? DateUtils.timeWords(from as string) ?? '';

/** What a stored record belongs to has its name alone. */
export const titleOf = (row: Business) => kinds[row.type]?.title(row) || row.relationName;
export const noteOf = (row: Business) =>
  kinds[row.type]?.facts
    .map((name) => (name === 'time' ? timeOf(row) : row[name]))
    .filter(Boolean)
    .join(' · ');

/** The rows of a back end as relations of that type. */
export const offered = (type: number, page: Pick<Page<Offered>, 'rows' | 'total'> | null): Page<Business> => ({
  total: page?.total,
  rows: (page?.rows ?? []).map((row) => {
    const business = { ...row, type, relationId: row.id } as Business;
    return { ...business, relationName: String(business[kinds[type]?.name ?? ''] ?? '') };
  }),
});
