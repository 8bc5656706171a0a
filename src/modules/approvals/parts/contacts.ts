import { many } from '@/utils/many';
import { ApprovalApi } from '../api';
import type { Person } from '../settings/rules';

/** Those whom the approvals know: each once, and only with a name. */
export async function loadContacts(): Promise<Person[]> {
  const { persons } = (await ApprovalApi.GetApprovalSettingsOptions()) ?? {};
  const named = many(persons).filter(({ id, name }) => id && name);
  return named.filter((one, place) => named.findIndex(({ id }) => String(id) === String(one.id)) === place);
}
export const departmentOf = ({ departmentName }: Person) => departmentName || '部门信息未维护';
