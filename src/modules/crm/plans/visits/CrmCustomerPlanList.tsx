/*
 * Lists customers in three tabs, by how far their visit has come, and can show the loaded ones on
 * a map above the list. Each tab loads its pages through `load` with its own number, and the
 * answer also brings the counts for the tabs. `load` marks each row as planned or not, and the
 * card goes by that mark, not by the current tab. List and map share `draw`, so a customer chosen
 * on the map gets the same card as in the list.
 */
import { CalendarDays, Map as MapIcon } from 'lucide-react';
import { useState } from 'react';
import { EmptyView } from '@/components/EmptyView';
import type { Field } from '@/components/form/fields';
import { type ListQuery, ListScreen, type ListTab } from '@/components/list/ListScreen';
import { NorBtn } from '@/components/NorBtn';
import { HuaweiMapWebView } from '@/location/map/HuaweiMapWebView';
import { useOwnPosition } from '@/location/useOwnPosition';
import { push } from '@/navigation/NavigationService';
import { momentWords } from '@/utils/momentWords';
import { ToastUtils } from '@/utils/toast';
import { CrmApi } from '../../api';
import { categories } from '../../customers/customerFilter';
import { type Chosen, chosenField } from '../../parts/choices';
import type { Choice } from '../../records';
import { PlanApi } from '../api';
import { customerMarkers } from '../maps';
import type { PlanCustomer, PlanCustomerCounts } from '../records';
import { distanceWords } from './distance';
import { VisitCustomerCard } from './VisitCustomerCard';

/**
 * The names in `fields` have to be these keys: under them the chosen values reach `load`.
 */
interface Filter {
  categories: Chosen[];
  industries: Choice[];
  region: string[];
}
const fields: Field<Filter>[] = [
  chosenField('categories', { title: '客户类别', load: categories, many: true }),
  chosenField('industries', { title: '客户行业', load: () => CrmApi.customerIndustryCombo(), many: true }),
  { name: 'region', label: '所在地区', kind: 'region' },
];

/** On the list of planned visits nobody needs another plan. */
type Row = PlanCustomer & { isPlanned: boolean };
/**
 * The number given to `load` is fixed for each tab; search, filter and page come with each call.
 */
type Tab = ListTab<Row, Filter, PlanCustomerCounts>;
const load =
  (HandleType: number): Tab['load'] =>
  async ({ search, categories = [], industries = [], region }: ListQuery<Filter>, page, size) => {
    // Empty text and an empty region are sent as undefined, so they don't narrow the search. The
    // region's levels are joined by commas, and industries without a code are dropped. The search
    // text goes out both as `filter` and as `name`.
    const answer = await PlanApi.androidPlanCustomerPage(
      {
        filter: search || undefined,
        name: search || undefined,
        categoryIds: categories.map(({ id }) => id),
        industryCodes: industries.flatMap(({ code }) => code ?? []),
        area: region?.join(',') || undefined,
        HandleType,
      },
      page,
      size,
    );
    // Only rows asked for with 1 count as planned. The rest of the answer is passed on untouched,
    // as the counts on the tabs are read from it; no answer stays no answer.
    return answer && { ...answer, rows: answer.rows?.map((row) => ({ ...row, isPlanned: HandleType === 1 })) };
  };

/** The customers whom one is going to visit, hasn't visited yet, or has: as a list and on the map. */
export default function CrmCustomerPlanList() {
  // Used twice: for the distance on each card and as the current place on the map.
  const here = useOwnPosition(true, () => ToastUtils.info('请打开定位权限'));
  const [onMap, setOnMap] = useState(false);
  // An id, not the row, so that the card is drawn from the rows as last loaded. Closing the map
  // doesn't clear it: opened again, the map still has its choice.
  const [selectedId, setSelectedId] = useState<string>();
  // Planned customers show neither the last follow-up nor the button that adds a plan. Parts of
  // `lines` may be false or undefined where a value is missing.
  const draw = (customer: Row) => (
    <VisitCustomerCard
      customer={customer}
      onPress={() => void push('CustomerDetail', { item: customer, position: 0 })}
      lines={[
        !customer.isPlanned && customer.finalFollowTimeName && `最后跟进 ${customer.finalFollowTimeName}`,
        customer.planStartTime && `计划开始 ${momentWords(customer.planStartTime)}`,
        distanceWords(customer, here),
      ]}
    >
      {!customer.isPlanned && (
        <NorBtn
          text="添加计划"
          look="plain"
          opens={() => push('FollowPlanAddForClueOrOpportunity', { item: customer, relationBusiness: 0 })}
        />
      )}
    </VisitCustomerCard>
  );
  return (
    <ListScreen<Row, Filter, PlanCustomerCounts>
      size={10}
      head={{
        buttons: [
          { label: onMap ? '收起地图' : '地图', icon: MapIcon, onPress: () => setOnMap(!onMap) },
          { label: '按天', icon: CalendarDays, onPress: () => void push('CrmDayVisitPlanList') },
        ],
      }}
      tabs={[
        { key: 'plan', label: '计划拜访', load: load(1), count: ({ planTotal }) => planTotal },
        { key: 'waiting', label: '未拜访', load: load(2), count: ({ waitingTotal }) => waitingTotal },
        { key: 'visited', label: '已拜访', load: load(3), count: ({ visitedTotal }) => visitedTotal },
      ]}
      empty={<EmptyView title="没有客户" text="计划了拜访的客户会出现在这里" />}
      rowKey={({ id }) => id}
      row={draw}
      search={{ placeholder: '客户名称' }}
      filter={{ fields }}
      top={(answer) => {
        // If the chosen customer isn't among the loaded rows, say after another search, there is
        // no card, and with it goes the rule that hides the list.
        const selected = answer?.rows.find(({ id }) => id === selectedId);
        // With the map closed nothing is drawn here, not even the chosen card, so the list shows
        // again.
        return (
          onMap && (
            <>
              <HuaweiMapWebView
                mode="cluster"
                markers={customerMarkers(answer?.rows, selectedId)}
                currentLocation={here}
                selectedMarkerId={selectedId}
                onMarkerPress={(id) => setSelectedId(String(id))}
                className="h-[260px] w-full rounded-l"
              />
              {selected && (
                // It stands in place of the list, which follows it on the page.
                <div className="flex flex-col gap-2 [&~*]:hidden">
                  {draw(selected)}
                  <NorBtn text="返回列表" look="light" onPress={() => setSelectedId(undefined)} />
                </div>
              )}
            </>
          )
        );
      }}
    />
  );
}
