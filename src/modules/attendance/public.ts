/** What other areas may use of the attendance feature. */
export { signPlaces, signWords } from './applications/application';
export { Signs } from './applications/companions';
export { WorkReturnAuditItem } from './applications/StampCard';
export type { AttendanceDayData } from './clock/api';
export { ClockCard } from './clock/ClockCard';
export { hourMinute, nextPunch } from './clock/day';
export { Nearness } from './clock/Nearness';
export { Plate } from './clock/Plate';
export { PunchKey } from './clock/PunchKey';
export { mayPunch, meantPunch } from './clock/questions';
export { type Punch, type PunchResult, punchNotes, usePunch } from './clock/usePunch';
export { TeamCounts } from './team/TeamCounts';
export { loadDepartments, loadFigures, loadTenants } from './team/teamDay';
