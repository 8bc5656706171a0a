import type { Role } from './people';

/** What each kind of account may open; a leader has an employee's rights too, an administrator everybody's. */
const rights: Record<Role, string> = {
  employee: `AttendanceDayRecord AttendanceProposal AttendanceOverWork AttendanceOut AttendanceTrip GuaranteeList
    myMessageListPermissions`,
  leader: 'KaoQinAudit',
  administrator: '',
};
const includes: Record<Role, Role[]> = {
  employee: ['employee'],
  leader: ['employee', 'leader'],
  administrator: ['employee', 'leader', 'administrator'],
};

export const permissionsOf = (role: Role) =>
  includes[role].flatMap((each) => rights[each].split(/\s+/).filter(Boolean)).map((name) => ({ name }));
