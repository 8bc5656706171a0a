import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';

/** Who repairs the machines, in the order of being named. Their `id` is the person's. */
export const repairmen = collection('repairman', (company) =>
  ['20107', '20420'].map((number) => ({ id: company.guidOf(number) })),
);

export const isRepairman = (company: Company, { userGuid }: Pick<Person, 'userGuid'>) =>
  !!repairmen(company).find(userGuid);

const rows = ['NewWarranty', 'NewUpkeepList', 'MaintenanceJobList', 'UpKeepJobList', 'BeginToRepair'];

/** What a repairman may open beside what everybody in their place may. */
export const repairmanPermissions = (company: Company, person: Person) =>
  isRepairman(company, person) ? rows.map((name) => ({ name })) : [];
