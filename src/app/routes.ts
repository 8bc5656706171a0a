/*
 * Joins the features' route tables into the one object from which `AppScreen` gets its screens
 * besides the tab bar and the home. `AppScreen` fetches it with a dynamic import and spreads it
 * after its own routes, so a name used in both would take its entry from here. Among the spreads
 * below, too, the later one wins when two tables share a name. `homeRoutes` and `guestRoutes` are
 * imported as types only: they count for the typing of navigation and load nothing.
 */
import { routes as components } from '@/components/routes';
import type { homeRoutes } from '@/home/routes';
import { routes as location } from '@/location/routes';
import type { guestRoutes } from '@/login/guestRoutes';
import { routes as login } from '@/login/routes';
import { routes as afterSales } from '@/modules/afterSalesMaintenance/routes';
import { routes as approvals } from '@/modules/approvals/routes';
import { routes as archives } from '@/modules/archives/routes';
import { routes as attendance } from '@/modules/attendance/routes';
import { routes as liaison } from '@/modules/contactList/routes';
import { routes as cost } from '@/modules/cost/routes';
import { routes as crm } from '@/modules/crm/routes';
import { routes as expenses } from '@/modules/erp/routes';
import { routes as food } from '@/modules/food/routes';
import { routes as health } from '@/modules/health/routes';
import { routes as maintenance } from '@/modules/maintenance/routes';
import { routes as management } from '@/modules/management/routes';
import { routes as privateDining } from '@/modules/privateDining/routes';
import { routes as plm } from '@/modules/productLifecycleManagement/routes';
import { routes as projects } from '@/modules/projectManagement/routes';
import { routes as salary } from '@/modules/salary/routes';
import { routes as taskDispatch } from '@/modules/taskDispatch/routes';
import { routes as shop } from '@/modules/trade/routes';
import { routes as visitor } from '@/modules/visitor/routes';
import type { RouteDef } from '@/navigation/route';
import { routes as personal } from '@/personal/routes';
import { routes as web } from '@/web/routes';
import { routes as menus } from '@/workspace/routes';

/** Every screen that opens on top of the tabs: one line for each feature. */
export const appRoutes = {
  ...afterSales,
  ...approvals,
  ...archives,
  ...attendance,
  ...components,
  ...cost,
  ...crm,
  ...expenses,
  ...food,
  ...health,
  ...liaison,
  ...location,
  ...login,
  ...maintenance,
  ...management,
  ...menus,
  ...personal,
  ...plm,
  ...privateDining,
  ...projects,
  ...salary,
  ...shop,
  ...taskDispatch,
  ...visitor,
  ...web,
};

/**
 * `TabScreen` is written out because its table is put together in `AppScreen`; its three names
 * have to match those of the tabs there.
 */
type AllRoutes = typeof appRoutes &
  typeof guestRoutes &
  typeof homeRoutes & { TabScreen: RouteDef<{ screen: 'Home' | 'WorkSpace' | 'Me' } | undefined> };

/**
 * Merges into the `Routes` interface of that module, so a route added to a feature's table is
 * known there without a second entry. It has to be an interface, as a type alias can't be merged.
 */
declare module '@/navigation/NavigationService' {
  interface Routes extends AllRoutes {}
}
