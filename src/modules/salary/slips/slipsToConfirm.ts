import { quiet } from '@/api/Request';
import { SalaryApiService } from '../api';
import { salarySystem } from '../session';
import { isConfirmed } from './slip';

/** How many of the last pay slips wait for the person's signature; none as long as they aren't signed in there. */
export async function slipsToConfirm() {
  if (!salarySystem.identity.token.get()) return 0;
  const { rows } = await SalaryApiService.getMySalaryMonthDetails({}, 1, 10, { ...quiet, opensSignIn: false });
  return rows.filter((slip) => !isConfirmed(slip)).length;
}
