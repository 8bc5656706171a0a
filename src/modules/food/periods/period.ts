import { clockTime } from '@/utils/clockTime';
import type { DepartmentNode } from '@/utils/people';
import type { MealSetting, ShuntTime, Window } from '../api';
import type { PeriodSetting } from './api';

/** The times of a window as fields hold them: some back ends add the seconds. */
export const windowOf = ({ fetchBeginTime, fetchEndTime }: Window = {}): Window => ({
  fetchBeginTime: clockTime(fetchBeginTime),
  fetchEndTime: clockTime(fetchEndTime),
});

/** Nothing of a window that isn't complete. */
export function windowWords(window?: Window) {
  const { fetchBeginTime, fetchEndTime } = windowOf(window);
  return fetchBeginTime && fetchEndTime ? `${fetchBeginTime} ~ ${fetchEndTime}` : undefined;
}

/** The cycles by which shunt times change, and the days of each. */
const EVERY_DAY = 0;
export const cycles = [
  { value: EVERY_DAY, label: '每天' },
  { value: 1, label: '每周' },
  { value: 2, label: '每月' },
];
export const cycleDays = (cycle?: number) =>
  cycle === 1
    ? [...'一二三四五六日'].map((day, place) => ({ value: place + 1, label: `周${day}` }))
    : Array.from({ length: 31 }, (_, place) => ({ value: place + 1, label: `${place + 1}日` }));
/** Every day needs no day of its own; another cycle wants its day chosen anew. */
export const dayOfCycle = (cycle: number) => (cycle === EVERY_DAY ? 0 : undefined);

/** Puts a shunt time into the list, at its place or at the end. Only one of them is in effect. */
export function withTime(list: ShuntTime[], time: ShuntTime, place = list.length): ShuntTime[] {
  const others = time.isEffective ? list.map((each) => ({ ...each, isEffective: false })) : list;
  return [...others.slice(0, place), time, ...others.slice(place + 1)];
}

/** Takes one out; if it was in effect, the first of the others is from now on. */
export function withoutTime(list: ShuntTime[], place: number): ShuntTime[] {
  const others = list.filter((_, index) => index !== place);
  if (!list[place]?.isEffective) return others;
  return others.map((time, index) => (index ? time : { ...time, isEffective: true }));
}

export interface PeriodDraft {
  /** Of a setting that is changed. */
  id?: string;
  department?: DepartmentNode;
  isAdvanced: boolean;
  fetchBeginTime?: string;
  fetchEndTime?: string;
  rollingEnum?: number;
  rollingDay?: number;
  rollingSetting: ShuntTime[];
}

export const draftOf = (item?: PeriodSetting): PeriodDraft => ({
  id: item?.id,
  department: item?.departmentId ? { id: item.departmentId, text: item.departmentName } : undefined,
  isAdvanced: !!item?.isAdvanced,
  ...windowOf(item),
  ...(item?.isAdvanced && { rollingEnum: item.rollingEnum, rollingDay: item.rollingDay }),
  rollingSetting: item?.rollingSetting ?? [],
});

/** Only what belongs to the chosen kind is sent, whatever the form still holds of the other one. */
export function bodyOf(draft: PeriodDraft, { id: mealSettingId }: MealSetting) {
  const { id, isAdvanced, department, fetchBeginTime, fetchEndTime, rollingEnum, rollingDay, rollingSetting } = draft;
  const departmentId = department?.id;
  return isAdvanced
    ? { id, departmentId, mealSettingId, isAdvanced, rollingEnum, rollingDay, rollingSetting }
    : { id, departmentId, fetchBeginTime, fetchEndTime, mealSettingId, isAdvanced };
}
