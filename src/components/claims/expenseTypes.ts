import { AppConfig } from '@/config/AppConfig';

/** What money is spent on, as the back ends know it. */
export interface ExpenseType {
  code: string;
  text: string;
}

export const expenseTypes: ExpenseType[] = AppConfig.EXPENSE_TYPES.split(',').map((entry) => {
  const [code = '', text = ''] = entry.split(':');
  return { code: code.trim(), text: text.trim() };
});
