/*
 * Checks what the pickers show and answer: the order of choosing, those chosen before, dropped
 * people, paging, and rows that look alike. Some tests go through the navigation with
 * `openScreen`, where `opened` waits for a route before the next press; others mount a picker
 * alone with `renderScreen` and a small `load` of their own.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { PGEventNames } from '@/events/pg';
import { tell } from '@/navigation/answers';
import { NavigationService } from '@/navigation/NavigationService';
import { useRoute } from '@/navigation/screens';
import { listenTo } from '@/test/listenTo';
import { company, openScreen } from '@/test/sandbox';
import { renderScreen } from '@/test/screen';
import type { PickedPerson } from '@/utils/people';
import { PickPeople } from './PickPeople';
import { PickScreen } from './PickScreen';

/** Presses what is on top: the screens below stay alive. */
const press = async (role: string, name: string | RegExp) =>
  fireEvent.click((await screen.findAllByRole(role, { name })).at(-1)!);
const names = (people: PickedPerson[]) => people.map(({ realName }) => realName);
const opened = (route: string) => waitFor(() => expect(NavigationService.currentRoute()).toBe(route));

it('answers with the people in the order of choosing, without those dropped from the list of the chosen', async () => {
  const heard = vi.fn<(people: PickedPerson[]) => void>();
  await openScreen('SelectPersonnelRoles', listenTo('SelectPersonnelRoles', heard));
  // The order of these presses matters: the answer below must keep it, less the one dropped in
  // between.
  for (const name of ['周建国', '林晓梅', '沈静']) await press('checkbox', new RegExp(name));
  await press('button', '查看已选');
  await screen.findByRole('button', { name: '保留 3 人' });
  await press('checkbox', /林晓梅/);
  // Going back keeps what was dropped there, as the key does.
  await press('button', '返回');
  await opened('SelectPersonnelRoles');
  await press('button', '查看已选');
  // The number 2 shows that the drop reached the picker through `soFar`, although the first visit
  // ended without the key.
  await press('button', '保留 2 人');
  await opened('SelectPersonnelRoles');
  await press('button', '选定 2');
  await opened('Home');
  expect(names(heard.mock.calls[0]![0])).toEqual(['周建国', '沈静']);
});

it('tells people of one name apart, before they are chosen and after', async () => {
  const { people } = company();
  // The copy differs in its id and in the last four digits of its phone number, which is what the
  // notes of the two rows are told apart by.
  people.push({
    ...people.find(({ realName }) => realName === '王伟')!,
    userGuid: 'other',
    phoneNumber: '13900005678',
  });
  await openScreen('PGDispatchWorkAdd', undefined, 'leader');
  await press('button', '添加工作人员');
  await press('button', '制造部');
  await press('radio', '选择装配三车间');
  await press('checkbox', /王伟 ?操作工 · 尾号 6013/);
  await press('checkbox', /王伟 ?操作工 · 尾号 5678/);
  await press('button', '选定 2');
  await opened('PGDispatchWorkAdd');
  // `getByText` throws when it finds nothing, so these two lines are checks by themselves.
  screen.getByText('尾号 6013');
  screen.getByText('尾号 5678');
});

it('leads from a department to its people, keeps who was chosen before, and closes both steps', async () => {
  const heard = vi.fn<(people: PickedPerson[]) => void>();
  const before = { id: 'x', realName: '罗文斌', isLeader: true };
  await openScreen('PGDeptTree', {
    type: PGEventNames.TYPE_MUTIL_DISPATCH_MAN,
    groupPropleList: [before],
    ...listenTo('PGDeptTree', heard),
  });
  await press('button', '制造部');
  await press('radio', '选择装配三车间');
  await press('checkbox', /马秀兰/);
  // Only the marked department is listed, so the person handed over counts towards the 2 below
  // without being one of its people.
  expect(screen.queryByRole('checkbox', { name: /沈静/ })).toBeNull();
  await press('button', '选定 2');
  await opened('Home');
  // `before` is compared with all its fields, so it has to come back as it was handed over,
  // `isLeader` included.
  expect(heard.mock.calls[0]![0]).toMatchObject([before, { realName: '马秀兰' }]);
});

