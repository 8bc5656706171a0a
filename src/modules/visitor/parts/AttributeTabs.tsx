import type { Page } from '@/api/client';
import { Loaded } from '@/components/Loaded';
import type { ListQuery } from '@/components/list/ListScreen';
import { ListScreen, type ListScreenProps } from '@/components/list/ListScreen';
import { FKApiService } from '../api';

interface AttributeTabsProps<Row> extends Omit<ListScreenProps<Row>, 'tabs' | 'load'> {
  /** Which of the company's lists: its reception levels, or its kinds of visitors. */
  by: string;
  /** The rows with this value, or all of them. */
  load: (value: string | null, page: number, size: number) => Promise<Page<Row> | Row[] | null>;
  /** Says at each tab how many there are. */
  counted?: boolean;
}

/** A list with a tab for each value of a list that the company keeps itself, and one for everything. */
export const AttributeTabs = <Row,>({ by, load, counted, ...list }: AttributeTabsProps<Row>) => (
  <Loaded load={async () => [...(await FKApiService.GetAttrValueTenantList({ code: by })), undefined]}>
    {(values) => (
      <ListScreen<Row>
        {...list}
        tabs={values.map((value) => ({
          key: value?.code ?? '',
          label: value?.text ?? '全部',
          count: counted ? ('total' as const) : undefined,
          load: (_: ListQuery, page: number, size: number) => load(value?.code ?? null, page, size),
        }))}
      />
    )}
  </Loaded>
);
