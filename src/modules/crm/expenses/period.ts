import type { Filter } from '@/components/list/filter';

/** Some days, of which only the first or the last may be given. */
export interface Period {
  from?: string;
  to?: string;
}

/** A filter by when something was. */
export const periodOf = (what: string): Filter<Period> => ({
  fields: [
    { name: 'from', label: `${what}开始日期`, kind: 'date', max: ({ to }) => to },
    { name: 'to', label: `${what}结束日期`, kind: 'date', min: ({ from }) => from },
  ],
});