it('shows those chosen before first and once, unless somebody searches, and takes no more than allowed', async () => {
  const onPick = vi.fn();
  const trips = ['a', 'b', 'c', 'd'];
  // The load gives two rows a page, `a` and `b` first, then `c` and `d`; a search gives a plain
  // list with just the word itself.
  renderScreen(() => (
    <PickScreen<string>
      many
      max={2}
      chosen={['c']}
      search={{}}
      load={async ({ search }, page) => (search ? [search] : { rows: trips.slice(page * 2 - 2, page * 2), total: 4 })}
      rowKey={(trip) => trip}
      text={(trip) => trip}
      blocked={(trip) => trip === 'b' && '已被占用'}
      onPick={onPick}
    />
  ));
  await press('checkbox', 'a');
  // `c` is not on the first page, yet it stands on top because it was chosen before. The reason
  // for blocking `b` takes the place of its note.
  expect(screen.getAllByRole('checkbox').map((row) => row.textContent)).toEqual(['c', 'a', 'b已被占用']);
  expect(screen.getByRole('checkbox', { name: /^b/ }).hasAttribute('disabled')).toBe(true);
  fireEvent.change(screen.getByRole('searchbox'), { target: { value: 'd' } });
  fireEvent.submit(screen.getByRole('search'));
  // While the list is narrowed, the chosen `c` is not put on top.
  await waitFor(() => expect(screen.getAllByRole('checkbox').map((row) => row.textContent)).toEqual(['d']));
  fireEvent.click(screen.getByRole('button', { name: '选定 2' }));
  // Both were out of sight when the key was pressed: the choice doesn't depend on the rows shown.
  expect(onPick).toHaveBeenCalledWith(['c', 'a']);
});

it('brings all people of a department where somebody of another one is chosen', async () => {
  vi.stubGlobal(
    'IntersectionObserver',
    class {
      constructor(see: (entries: { isIntersecting: boolean }[]) => void) {
        // Reports being in sight right after it is made, so further pages are asked for without
        // scrolling.
        setTimeout(see, 0, [{ isIntersecting: true }]);
      }
      observe() {}
      disconnect() {}
    },
  );
  // The chosen `other` is not among these 21, so `PickScreen` has to raise the total to 22. With
  // pages of 20, say, the first would show 21 rows, and a total of 21 would end the list before
  // the last person.
  const people = Array.from({ length: 21 }, (_, place) => `${place + 1}`);
  renderScreen(() => (
    <PickScreen<string>
      chosen="other"
      load={async (_, page, size) => ({ rows: people.slice((page - 1) * size, page * size), total: people.length })}
      rowKey={String}
      text={String}
      onPick={() => {}}
    />
  ));
  expect(await screen.findByRole('radio', { name: '21' })).toBeTruthy();
  vi.unstubAllGlobals();
});

it('whoever was dropped from the list of the chosen is gone too where the phone has loaded the page anew meanwhile', async () => {
  const onPick = vi.fn();
  const [first, second] = ['周建国', '沈静'].map((realName) => ({ id: realName, realName })) as [
    PickedPerson,
    PickedPerson,
  ];
  let key = '';
  renderScreen(() => {
    // The key of the route is known only during a render, and the answer below is addressed with
    // it.
    key = useRoute().key;
    return <PickPeople many chosen={[first, second]} load={async () => []} onPick={onPick} />;
  });
  await screen.findByRole('button', { name: '选定 2' });
  // The list of the chosen was never opened here, so the answer arrives as after a reload: found
  // by its address alone, and passed on through `change`.
  act(() => tell(`${key}/PersonnelRolesSelectedList/`, [second]));
  await press('button', '选定 1');
  expect(onPick).toHaveBeenCalledWith([second]);
});

it('still shows what was chosen before where nothing else is left to choose', async () => {
  // An empty page still goes through `PickScreen`, which puts `a` on top, so the list doesn't
  // count as empty.
  const load = async () => [];
  renderScreen(() => (
    <PickScreen<string> many chosen={['a']} load={load} rowKey={String} text={String} onPick={() => {}} />
  ));
  expect(await screen.findByRole('checkbox', { name: 'a' })).toBeTruthy();
});

it('stays open where nobody waits for its answer', async () => {
  // No listener is passed, so the answer has nowhere to go.
  await openScreen('PGDeptSelectTree');
  fireEvent.click((await screen.findAllByRole('radio'))[0]!);
  await press('button', '选定');
  expect(NavigationService.currentRoute()).toBe('PGDeptSelectTree');
});

it('offers each of several rows without an id, and chooses them one by one', async () => {
  const pick = vi.fn();
  // The first and the third row both get the key `undefined` from `rowKey`, so `uniqueKey` has to
  // tell them apart.
  const rows = [{ sum: 1 }, { id: 'a', sum: 2 }, { sum: 3 }];
  renderScreen(() => (
    <PickScreen<{ id?: string; sum: number }>
      many
      load={async () => ({ rows, total: 3 })}
      rowKey={({ id }) => String(id)}
      text={({ sum }) => `第 ${sum} 笔`}
      onPick={pick}
    />
  ));
  await press('checkbox', '第 1 笔');
  await press('checkbox', '第 3 笔');
  await press('checkbox', '第 1 笔');
  await press('button', '选定 1');
  // The first row was ticked and unticked, which leaves the third. With one shared key the second
  // press would have unticked the first row and the last ticked it again, answering the sum 1.
  expect(pick).toHaveBeenCalledExactlyOnceWith([{ sum: 3 }]);
});
