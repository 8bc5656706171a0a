import { client } from '@/api/client';
import type { MealSetting, ShuntTime, Window } from '../api';

/** When a department fetches a meal: always in the same window, or in one of several by turns. */
export interface PeriodSetting extends Window {
  id: string;
  departmentId: string;
  departmentName: string;
  isAdvanced: boolean;
  /** When the next window takes effect: 0 every day, 1 on a weekday, 2 on a day of the month. */
  rollingEnum?: number;
  rollingDay?: number;
  rollingSetting?: ShuntTime[] | null;
}

type NewPeriod = Partial<Omit<PeriodSetting, 'departmentName'>> & { mealSettingId: string };

const { post, all, loadAll } = client();

export const PeriodApi = {
  GetMealSettings: loadAll<MealSetting>('/api/Cafeteria/GetMealSettings'),
  GetPeriodSetting: all<{ MealSettingId: string }, PeriodSetting>('/api/Cafeteria/GetPeriodSetting'),
  CreateOrUpdatePeriodSetting: post<NewPeriod>('/api/Cafeteria/CreateOrUpdatePeriodSetting'),
  DelPeriodSetting: post<{ args: string[] }>('/api/Cafeteria/DelPeriodSetting'),
  GetMyMealPeriod: loadAll<Window & { name: string }>('/api/Cafeteria/GetMyMealPeriod'),
};
