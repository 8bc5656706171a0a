import { KQConstants } from '@/api/KQConstants';
import type { TravelMode } from '@/api/signInTypes';
import type { Field } from '@/components/form/fields';
import { choose } from '@/components/overlay/dialogs';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import { type Visit, type VisitMode, visitModes } from './visit';

const { task, customer, afterSales } = KQConstants.WORK_OUT_SIDE_MODE;

/** What each mode chooses from. */
const pickers: Record<VisitMode, { label: string; route: string }> = {
  [task]: { label: '任务', route: 'PMTaskListSelected' },
  [customer]: { label: '计划', route: 'WorkOutsideSelectCrmPlan' },
  [afterSales]: { label: '售后任务', route: 'WorkOutsideSelectAsmTask' },
};

/** What the sign-in is for: one row, by its mode. */
export const purposeFields: Field<Visit>[] = visitModes.map((mode) => ({
  name: mode === customer ? 'selectedCustomerItem' : 'selectedTaskItem',
  label: pickers[mode].label,
  kind: 'link',
  required: mode === customer,
  when: ({ isTaskMode }) => isTaskMode === mode && hasRoute(pickers[mode].route),
  text: ({ selectedCustomerItem: plan, selectedTaskItem: item }) =>
    mode === customer ? plan?.title : mode === task ? item?.name : item?.projectName,
  open: ({ selectedCustomerItem, selectedTaskItem, data }, returnData) =>
    openByName(pickers[mode].route, { returnData, selectedCustomerItem, selectedTaskItem, locationData: data }),
}));

const travelField = {
  name: 'travelModeItem',
  label: '出行方式',
  kind: 'link',
  required: true,
  text: ({ travelModeItem }: Visit) => travelModeItem?.text,
} as const;

/** How the person came, from the tenant's list. */
export const travelFromList: Field<Visit & { travelModes: TravelMode[] }> = {
  ...travelField,
  async open({ travelModes }, set) {
    const offered = travelModes.filter(({ disabled }) => !disabled);
    const chosen = await choose(
      offered.map(({ id, title: text }) => ({ text, value: { id, text } })),
      '出行方式',
    );
    if (chosen) set(chosen);
  },
};

/** The same with the cars to choose from, and public transport beside them. */
export const travelWithCar: Field<Visit> = {
  ...travelField,
  open: ({ tenantGuID, travelModeItem }, returnData) =>
    openByName('WorkOutsideSelectTravelMode', { tenantId: tenantGuID, selected: travelModeItem, returnData }),
};
