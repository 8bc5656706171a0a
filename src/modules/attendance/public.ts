/** What other areas may use of the attendance feature. */
export { ClockCard } from './clock/ClockCard';
export { Nearness } from './clock/Nearness';
export { type Direction, type PunchResult, punchNotes, usePunch } from './clock/usePunch';
export { WorkSignButton } from './clock/WorkSignButton';
export { TeamCounts } from './team/TeamCounts';
export { loadFigures, loadTeam } from './team/teamDay';
