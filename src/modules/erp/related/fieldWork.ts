import dayjs from 'dayjs';
import { erpIdentity } from '@/api/erpIdentity';
import { expenseSystem } from '@/api/erpSystems';
import { whenSignedIn } from '@/api/sideSystem';
import { DateUtils } from '@/utils/DateUtils';
import type { Relation } from '../records';
import { type FieldWork, RelatedApi } from './api';

/** One's own field work of this month, until today. */
export async function fieldWorkOfMonth(): Promise<FieldWork[]> {
  await whenSignedIn(expenseSystem);
  const query = { tenantId: erpIdentity.tenantId.get(), userId: erpIdentity.userId.get() };
  const days = { startTime: DateUtils.format(dayjs().startOf('month')), endTime: DateUtils.format(dayjs()) };
  return (await RelatedApi.ExternalGetAllOutInfoList({ ...query, ...days })) ?? [];
}

/** Field work as a cost keeps it. */
export const fieldWorkRelation = (record: FieldWork): Relation & FieldWork => ({
  ...record,
  relationId: record.vkBillId,
  relationName: record.code,
  type: record.billType === '外勤' ? 5 : 4,
  name: record.place,
});
