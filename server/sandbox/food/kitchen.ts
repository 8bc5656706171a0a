/*
 * Lets the kitchen keep its dishes and ingredients, plan days, publish menus and see what the
 * orders will use up. Changes go through the same steps: the permission, then the checks, then the
 * write. Dishes and ingredients share the paging and the common fields, and deleting only marks
 * them, so menus and orders can still look them up. A menu is replaced as a whole until somebody
 * has ordered from it; after that, dishes can only be added, and neither is possible once ordering
 * has closed.
 */
import dayjs from 'dayjs';
import type { PlannedDay } from '../../../src/modules/food/api';
import { DateUtils } from '../../../src/utils/DateUtils';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, main, refuse } from '../base/sandbox';
import { categories, closed, dayFromNow, dishes, type MenuRecord, menus, settingsOf } from './canteen';
import { type BoundIngredient, ingredients, units } from './ingredients';
import { ordersOf } from './orders';

/** The kitchen keeps its dishes and ingredients, and publishes the menus that people order from. */
const at = (action: string) => `/api/Cafeteria/${action}`;
/**
 * Called first in the handlers that change something, so that nothing is looked up or written for
 * others.
 */
const cooks = (me: Person) => allow(may(me, 'FSMenuConfigurationHome'), '只有食堂管理人员可以这样做');

main.get(at('GetDinnerCatagoryPageListAsync'), 'catagoryType', ({ company, args }) => ({
  rows: categories(company)
    .all.filter(({ catagoryType }) => catagoryType === Number(args.catagoryType))
    .map(({ id, name }) => ({ id, name })),
}));

interface Kept {
  name: string;
  catagoryId: string;
  isWaste?: boolean;
}
/** A page of a category, without what was deleted. */
const pageIn = <Row extends Kept>(all: Row[], args: Record<string, unknown>) =>
  pageOf(
    all.filter(
      ({ name, catagoryId, isWaste }) =>
        !isWaste && catagoryId === args.categoryId && name.includes(String(args.Filter ?? '')),
    ),
    args,
  );

main.get(at('GetFoodPageListAsync'), 'Page Rows categoryId isWaste', ({ company, args }) => {
  const { rows, total } = pageIn(dishes(company).all, args);
  // The recipe is left out of the list; GetFoodMeterials gives it for one dish.
  return { rows: rows.map(({ meterials, ...dish }) => dish), total };
});
main.get(at('GetMeterialPageListAsync'), 'Page Rows categoryId isWaste', ({ company, args }) => {
  const { rows, total } = pageIn(ingredients(company).all, args);
  const unitName = (unit: string) => units.find(({ value }) => value === unit)?.text;
  return { rows: rows.map((row) => ({ ...row, unitName: unitName(row.unit) })), total };
});
main.get(at('GetFoodMeterials'), 'foodId', ({ company, args }) =>
  dishes(company)
    .get(args.foodId)
    .meterials.map(({ meterialId, count }) => ({
      meterialId,
      count,
      name: ingredients(company).get(meterialId).name,
    })),
);
// A code other than this one gets an empty list.
main.get(at('GetAttrValueCombo'), 'code', ({ args }) => (args.code === '00065' ? units : []));

/** What both records are made of. A text that isn't sent is cleared, a picture that isn't sent stays. */
function common(
  company: Company,
  type: 1 | 2,
  { args, files }: { args: Record<string, string>; files: { path: string }[] },
) {
  // A name of spaces alone is trimmed to nothing and refused like a missing one.
  const name = args.name?.trim() || refuse('请填写名称');
  // Keeps a dish out of the categories of ingredients, and the other way round; both kinds live in
  // one collection.
  if (categories(company).get(args.catagoryId!).catagoryType !== type) refuse('分类不对');
  // Only the first file counts. Without one the result has no imgUrl at all, so an update doesn't
  // touch the old picture and a new record keeps the empty one it starts with.
  const [picture] = files;
  return {
    name,
    catagoryId: args.catagoryId!,
    sn: args.sn ?? '',
    memo: args.memo ?? '',
    ...(picture && { imgUrl: picture.path }),
  };
}

