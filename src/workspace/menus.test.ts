/*
 * Checks which menu entries a set of permissions reveals, from the single rule in `filterMenu` up
 * to the families, the search and the attendance folders. Some tests use entries made here, others
 * the real tables, so changes to a feature's names, labels or order can show up in them. The
 * registered screens are state shared by all tests, which is why they are reset around each one.
 */
import { Star } from 'lucide-react';
import { afterEach, beforeEach, describe, expect, it } from 'vitest';
import { foldAttendance } from '@/menus/folders';
import { filterMenu, getMenuBadgeCount, menu } from '@/menus/model';
import { routesReady } from '@/navigation/NavigationService';
import { MENU_TYPE, type MenuEntry } from '@/session/menuTypes';
import { menuSections, permittedMenus, RESULTMENU, WORK_SPACE_FUNC_MENU } from './tables';

const granted = (...names: string[]) => names.map((name) => ({ name }));
/**
 * Has no name unless one is given, which the cases about nameless entries rely on.
 */
const entry = (fields: Partial<MenuEntry>): MenuEntry => ({
  icon: Star,
  hue: 'time',
  text: '功能',
  onPress: () => {},
  ...fields,
});

// As before the screens are registered: every entry may have one.
beforeEach(() => routesReady([]));
// One test registers a single screen; left in place, that would hide entries from whatever runs
// next.
afterEach(() => routesReady([]));

describe('who sees an entry', () => {
  // The columns after the title are the entry's fields, the granted names, and whether the
  // workspace and the homes show it. The two differ for a named entry meant for everybody: the
  // workspace shows it without a permission, the homes don't.
  it.each<[string, Partial<MenuEntry>, string[], workspace: boolean, home: boolean]>([
    ['its permission', { name: 'Leave' }, ['Leave'], true, true],
    ['another case of letters', { name: 'Leave' }, ['leave'], false, false],
    ['no permission at all', { name: 'Leave' }, [], false, false],
    ['the permission that stands in for its name', { name: 'Leave', permissionName: 'Apply' }, ['Apply'], true, true],
    ['its name where another permission counts', { name: 'Leave', permissionName: 'Apply' }, ['Leave'], false, false],
    ['nothing, but it is for everybody', { name: 'Leave', defaultDisplay: true }, [], true, false],
    ['nothing, and it has no name', { defaultDisplay: true }, [], true, true],
    ['a name that it lacks', {}, ['Leave'], false, false],
  ])('with %s', (_, fields, names, workspace, home) => {
    expect(filterMenu(granted(...names), entry(fields))).toBe(workspace);
    expect(filterMenu(granted(...names), entry(fields), true)).toBe(home);
  });

  it('offers no screen that this build lacks', () => {
    // The third entry has `route: null`, so it needs no registered screen.
    const [here, missing, outside] = menu('time', [
      { name: 'Here', text: '', icon: Star },
      { name: 'Missing', text: '', icon: Star },
      { name: 'Mail', text: '', icon: Star, route: null },
    ]);
    routesReady(['Here']);
    // All three are permitted, so only the missing screen can hide the second one.
    const shown = [here, missing, outside].map((each) => filterMenu(granted('Here', 'Missing', 'Mail'), each!));
    expect(shown).toEqual([true, false, true]);
  });
});

it('gives every entry a name of its own, so that a pinned one comes back as itself', () => {
  const entries = WORK_SPACE_FUNC_MENU.flatMap(({ items }) => items);
  // `RESULTMENU` is keyed by name, so two entries sharing a name, or two without one, would
  // collapse into one key and make it shorter than the list.
  expect(Object.keys(RESULTMENU)).toHaveLength(entries.length);
  // Families without a visible entry are dropped, so the project family comes first here. One
  // granted name is enough for all three labels.
  const projects = menuSections(granted('PMSpecialMissionList'))[0]?.items.map(({ text }) => text);
  expect(projects).toEqual(['待审特殊任务', '授权登录', '项目管理V3']);
});

it('keeps reimbursements, work orders and liaison sheets away from the homes', () => {
  const permissions = granted('ErpMyReimbursementList', 'AsmMyRepairList', 'DevContactList', 'SMProductOrdersList');
  // Each of the four names opens an entry in a different family, yet the homes get the trade
  // family alone.
  expect([...permittedMenus(permissions).keys()]).toEqual([MENU_TYPE.Sm]);
  expect(menuSections(permissions)).toHaveLength(4);
});

// The query is trimmed first, so blanks alone act like an empty query and match every label, while
// blanks around a character don't spoil the match.
it.each([
  ['', ['请假', '请柬盒']],
  ['请', ['请假', '请柬盒']],
  [' 假 ', ['请假']],
  ['   ', ['请假', '请柬盒']],
  ['加班', []],
])('the search for "%s" finds %j', (query, labels) => {
  const sections = menuSections(granted('AttendanceProposal', 'InvitationCardBoxList'), query);
  // Without a match no family is left, so the flattened list is empty.
  expect(sections.flatMap(({ items }) => items.map(({ text }) => text))).toEqual(labels);
});

describe('the folders of the attendance family', () => {
  // Writes a folder as an array that begins with its own name, and a plain entry as its bare name,
  // so the expected order can be read directly.
  const fold = (...names: string[]) =>
    foldAttendance(names.map((name) => entry({ name }))).map((tile) =>
      'items' in tile ? [tile.name, ...tile.items.map(({ name }) => name)] : tile.name,
    );

  // In the first case the trip moves up to join the outing, and the transfer joins the audit,
  // while the entries between them keep their order. One application and one approval make no
  // folder. In the last case the folder replaces the page called `ApplicationCenter` and doesn't
  // list it as a member.
  it.each([
    [
      'gather applications and approvals where the first of each stood',
      ['Clock', 'AttendanceOut', 'Pass', 'KaoQinAudit', 'AttendanceTrip', 'ApprovalTransferPending'],
      [
        'Clock',
        ['ApplicationCenter', 'AttendanceOut', 'AttendanceTrip'],
        'Pass',
        ['ApprovalCenter', 'KaoQinAudit', 'ApprovalTransferPending'],
      ],
    ],
    ['leave a single one alone', ['AttendanceOut', 'KaoQinAudit'], ['AttendanceOut', 'KaoQinAudit']],
    [
      'take the place of the page of the same name',
      ['ApplicationCenter', 'AttendanceOut', 'AttendanceTrip'],
      [['ApplicationCenter', 'AttendanceOut', 'AttendanceTrip']],
    ],
  ])('%s', (_, names, folded) => expect(fold(...names)).toEqual(folded));

  it('count what waits behind their members, except where an entry hides it', () => {
    const items = [
      entry({ name: 'KaoQinAudit' }),
      entry({ name: 'GuaranteeList', hideBadge: true }),
      entry({ name: 'Other' }),
    ];
    const folder = { name: 'Folder', text: '', items };
    // The hidden entry's 50 stays out, so the sum is 60 and not 110; `Other` adds nothing.
    expect(getMenuBadgeCount(folder, { myAuditCount: 60, myGuaranteeCount: 50 })).toBe(60);
    // Counters that are absent count as zero.
    expect(getMenuBadgeCount(folder, {})).toBe(0);
  });
});
