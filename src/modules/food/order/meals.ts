import type { Meal } from '../api';

/** Some meals are for certain canteens or people only: their names say so behind a "-". */

/** The meals that a canteen serves. An ordered one stays in sight where `keepOrdered` says so. */
export const mealsOfCanteen = (meals: Meal[], canteen = '', keepOrdered = true) =>
  meals.filter(
    ({ mealName = '', hasOrder }) =>
      !mealName.includes('-') || mealName.includes(canteen) || (keepOrdered && hasOrder === true),
  );

/** The meals for the group of a person, which their number begins with; without a number it is "#". Some write it as a figure. */
export const mealsOfGroup = (meals: Meal[], userNo?: string | number | null) =>
  meals.flatMap((meal) => {
    const [mealName = '', group] = (meal.mealName ?? '').split('-');
    if (group === undefined) return meal;
    return group.includes(`${userNo ?? ''}`[0] ?? '#') ? { ...meal, mealName } : [];
  });