main.post(at('FoodCreateOrUpdate'), 'name price catagoryId', ({ company, me, args, files }) => {
  cooks(me);
  const price = Number(args.price);
  // Number turns a blank text into 0, which would make the dish free, so blanks are refused
  // separately. The negated comparison also catches NaN; a price of 0 that was really sent is
  // fine.
  if (!String(args.price).trim() || !(price >= 0)) refuse('价格不对');
  // Without foodMeterial the dish gets an empty recipe, also when it had one before. An ingredient
  // without a weight is kept, and counts as 0 grams in MealMeterialExpend.
  const meterials = ((args.foodMeterial ?? []) as { meterialId: string; count?: string }[]).map(
    ({ meterialId, count }): BoundIngredient => ({
      meterialId: ingredients(company).get(meterialId).id,
      count: count ? Number(count) : undefined,
    }),
  );
  // The common fields are checked here, before anything is written, so a refusal leaves the stored
  // dish as it was.
  const dish = { ...common(company, 1, { args, files }), price, meterials };
  if (args.id) dishes(company).change(args.id, dish);
  else dishes(company).add({ imgUrl: '', ...dish });
});
main.post(at('MeterialCreateOrUpdate'), 'name unit catagoryId', ({ company, me, args, files }) => {
  cooks(me);
  if (!units.some(({ value }) => value === args.unit)) refuse('单位不对');
  const ingredient = { ...common(company, 2, { args, files }), unit: args.unit, specs: args.specs ?? '' };
  if (args.id) ingredients(company).change(args.id, ingredient);
  else ingredients(company).add({ imgUrl: '', ...ingredient });
});

// What was deleted can't be chosen any more; orders and menus that have it keep it.
main.post(at('FoodDelete'), 'args', ({ company, me, args }) => {
  cooks(me);
  for (const id of args.args) dishes(company).change(id, { isWaste: true });
});
main.post(at('MeterialDelete'), 'args', ({ company, me, args }) => {
  cooks(me);
  for (const id of args.args) ingredients(company).change(id, { isWaste: true });
});

/**
 * A day has at most one menu for a meal, because publishing looks here before it adds one.
 */
const menuOf = (company: Company, date: string, setting: string) =>
  menus(company).all.find(({ day, settingId }) => day === date && settingId === setting);
/**
 * Decides between replacing a menu and only adding to it.
 */
const isInUse = (company: Company, menu: MenuRecord) => ordersOf(company, menu.id).length > 0;

/** A day as the kitchen plans it, the meals without a menu included. */
function planned(company: Company, day: string): PlannedDay {
  // Starts from the meals that the day may have and then looks for their menus. A meal without a
  // menu has a null mealId, no dishes, and can be edited.
  return {
    date: day,
    dateStr: DateUtils.dayWords(day),
    dayOfWeekStr: DateUtils.weekday(day),
    mealFoodsInfo: settingsOf(company, day).map(({ id, name, fetchBeginTime, fetchEndTime }) => {
      const menu = menuOf(company, day, id);
      return {
        mealId: menu?.id ?? null,
        mealName: name,
        settingId: id,
        isPublished: !!menu,
        isStopOrder: !!closed(company, { day, settingId: id }),
        enableEdit: !menu || !isInUse(company, menu),
        bookStartTime: `${day} ${fetchBeginTime}:00`,
        bookExpireTime: `${day} ${fetchEndTime}:00`,
        mealFoods: (menu?.foods ?? []).map(({ foodId, limit }) => {
          // This name is the dish's and hides the meal's name from outside. Deleted dishes are
          // found too, as they are only marked.
          const { name, imgUrl } = dishes(company).get(foodId);
          return { foodId, limit, name, imgUrl };
        }),
      };
    }),
  };
}
main.get(at('GetDinnerMenuAfter7DaysMealForPublish'), 'days', ({ company, me, args }) => {
  cooks(me);
  // Counts from today, so 7 gives today and the six days after it. More than 31 days are cut to
  // 31, and something that isn't a number gives an empty list.
  return {
    dayMealInfo: Array.from({ length: Math.min(31, Number(args.days)) }, (_, place) =>
      planned(company, dayFromNow(place)),
    ),
  };
});
// One day in the same shape as the longer plan, open to people who don't manage the kitchen.
main.get(at('AppGetDinnerMenuDaysMenu'), 'day', ({ company, args }) => ({
  dayMealInfo: [planned(company, dayjs(args.day).format('YYYY-MM-DD'))],
}));

