/*
 * Describes the form rows that ask what a field sign-in is for and how the person travelled. There
 * is one purpose row per mode, and a row's `when` lets it show only in its own mode. The task and
 * after-sales rows write to the same field, so both pass its value through `itemOf` before using
 * it. Travel has two variants of one row, which differ in where the choices come from.
 */
import { KQConstants } from '@/api/KQConstants';
import type { Field } from '@/components/form/fields';
import { pickedOn } from '@/components/form/pickedOn';
import { choose } from '@/components/overlay/dialogs';
import { hasRoute } from '@/navigation/NavigationService';
import { ToastUtils } from '@/utils/toast';
import { type CrmPlan, FieldSignApi, type TravelMode } from './api';
import { itemOf, type Visit, type VisitMode, type VisitTask, visitModes } from './visit';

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
  kind: 'answer',
  route: pickers[mode].route,
  required: mode === customer,
  placeholder: mode === customer ? '没有计划请用任务模式' : undefined,
  // A mode whose picker has no route here shows no row at all, rather than one that leads nowhere.
  when: ({ isTaskMode }) => isTaskMode === mode && hasRoute(pickers[mode].route),
  // A choice left over from the other mode reads as empty: { jobId: '5', projectName: 'A' } gives
  // "A" for after-sales, but undefined for a task.
  text: (chosen: CrmPlan & VisitTask) => {
    if (mode === customer) return chosen.title;
    const { name, projectName } = itemOf(mode, chosen) ?? {};
    return name ?? projectName;
  },
  // The picker gets the current choice only where it fits this mode.
  params: ({ selectedCustomerItem, selectedTaskItem, data: locationData }) => ({
    selectedCustomerItem,
    selectedTaskItem: itemOf(mode, selectedTaskItem),
    locationData,
  }),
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
  async open({ travelModes, travelModeItem, tenantGuID: tenantId }, set) {
    // The list may have failed to come when the form was opened.
    const all = travelModes.length ? travelModes : await FieldSignApi.GetTravelModeListByMobile({ tenantId });
    // No answer, an empty list and a list with nothing but disabled modes all end in the same
    // hint.
    const offered = all?.filter(({ disabled }) => !disabled) ?? [];
    if (!offered.length) return void ToastUtils.info('请联系管理员，配置出行方式');
    const chosen = await choose(
      offered.map(({ id, title: text }) => ({ text, value: id })),
      '出行方式',
      { value: travelModeItem?.id },
    );
    // An answer that matches none of the offered modes leaves the earlier choice as it was.
    const mode = offered.find(({ id }) => id === chosen);
    if (mode) set({ id: mode.id, text: mode.title });
  },
};

/** The same with the cars to choose from, and public transport beside them. */
export const travelWithCar: Field<Visit> = {
  ...travelField,
  ...pickedOn('WorkOutsideSelectTravelMode', {
    text: ({ text }) => text,
    params: ({ tenantGuID, travelModeItem }: Visit) => ({ tenantId: tenantGuID, selected: travelModeItem }),
  }),
};
