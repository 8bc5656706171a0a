import { AsmApiService } from '@/api/AsmApiService';
import { PMApiService } from '@/api/PMApiService';
import { EmptyView } from '@/components/EmptyView';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useLastDays } from '@/components/useLastDays';
import { AppEventNames } from '@/events/app';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import type { Relation } from '../records';
import { RelatedApi } from './api';
import { type Business, noteOf, offered, titleOf } from './business';

const wholeDays = ([from, to]: [from: string, to: string]) => [`${from} 00:00`, `${to} 23:59`] as const;

/** What a document or a cost belongs to: a follow plan, a service order or a project. A press answers. */
export default function ErpAssociatedTaskSelectedList() {
  const { chosen } = useScreen<'ErpAssociatedTaskSelectedList'>().params;
  const answer = useAnswer<'ErpAssociatedTaskSelectedList'>();
  const lastMonth = useLastDays(1, 'month');
  return (
    <PickScreen<Business, { days: [from: string, to: string] }>
      tabs={[
        {
          key: 'plans',
          label: '跟进计划',
          permission: 'SalesWorkbench',
          load: async ({ search: filter, days = lastMonth }, page, size) => {
            const [BeginDate, EndDate] = wholeDays(days);
            return offered(0, await RelatedApi.costFollowPlanPage({ filter, BeginDate, EndDate }, page, size));
          },
        },
        {
          key: 'orders',
          label: '派单任务',
          load: async ({ search: cusName, days = lastMonth }, page, rows) => {
            const [startCreationTime, endCreationTime] = wholeDays(days);
            const query = { page, rows, isLookAll: true, cusName, startCreationTime, endCreationTime } as const;
            return offered(1, await AsmApiService.serviceJobPaged(query));
          },
        },
        {
          key: 'projects',
          label: '关联项目',
          count: 'total',
          // All come at once, so the text narrows them here.
          load: async ({ search }) => {
            const projects = (await PMApiService.GetAllProject())?.items ?? [];
            const rows = projects.filter(({ name, code }) => `${name} ${code}`.includes(search));
            return offered(2, { rows, total: rows.length });
          },
        },
      ]}
      rowKey={({ type, relationId }) => `${type}/${relationId}`}
      text={titleOf}
      note={noteOf}
      search={{ placeholder: '关键词' }}
      filter={{
        fields: [{ name: 'days', label: '日期', kind: 'dateRange', required: true }],
        start: { days: lastMonth },
      }}
      events={[AppEventNames.ERP_LOGIN_SUCCESS]}
      head={{ buttons: [chosen && { label: '不关联', onPress: () => answer(undefined) }] }}
      empty={<EmptyView title="没有可关联的业务" text="换一段日期再看看" />}
      chosen={chosen as Business}
      onPick={(row: Relation) => answer(row)}
    />
  );
}
