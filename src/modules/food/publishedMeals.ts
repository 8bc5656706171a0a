import type { Plan, PlannedMeal } from './api';

/** The meals of a plan's first day that have a menu. */
export const publishedMeals = (plan: Plan | null) =>
  (plan?.dayMealInfo?.[0]?.mealFoodsInfo ?? []).filter(
    (meal): meal is PlannedMeal & { mealId: string } => meal.isPublished && !!meal.mealId,
  );
