import type { MenuEntry } from '@/session/menuTypes';
import type { MenuFolder } from './model';

/** What the application centre offers, by group, as its page and its folder in the workspace show it. */
export const APPLICATION_CENTER_GROUPS = [
  {
    key: 'attendance',
    title: 'attendance.application_center_attendance_group',
    subtitle: 'attendance.application_center_attendance_hint',
    menuNames: ['AttendanceProposal', 'AttendanceOverWork', 'AttendanceOut', 'AttendanceTrip'],
  },
  {
    key: 'administrative',
    title: 'attendance.application_center_administrative_group',
    subtitle: 'attendance.application_center_administrative_hint',
    menuNames: ['AdministrativeVehicleRequest', 'AdministrativeSealRequest', 'AdministrativeOfficeSupplyRequest'],
  },
] as const;

/** One line on each application. */
export const APPLICATION_CENTER_DESCRIPTION_KEYS: Record<string, string> = {
  AttendanceProposal: 'attendance.application_center_leave_hint',
  AttendanceOverWork: 'attendance.application_center_overtime_hint',
  AttendanceOut: 'attendance.application_center_fieldwork_hint',
  AttendanceTrip: 'attendance.application_center_trip_hint',
  AdministrativeVehicleRequest: 'attendance.application_center_vehicle_hint',
  AdministrativeSealRequest: 'attendance.application_center_seal_hint',
  AdministrativeOfficeSupplyRequest: 'attendance.application_center_supply_hint',
};

const APPLICATION_CENTER_MENU_NAMES: readonly string[] = APPLICATION_CENTER_GROUPS.flatMap(
  ({ menuNames }) => menuNames,
);
const APPROVAL_CENTER_MENU_NAMES: readonly string[] = [
  'ApprovalTransferPending',
  'ApprovalApplicationNodePending',
  'KaoQinAudit',
];

type Tiles = (MenuEntry | MenuFolder)[];

/**
 * Gathers the named entries into a folder, which stands where the first of them stood and replaces an entry of its own
 * name. A single one stays as it is: a folder would only cost a press.
 */
function aggregateMenus(tiles: Tiles, name: string, text: string, memberNames: readonly string[]): Tiles {
  const isMember = (tile: Tiles[number]): tile is MenuEntry =>
    !('items' in tile) && memberNames.includes(tile.name ?? '');
  const items = tiles.filter(isMember);
  if (items.length < 2) return tiles;
  const folder: MenuFolder = { name, text, items };
  return tiles
    .filter((tile) => tile === items[0] || !(isMember(tile) || tile.name === name))
    .map((tile) => (tile === items[0] ? folder : tile));
}

/** The attendance family as the workspace shows it: what one applies for and what one approves in a folder each. */
export function foldAttendance(entries: MenuEntry[]): Tiles {
  const folded = aggregateMenus(
    entries,
    'ApplicationCenter',
    'attendance.application_center',
    APPLICATION_CENTER_MENU_NAMES,
  );
  return aggregateMenus(folded, 'ApprovalCenter', 'attendance.approval_center', APPROVAL_CENTER_MENU_NAMES);
}
