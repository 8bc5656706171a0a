import type { Company, Person } from '../base/company';
import { allow } from '../base/sandbox';

/**
 * Files, contacts, notes and teams only name the record that they belong to. Each kind of record says here who may read
 * it and who may change it; one that says nothing of an id doesn't know it.
 */
interface Rights {
  read?: boolean;
  change?: boolean;
}
type Judge = (company: Company, me: Person, id: string) => Rights | undefined;
const judges: Judge[] = [];
export const guard = (judge: Judge) => void judges.push(judge);

const has = (right: keyof Rights) => (company: Company, me: Person, id: unknown) =>
  judges.some((judge) => judge(company, me, String(id))?.[right]);
export const mayReadRecord = has('read');

export const allowReading = (company: Company, me: Person, id: unknown) =>
  allow(mayReadRecord(company, me, id), '没有权限查看这条记录');
export const allowChanging = (company: Company, me: Person, id: unknown) =>
  allow(has('change')(company, me, id), '只能修改自己和下属的记录');