interface OfferedDish {
  foodId: string;
  limit: number;
}
/** A dish as it goes onto a menu. */
function offered(company: Company, { foodId, limit }: OfferedDish) {
  // The lookup also finds deleted dishes, so they have to be turned away here before they get onto
  // another menu.
  const { id, name, isWaste } = dishes(company).get(foodId);
  if (isWaste) refuse(`「${name}」已经从菜品库删除`);
  // A limit of 0 is valid and means any number of portions. It has to be a number; the text "5" is
  // refused.
  if (!Number.isInteger(limit) || limit < 0) refuse(`「${name}」的限量不对`);
  return { foodId: id, limit };
}
/**
 * Needs just the day and the meal, so it also works for a menu that isn't published yet. The
 * reason from closed becomes the start of the message.
 */
const stillOpen = (company: Company, menu: Pick<MenuRecord, 'day' | 'settingId'>) => {
  const no = closed(company, menu);
  if (no) refuse(`${no}，菜单不能再改`);
};

main.post(at('PublishDinnerMenuMenu'), 'args', ({ company, me, args }) => {
  cooks(me);
  for (const { date, settingId, menuFoodInputs } of args.args) {
    const day = dayjs(date).format('YYYY-MM-DD');
    // Depends on the weekday: meal 4 is served on Wednesdays, so a menu for it on a Thursday is
    // refused.
    if (!settingsOf(company, day).some(({ id }) => id === settingId)) refuse('这一天没有这个餐次');
    stillOpen(company, { day, settingId });
    if (!menuFoodInputs?.length) refuse('请先选择菜品');
    // All dishes are checked before the menu is touched, so one bad dish leaves the published menu
    // as it is.
    const foods = menuFoodInputs.map((food: OfferedDish) => offered(company, food));
    const menu = menuOf(company, day, settingId);
    // Replacing the dishes could take away what somebody has already ordered.
    if (menu && isInUse(company, menu)) refuse('已经有人订了这份菜单，现在只能临时加菜');
    // The menu keeps its id, by which its orders are found.
    if (menu) menu.foods = foods;
    else menus(company).all.push({ id: `${day}-${settingId}`, day, settingId, foods });
  }
  // New menus were put at the end. The ids begin with the date, so sorting them as text brings the
  // days back into order, and the meals within a day.
  menus(company).all.sort((one, other) => one.id.localeCompare(other.id));
});
// Works on a menu that has orders, since it only adds and takes nothing away from them.
main.post(at('MealPlusFood'), 'mealId foodId limit', ({ company, me, args }) => {
  cooks(me);
  const menu = menus(company).get(args.mealId);
  stillOpen(company, menu);
  const food = offered(company, args as OfferedDish);
  // A dish may stand on a menu once, with one limit.
  if (menu.foods.some(({ foodId }) => foodId === food.foodId)) refuse('这道菜已经在菜单上了');
  menu.foods.push(food);
});

/** What a menu's orders take of the ingredients, in grams, category by category. */
main.get(at('MealMeterialExpend'), 'mealId', ({ company, me, args }) => {
  allow(may(me, 'FSProcurementPlanList'));
  const menu = menus(company).get(args.mealId);
  // Grams by the id of the ingredient, summed over the orders.
  const needed = new Map<string, number>();
  for (const { userGuid, foods } of ordersOf(company, menu.id)) {
    const eater = company.person(userGuid);
    // With a department given, only the orders of people in the departments that departmentsBelow
    // lists for it count.
    if (args.DepartmentId && !company.departmentsBelow(args.DepartmentId).includes(eater?.departmentId ?? '')) continue;
    // Uses the recipe as it is now, not as it was when the order was made. Three portions of 番茄牛腩
    // with 120 g of 番茄 and two of 番茄炒蛋 with 150 g need 660 g of it.
    for (const food of foods)
      for (const { meterialId, count = 0 } of dishes(company).get(food.foodId).meterials)
        needed.set(meterialId, (needed.get(meterialId) ?? 0) + count * food.count);
  }
  // Goes through the categories of dishes as well; no ingredient belongs to them, so they end up
  // empty and are dropped with the others that have nothing to show.
  return categories(company)
    .all.map(({ id, name }) => ({
      catagoryName: name,
      meterialInfo: [...needed]
        .map(([meterialId, count]) => ({ ...ingredients(company).get(meterialId), count }))
        .filter(({ catagoryId, count }) => catagoryId === id && count)
        .map(({ name, imgUrl, count }) => ({ meterialName: name, meterialImg: imgUrl, count })),
    }))
    .filter(({ meterialInfo }) => meterialInfo.length);
});
