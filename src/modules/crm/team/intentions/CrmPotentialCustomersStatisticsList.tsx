/*
 * Lists salespeople with the opportunities of their customers and three counts: prospects, new
 * ones this month, and those with irregular follow-up. The list loads page by page and can be
 * limited to chosen colleagues. A press passes the whole row to the detail screen, which takes the
 * user id, name and department from it.
 */
import { EmptyView } from '@/components/EmptyView';
import { Figure, Figures } from '@/components/Figure';
import type { Field } from '@/components/form/fields';
import { ListScreen } from '@/components/list/ListScreen';
import { push } from '@/navigation/NavigationService';
import { type Chosen, chosenField, colleagues } from '../../parts/choices';
import { TeamApi } from '../api';
import type { ProspectRow } from '../records';
import { Intentions } from './IntentionCard';

/**
 * The filter's one field lets several colleagues be chosen at once; it holds them as Chosen
 * objects, from which load takes the ids.
 */
const fields: Field<{
  people: Chosen[];
}>[] = [chosenField('people', { ...colleagues, many: true }, { label: '选择售前人员' })];

/** So many customers whom nobody follows up are too many. */
const TOO_MANY = 7;

/** How many customers of each salesperson think of buying, and how many of them nobody follows up. */
export default function CrmPotentialCustomersStatisticsList() {
  // The third count turns to the alert colour from TOO_MANY on: 6 looks ordinary, 7 is marked. A
  // missing count is taken as 0 both for the number and for the colour. Rows are keyed by id, or
  // by userId where there is no id.
  return (
    <ListScreen<ProspectRow, { people: Chosen[] }>
      load={({ people = [] }, page, size) => {
        // Choices without an id are dropped, as they can't narrow anything.
        const ids = people.map(({ id }) => id).filter(Boolean);
        // With nobody chosen operatorIds is left undefined, so that no choice means no restriction
        // rather than an empty set of people.
        return TeamApi.getAndroidLetCustomerPage({ operatorIds: ids.length ? ids : undefined }, page, size);
      }}
      rowKey={({ id, userId }) => id ?? userId}
      row={(item) => (
        <button
          type="button"
          onClick={() => void push('CrmPotentialCustomersStatisticsDetail', { item })}
          className="flex w-full flex-col gap-1 rounded-l bg-card p-3 text-left shadow-card active:opacity-60"
        >
          <span className="flex flex-wrap items-baseline gap-x-2">
            <span className="type-17 font-semibold">{item.realName}</span>
            <span className="type-13 text-soft">{item.deptTitle}</span>
          </span>
          <Intentions list={item.intentionOpportunitys} />
          <span className="mt-1 block">
            <Figures>
              <Figure label="意向客户数" value={item.letCustomer ?? 0} />
              <Figure label="本月新增" value={item.monthlyNewLet ?? 0} />
              <Figure
                label="跟进异常"
                value={item.followAnomalies ?? 0}
                look={`type-22 ${(item.followAnomalies ?? 0) >= TOO_MANY ? 'text-alert' : ''}`}
              />
            </Figures>
          </span>
        </button>
      )}
      filter={{ fields }}
      empty={<EmptyView title="暂无数据" text="有意向客户的销售人员会出现在这里" />}
    />
  );
}
