import { me } from '@/api/me';
import { many } from '@/utils/many';
import { ApprovalApi } from '../api';
import type { Person } from '../settings/rules';

/** Those whom the approvals know: each once, and only with a name. */
export async function loadContacts(): Promise<Person[]> {
  const { persons } = (await ApprovalApi.GetApprovalSettingsOptions()) ?? {};
  const named = many(persons).filter(({ id, name }) => id && name);
  return named.filter((one, place) => named.findIndex(({ id }) => String(id) === String(one.id)) === place);
}
/** The same with the signed-in person, who comes first where the approvals don't name them. */
export async function loadPeople(nameless = '我'): Promise<Person[]> {
  const [contacts, { personId: id, personName, departmentName }] = await Promise.all([loadContacts(), me()]);
  if (contacts.some((one) => String(one.id) === id)) return contacts;
  return [{ id, name: personName || nameless, departmentName }, ...contacts];
}
export const departmentOf = ({ departmentName }: Person) => departmentName || '部门信息未维护';
