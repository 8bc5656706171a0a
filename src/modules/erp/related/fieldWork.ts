/*
 * Fetches the signed-in person's field work from the attendance and reshapes it into relations for
 * a cost.
 */
import { erpIdentity } from '@/api/erpIdentity';
import { expenseSystem } from '@/api/erpSystems';
import { whenSignedIn } from '@/api/sideSystem';
import { companyNow, companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import dayjs from '@/utils/dayjs';
import type { Relation } from '../records';
import { type FieldWork, RelatedApi } from './api';

/** One's own field work of this month, until today. */
export async function fieldWorkOfMonth(): Promise<FieldWork[]> {
  // This comes before the ids are read, as `get()` below takes whatever is stored at that moment.
  await whenSignedIn(expenseSystem);
  const query = { tenantId: erpIdentity.tenantId.get(), userId: erpIdentity.userId.get() };
  // On 9 March this spans 1 to 9 March, by the company's clock.
  const days = { startTime: DateUtils.format(dayjs(companyNow()).startOf('month')), endTime: companyToday() };
  return await RelatedApi.ExternalGetAllOutInfoList({ ...query, ...days });
}

/** Field work as a cost keeps it. */
export const fieldWorkRelation = (record: FieldWork): Relation & FieldWork => ({
  ...record,
  relationId: record.vkBillId,
  relationName: record.code,
  type: record.billType === '外勤' ? 5 : 4,
  name: record.place,
});
