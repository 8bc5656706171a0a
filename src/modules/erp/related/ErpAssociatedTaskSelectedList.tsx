/*
 * Offers three kinds of business record under tabs and answers with the one pressed. Each entry of
 * `kinds` loads from its own back end and passes the result through `offered`, so the picker sees
 * one row shape whatever the source. A panel is mounted when its tab is first opened and from then
 * on only hidden by a class, which is what keeps its search and period. The projects' panel is
 * mounted from the start, because its load also supplies the number on its tab.
 */
import { useState } from 'react';
import { AsmApiService } from '@/api/AsmApiService';
import { PMApiService } from '@/api/PMApiService';
import { EmptyView } from '@/components/EmptyView';
import type { ListQuery } from '@/components/list/ListScreen';
import { Tabs } from '@/components/list/Tabs';
import { PickScreen } from '@/components/pickers/PickScreen';
import { useLastDays } from '@/components/useLastDays';
import { useAnswer } from '@/navigation/answers';
import { useScreen } from '@/navigation/useScreen';
import { useMay } from '@/session/AuthContext';
import { RelatedApi } from './api';
import { type Business, noteOf, offered, titleOf } from './business';

/**
 * The filter's values; the project tab has no period and so never sets `days`.
 */
interface Wanted {
  days?: [from: string, to: string];
}

/**
 * One tab: its words, and a loader that maps the common search and period to the parameter names
 * of its back end.
 */
interface Kind {
  type: number;
  label: string;
  placeholder: string;
  /** What its period is about; all projects are offered. */
  period?: string;
  load: (query: ListQuery<Wanted>, page: number, size: number) => Promise<ReturnType<typeof offered>>;
}

/**
 * Widens two days to full minutes so that the last day counts too: 2027-03-01 and 2027-03-09
 * become "2027-03-01 00:00" and "2027-03-09 23:59".
 */
const wholeDays = ([from, to] = ['', '']) => [`${from} 00:00`, `${to} 23:59`] as const;

/**
 * These are the values of `Relation.type`, and `business.ts` finds titles and facts by the same
 * numbers, so they can't be renumbered here alone.
 */
const [PLAN, ORDER, PROJECT] = [0, 1, 2];
const kinds: Kind[] = [
  {
    type: PLAN,
    label: '跟进计划',
    placeholder: '计划内容',
    period: '计划日期',
    async load({ search: filter, days }, page, size) {
      const [BeginDate, EndDate] = wholeDays(days);
      return offered(PLAN, await RelatedApi.costFollowPlanPage({ filter, BeginDate, EndDate }, page, size));
    },
  },
  {
    type: ORDER,
    label: '派单任务',
    placeholder: '客户名称',
    period: '开单日期',
    async load({ search: cusName, days }, page, rows) {
      const [startCreationTime, endCreationTime] = wholeDays(days);
      const query = { isLookAll: true, cusName, startCreationTime, endCreationTime } as const;
      return offered(ORDER, await AsmApiService.serviceJobPaged(query, page, rows));
    },
  },
  {
    type: PROJECT,
    label: '关联项目',
    placeholder: '项目名称 / 编号',
    // All come at once, so the text narrows them here.
    async load({ search }) {
      const projects = await PMApiService.GetAllProject();
      // An empty search matches every project. `total` counts the rows left after narrowing, so
      // the number on the tab follows the search. Upper and lower case must match.
      const rows = projects.filter(({ name, code }) => `${name} ${code}`.includes(search));
      return offered(PROJECT, { rows, total: rows.length });
    },
  },
];

/**
 * What a document or a cost belongs to: a follow plan, a service order or a project. A press answers. Each kind has a
 * search of its own, which stays while one looks at the others.
 */
export default function ErpAssociatedTaskSelectedList() {
  const { chosen } = useScreen<'ErpAssociatedTaskSelectedList'>().params;
  const answer = useAnswer<'ErpAssociatedTaskSelectedList'>();
  const lastMonth = useLastDays(1, 'month');
  // Whoever doesn't sell has no plans of their own.
  const first = useMay()('SalesWorkbench') ? PLAN : ORDER;
  // An earlier choice opens its own tab, whatever the permission says.
  const [current, select] = useState(chosen?.type ?? first);
  // The projects tell their number before anybody looks at them.
  const [opened, setOpened] = useState([current, PROJECT]);
  // Undefined until the first load of the projects has come back, so the tab shows no number
  // before that.
  const [projects, setProjects] = useState<number>();
  return (
    <>
      <Tabs
        tabs={kinds.map(({ type, label }) => ({
          key: String(type),
          label,
          count: type === PROJECT ? projects : undefined,
        }))}
        current={String(current)}
        onSelect={(key) => {
          select(Number(key));
          // A tab opened again is added again; the list is only read with `includes`, so repeats
          // change nothing. Taking a type out would unmount its panel and lose its search.
          setOpened([...opened, Number(key)]);
        }}
      />
      {kinds.map(
        ({ type, placeholder, period, load }) =>
          opened.includes(type) && (
            <div key={type} className={type === current ? 'flex min-h-0 flex-1 flex-col' : 'hidden'}>
              <PickScreen<Business, Wanted>
                load={async (...query) => {
                  // Inside this loader `answer` is the loaded page and hides the screen's `answer`
                  // function.
                  const answer = await load(...query);
                  if (type === PROJECT) setProjects(answer.total);
                  return answer;
                }}
                rowKey={({ relationId }) => relationId}
                text={titleOf}
                note={noteOf}
                search={{ placeholder }}
                filter={
                  period
                    ? {
                        fields: [{ name: 'days', label: period, kind: 'dateRange', required: true }],
                        start: { days: lastMonth },
                      }
                    : undefined
                }
                head={{ buttons: [chosen && { label: '不关联', onPress: () => answer(undefined) }] }}
                empty={<EmptyView title="没有可关联的业务" text={period && '换一段日期再看看'} />}
                chosen={chosen?.type === type ? (chosen as Business) : undefined}
                onPick={answer}
              />
            </div>
          ),
      )}
    </>
  );
}
