import { fireEvent, screen, waitFor } from '@testing-library/react';
import { expect, it, vi } from 'vitest';
import { emit, on } from '@/events/bus';
import { PGEventNames } from '@/events/pg';
import { NavigationService, navigationRef } from '@/navigation/NavigationService';
import { openScreen } from '@/test/sandbox';
import { renderScreen } from '@/test/screen';
import { useToasts } from '@/utils/toast';
import { usePeoplePicker } from './usePeoplePicker';

/** Presses what is on top: the screens below stay alive. */
const press = async (role: string, name: string | RegExp) =>
  fireEvent.click((await screen.findAllByRole(role, { name })).at(-1)!);
const names = (people: { realName: string }[]) => people.map(({ realName }) => realName);
const opened = (route: string) => waitFor(() => expect(NavigationService.currentRoute()).toBe(route));

it('answers with the people in the order of choosing, without those dropped from the list of the chosen', async () => {
  const returnData = vi.fn();
  await openScreen('SelectPersonnelRoles', { returnData });
  for (const name of ['周建国', '林晓梅', '沈静']) await press('checkbox', new RegExp(name));
  await press('button', /已选择的人员\s*3/);
  await opened('PersonnelRolesSelectedList');
  await press('checkbox', /林晓梅/);
  await press('button', '返回');
  await opened('SelectPersonnelRoles');
  expect(screen.getByRole('button', { name: /已选择的人员\s*2/ })).toBeTruthy();
  await press('button', '保存');
  expect(names(returnData.mock.calls[0]![0])).toEqual(['周建国', '沈静']);
  await opened('Home2');
});

it('leads from a department to its people, keeps who was chosen before, and closes both steps', async () => {
  const answer = vi.fn();
  const stop = on(PGEventNames.ADD_MUTIL_DISPATCH_MAN_FINISH, answer);
  await openScreen('PGDeptTree', {
    type: PGEventNames.TYPE_MUTIL_DISPATCH_MAN,
    groupPropleList: [{ id: 'x', realName: '罗文斌', isLeader: true }],
  });
  await press('button', '保存');
  expect(useToasts.getState().at(-1)?.content).toBe('请选择部门');
  await press('button', '启衡精密');
  await press('button', '制造部');
  await press('radio', '选择装配三车间');
  await press('checkbox', /马秀兰/);
  expect(screen.queryByRole('checkbox', { name: /沈静/ })).toBeNull();
  await press('button', '保存');
  expect(answer.mock.calls[0]![0]).toMatchObject([{ realName: '罗文斌', isLeader: true }, { realName: '马秀兰' }]);
  await opened('Home2');
  stop();
});

/** Says whom the user chose for a task. */
const chosen = vi.fn();
function Task({ name }: { name: string }) {
  const pickPeople = usePeoplePicker();
  return (
    <button type="button" onClick={() => pickPeople({}, ([person]) => chosen(name, person?.realName))}>
      {name}
    </button>
  );
}

it('hands an answer to the one who asked, once', () => {
  vi.spyOn(navigationRef, 'dispatch').mockReturnValue();
  renderScreen(() => (
    <>
      <Task name="打包" />
      <Task name="质检" />
    </>
  ));
  fireEvent.click(screen.getByText('质检'));
  emit(PGEventNames.ADD_DISPATCH_MAN_FINISH, { id: '1', realName: '周建国' });
  emit(PGEventNames.ADD_DISPATCH_MAN_FINISH, { id: '2', realName: '沈静' });
  expect(chosen.mock.calls).toEqual([['质检', '周建国']]);
  vi.restoreAllMocks();
});
