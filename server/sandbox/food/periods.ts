/*
 * Keeps the times at which a department fetches a meal: either one plain window, or a list of
 * staggered ones of which the marked one is in force. The stored mark does not move as days pass;
 * asOfToday works out on reading how often it has turned since the day in `since`, so a save has
 * to write both together. windowOf joins these rules with the department tree and the meal's own
 * times, and GetMyMealPeriod answers with its result.
 */
import dayjs from 'dayjs';
import type { PeriodSetting } from '../../../src/modules/food/periods/api';
import { collection } from '../base/collection';
import { type Company, departments, type Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { type MealSetting, mealSettings, today } from './canteen';

/** When each department fetches its meals. */
interface Period extends PeriodSetting {
  mealSettingId: string;
  /** The day on which the marked shunt time took effect. */
  since: string;
}
export const periods = collection<Period>('mealPeriod', () => [
  {
    id: '1',
    mealSettingId: '2',
    departmentId: 'D2',
    departmentName: '销售一部',
    isAdvanced: false,
    fetchBeginTime: '12:00',
    fetchEndTime: '12:30',
    since: today(),
  },
  {
    id: '2',
    mealSettingId: '2',
    departmentId: 'D12',
    departmentName: '注塑车间',
    isAdvanced: true,
    rollingEnum: 1,
    rollingDay: 1,
    rollingSetting: [
      { fetchBeginTime: '11:30', fetchEndTime: '11:50', isEffective: true },
      { fetchBeginTime: '11:50', fetchEndTime: '12:10', isEffective: false },
    ],
    since: today(),
  },
]);

const EVERY_DAY = 0;
const WEEKDAY = 1;
/** Whether another shunt time takes effect on a day. */
function turnsOn(day: dayjs.Dayjs, { rollingEnum, rollingDay }: Period) {
  if (rollingEnum === EVERY_DAY) return true;
  // Sunday is 0 in dayjs and 7 here, so a weekly rule with rollingDay 7 turns on Sundays. Any
  // other rollingEnum goes by the day of the month; a rollingDay of 31 then turns only in months
  // that have one.
  return rollingEnum === WEEKDAY ? (day.day() || 7) === rollingDay : day.date() === rollingDay;
}
/** The rule as it stands today: the mark has moved on with each turn since it was set. */
function asOfToday(period: Period): Period {
  const list = period.rollingSetting ?? [];
  const marked = list.findIndex(({ isEffective }) => isEffective);
  // An empty list has no mark either, so it ends here and the modulo below never divides by zero.
  if (!period.isAdvanced || marked < 0) return period;
  let turns = 0;
  // Counting starts the day after `since`, because the mark was already right on that day. Dates
  // in this format compare correctly as text.
  for (let day = dayjs(period.since).add(1, 'day'); day.format('YYYY-MM-DD') <= today(); day = day.add(1, 'day'))
    if (turnsOn(day, period)) turns++;
  // After the last window the mark starts again at the first: with two windows, the first marked
  // and three turns since, (0 + 3) % 2 gives 1, the second window.
  const now = (marked + turns) % list.length;
  // Copies are returned, so the stored mark stays the one that belongs to `since`. Storing the
  // moved mark without a new `since` would count the same turns twice.
  return { ...period, rollingSetting: list.map((time, place) => ({ ...time, isEffective: place === now })) };
}

const at = (action: string) => `/api/Cafeteria/${action}`;
const decides = (me: Person) => allow(may(me, 'FSSettingMealsTimeList'));

main.get(at('GetMealSettings'), '', ({ company, me }) => {
  decides(me);
  return mealSettings(company).all.map(({ id, name, isWaste, fetchBeginTime, fetchEndTime }) => ({
    ...{ id, name, isWaste, fetchBeginTime, fetchEndTime },
  }));
});
main.get(at('GetPeriodSetting'), 'MealSettingId', ({ company, me, args }) => {
  decides(me);
  return periods(company)
    .all.filter(({ mealSettingId }) => mealSettingId === args.MealSettingId)
    .map((period) => {
      const { mealSettingId, since, ...setting } = asOfToday(period);
      return setting;
    });
});

/**
 * A missing time becomes the text "undefined" and fails the pattern like any malformed one.
 */
const isTime = (time: unknown) => /^([01]\d|2[0-3]):[0-5]\d$/.test(String(time));
const checkWindow = ({ fetchBeginTime, fetchEndTime }: { fetchBeginTime?: string; fetchEndTime?: string }) => {
  if (!isTime(fetchBeginTime) || !isTime(fetchEndTime)) refuse('时间格式不对');
};

main.post(at('CreateOrUpdatePeriodSetting'), 'departmentId mealSettingId', ({ company, me, args }) => {
  decides(me);
  const department = departments.find(({ id }) => id === args.departmentId) ?? refuse('没有这个部门');
  const mealSettingId = mealSettings(company).get(args.mealSettingId).id;
  const known = args.id ? periods(company).get(args.id) : undefined;
  // A meal has one rule per department, and windowOf takes the first it finds. The rule being
  // saved is excluded by identity, so it does not clash with itself.
  const twin = periods(company).all.find(
    (each) => each.mealSettingId === mealSettingId && each.departmentId === department.id && each !== known,
  );
  if (twin) refuse(`${department.text}已经设置过这一餐的时段`);
  const { isAdvanced = false, fetchBeginTime, fetchEndTime, rollingEnum, rollingDay, rollingSetting } = args;
  if (isAdvanced && !rollingSetting?.length) refuse('请添加错峰时段');
  for (const time of isAdvanced ? rollingSetting : [args]) checkWindow(time);
  const window = isAdvanced ? { rollingEnum, rollingDay, rollingSetting } : { fetchBeginTime, fetchEndTime };
  // `since` starts anew with each save, so turns are counted from the mark just sent.
  const setting = {
    mealSettingId,
    departmentId: department.id,
    departmentName: department.text,
    isAdvanced,
    since: today(),
    ...window,
  };
  const { all, add } = periods(company);
  // A rule that became a plain window leaves nothing behind, and the other way round.
  if (known) all[all.indexOf(known)] = { ...setting, id: known.id };
  else add(setting);
});
main.post(at('DelPeriodSetting'), 'args', ({ company, me, args }) => {
  decides(me);
  for (const id of args.args) periods(company).remove(periods(company).get(id).id);
});

/** The window of a person's department, or of the nearest one above it that has one, or else the meal's own. */
export function windowOf(company: Company, { departmentId }: Person, setting: MealSetting) {
  for (
    let place = departments.find(({ id }) => id === departmentId);
    place;
    place = departments.find(({ id }) => id === place?.parentId)
  ) {
    const found = periods(company).all.find(
      (period) => period.mealSettingId === setting.id && period.departmentId === place?.id,
    );
    // An advanced rule without a mark gives undefined, and the search does not go on to the
    // parent; GetMyMealPeriod then answers without times.
    if (found?.isAdvanced) return asOfToday(found).rollingSetting?.find(({ isEffective }) => isEffective);
    if (found) return found;
  }
  return setting;
}
main.get(at('GetMyMealPeriod'), '', ({ company, me }) =>
  mealSettings(company)
    .all.filter(({ isWaste, weekdays }) => !isWaste && !weekdays)
    .map((setting) => {
      const { fetchBeginTime, fetchEndTime } = windowOf(company, me, setting) ?? {};
      return { name: setting.name, fetchBeginTime, fetchEndTime };
    }),
);
