/*
 * Signs in to the CRM system, loads four figures and shows them as tiles that open their screens.
 * The tiles stand from the start with zeros. A failure adds a note and a button, whose press
 * reloads as something the person asked for.
 */
import { useRef } from 'react';
import { CrmApiService, type SalesFigures } from '@/api/CrmApiService';
import { erpIdentity } from '@/api/erpIdentity';
import { crmSystem } from '@/api/erpSystems';
import { whenSignedIn } from '@/api/sideSystem';
import { Card } from '@/components/Card';
import { useFailure } from '@/components/EmptyView';
import { Figure } from '@/components/Figure';
import { useLoad } from '@/components/useLoad';
import { openByName } from '@/navigation/NavigationService';
import { useRoutes } from '@/navigation/useRoutes';

/**
 * Doesn't divide: the amount must come in units of ten thousand. 12.34 gives `12.3万`; 0 or a
 * missing amount gives `0万`.
 */
const tenThousands = (amount = 0) => `${amount ? amount.toFixed(1) : 0}万`;

const figures: [label: string, value: (figures: SalesFigures) => string | number, route: string][] = [
  ['意向客户数', ({ letCusQuantity = 0 }) => letCusQuantity, 'CrmPotentialCustomersStatisticsList'],
  ['年销售额', ({ yearSalesAmount }) => tenThousands(yearSalesAmount), 'CrmgYearlyMonthlySalesAmount'],
  ['今日外勤计划', ({ followQuantity = 0 }) => followQuantity, 'CrmTodayFieldPlanList'],
  ['待审单据', ({ auditQuantity = 0 }) => auditQuantity, 'CrmApproveList'],
];

/** A salesperson's four figures. */
export default function HomeSalesDataWidget() {
  const routes = useRoutes();
  // Tells the loader whether a press started it. `retry` sets it before `reload`, and the loader
  // clears it at once, so a later load counts as started by itself again.
  const isAsked = useRef(false);
  const { data, failed, reload } = useLoad(async () => {
    const byItself = !isAsked.current;
    isAsked.current = false;
    // Sign-in comes first, and the user id is read after it, not before the wait.
    await whenSignedIn(crmSystem, { byItself });
    return CrmApiService.salesDataQuantity({ userId: erpIdentity.userId.get() });
  });
  const { remedy = '重试' } = useFailure(failed);
  const retry = () => {
    isAsked.current = true;
    void reload();
  };
  // A tile can be pressed once the routes are known and contain its screen; until then it just
  // shows its figure.
  return (
    <Card
      title="销售数据"
      note={failed && '没有加载出来'}
      more={failed ? { label: remedy, onPress: retry } : undefined}
    >
      <div className="grid grid-cols-[repeat(auto-fit,minmax(calc(130px*var(--font-scale)),1fr))] gap-2">
        {figures.map(([label, value, route]) => (
          <Figure
            key={label}
            label={label}
            value={value(data ?? {})}
            onPress={routes?.has(route) ? () => openByName(route) : undefined}
            className="rounded-m bg-page p-3"
          />
        ))}
      </div>
    </Card>
  );
}
