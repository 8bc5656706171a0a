import type { PickedPerson } from '@/utils/people';
import type { WorkBenchConfig } from '../api';
import type { Widget } from './personalWidgets';

/** What the editor of a workbench holds. */
export interface Workbench {
  name: string;
  people: PickedPerson[];
  widgets: Widget[];
}

/** A workbench as the server keeps it; its widgets come in any order and know their place. */
export const fromConfig = (config: WorkBenchConfig | null): Workbench => ({
  name: config?.workBenchName ?? '',
  people: (config?.operatorList ?? []).map(({ operatorId, operatorName, operatorHeader }) => ({
    id: operatorId,
    realName: operatorName,
    image: operatorHeader,
  })),
  widgets: (config?.componentList ?? [])
    .toSorted((one, other) => one.sort - other.sort)
    .map((component) => ({ ...component, id: component.componentId })),
});

export const toRequest = ({ name, people, widgets }: Workbench, workBenchId?: string) => ({
  workBenchId,
  workBenchName: name.trim(),
  operatorIdList: people.map(({ id }) => id),
  componentIdList: widgets.map(({ id }, sort) => ({ componentId: id, sort })),
});

/** Things in the order of others with the same ids; those without a place there come last, as they were. */
export function inOrderOf<Thing extends { id: string }>(things: Thing[], order: { id: string }[]): Thing[] {
  const places = new Map(order.map(({ id }, place) => [id, place]));
  const place = ({ id }: Thing) => places.get(id) ?? places.size;
  return things.toSorted((one, other) => place(one) - place(other));
}

/** Takes a thing out of the chosen ones, or puts it behind them. */
export const toggled = <Row extends { id: string }>(chosen: Row[], row: Row) =>
  chosen.some(({ id }) => id === row.id) ? chosen.filter(({ id }) => id !== row.id) : [...chosen, row];
