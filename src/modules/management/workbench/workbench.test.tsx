/*
 * Checks the workbench from its pure helpers up to whole runs through the screens. The first tests
 * feed `fromConfig`, `toRequest` and `toggled` by hand. The others open a screen in the sandbox,
 * press what a user would press, and then read the outcome from the sandbox's workbenches, the
 * event bus or the phone's store. What they share is the stored personal list, which is removed
 * after each test.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { afterEach, describe, expect, it, vi } from 'vitest';
import { AppEventNames } from '@/events/app';
import { on } from '@/events/bus';
import { openByName } from '@/navigation/NavigationService';
import { listenTo } from '@/test/listenTo';
import { company, openScreen, setMood } from '@/test/sandbox';
import { workbenches } from '../../../../server/sandbox/home/workbench';
import { WORKBENCH_SAVED } from '../events';
import { personalWidgets } from './personalWidgets';
import { fromConfig, toggled, toRequest } from './workbench';

/**
 * The id has to be one that the sandbox already holds, since the detail loads by it and the
 * outcome is read back under the same key.
 */
const workbenchData = { id: '1', name: '员工工作台', code: 'WB001' };
/**
 * Waits for the button to appear, so it can follow directly on a step that opens another screen.
 * It fails if several buttons match, hence the patterns that are tied to the start of a label.
 */
const press = async (name: string | RegExp) => userEvent.click(await screen.findByRole('button', { name }));
const tick = async (name: string | RegExp) => userEvent.click(await screen.findByRole('checkbox', { name }));

// Files share the phone's store.
afterEach(() => personalWidgets.remove());

it('orders the widgets by their place and sends their places anew', () => {
  // The entry's own id differs from its `componentId`, so the expectations also prove that the
  // latter becomes the widget's id.
  const component = (componentId: string, sort: number) => ({ id: `x${componentId}`, componentId, sort, name: '' });
  const workbench = fromConfig({
    workBenchName: '早班',
    operatorList: null,
    componentList: [component('A', 1), component('B', 2), component('C', 0)],
  });
  // Taking away the first widget, C, leaves A and B with their old places 1 and 2. The request
  // must number them 0 and 1, counting from their position in the list.
  const { componentIdList } = toRequest({ ...workbench, widgets: workbench.widgets.slice(1) }, '1');
  expect(workbench.widgets.map(({ id }) => id)).toEqual(['C', 'A', 'B']);
  expect(componentIdList).toEqual([
    { componentId: 'A', sort: 0 },
    { componentId: 'B', sort: 1 },
  ]);
});

it('puts what is chosen again behind the others', () => {
  // Step by step: C makes it A, B, C; the first A takes it out, leaving B, C; the second A puts it
  // back at the end.
  const chosen = [...'CAA'].reduce((all, id) => toggled(all, { id }), [{ id: 'A' }, { id: 'B' }]);
  expect(chosen.map(({ id }) => id)).toEqual(['B', 'C', 'A']);
});

describe('composing a workbench', () => {
  it('changes people and widgets, and leads back to the list, which has heard of it', async () => {
    const saved = vi.fn();
    const stop = on(WORKBENCH_SAVED, saved);
    await openScreen('QGWorkbenchDetail', { workbenchData }, 'administrator');
    await press('编辑');
    await press('移除今日用餐');
    // This row is there only with more than three people; fewer would be drawn one by one.
    await press(/^查看或移除\d+人/);
    await tick(/林晓梅/);
    await press(/^保留/);
    await press('添加组件');
    await tick(/销售数据/);
    // The six are the five widgets left after the removal and the one just ticked.
    await press(/确定 \(6/);
    await press('保存');
    await waitFor(() => expect(saved).toHaveBeenCalledOnce());
    stop();
    const { componentIds, operatorIds } = workbenches(company()).get('1');
    // The new widget, C8, is last and the other five have not been put in the order of their ids.
    expect(componentIds).toEqual(['C3', 'C2', 'C6', 'C5', 'C1', 'C8']);
    expect(operatorIds).not.toContain(company().people[0]?.userGuid);
    // Both screens must be gone: the editor closes after its save, and the detail beneath it
    // follows on the event.
    await waitFor(() => expect(screen.queryByRole('heading', { name: /工作台详情|编辑工作台/ })).toBeNull());
  });

  it('gives a new one to people of a department', async () => {
    await openScreen('QGWorkbenchAdd', { isEdit: false }, 'administrator');
    await userEvent.type(await screen.findByRole('textbox', { name: /工作台名称/ }), '质检');
    // The name is filled in but no widget is chosen, so the form must refuse. That people are
    // missing too brings no message of its own here.
    await press('保存');
    await screen.findByText('请添加组件');
    await press('添加人员');
    await userEvent.click(await screen.findByRole('radio', { name: '选择质量部' }));
    await tick(/何俊/);
    await press('选定 1');
    await press('添加组件');
    await tick(/考勤打卡/);
    await press(/确定 \(1/);
    await press('保存');
    await screen.findByText('保存成功');
    // The sandbox has the newest workbench first.
    expect(workbenches(company()).all[0]).toMatchObject({
      name: '质检',
      operatorIds: [company().people.find(({ realName }) => realName === '何俊')?.userGuid],
      componentIds: ['C3'],
    });
  });

  it.each([
    ['QGWidgetList', /^确定/],
    ['QGWidgetSchemeList', '保存'],
  ] as const)('hands nothing back from %s before the catalogue has come', async (route, confirm) => {
    // Kept before the stub takes its place, so that the stub can pass on all requests but the one
    // for the catalogue.
    const real = fetch;
    let broken = true;
    vi.stubGlobal('fetch', (url: string, init: RequestInit) =>
      broken && url.includes('GetComponentInfoList') ? Promise.reject(new TypeError('network')) : real(url, init),
    );
    const onSelect = vi.fn();
    const chosen = [{ id: 'C1', name: '首页封面' }];
    // Both names are given so that one set of params fits either route: the first reads
    // `selectedComponents`, the second `selectedWidgets`.
    const params = { selectedComponents: chosen, selectedWidgets: chosen, isEditMode: true };
    await openScreen(route, { ...params, ...listenTo(route, onSelect) });
    await screen.findByText('没有加载出来');
    // Without a catalogue one picker draws no confirm button at all and the other a disabled one
    // in its header. The loop covers both, as it may run zero times.
    for (const button of screen.queryAllByRole('button', { name: confirm })) await userEvent.click(button);
    expect(onSelect).not.toHaveBeenCalled();
    broken = false;
    await press('重新加载');
    await screen.findByRole('checkbox', { name: /首页封面/ });
    await press(confirm);
    // The choice brought along has outlived the failed load. Only the given fields are compared,
    // since the first picker answers with the catalogue's full widgets.
    expect(onSelect.mock.lastCall?.[0]).toMatchObject(chosen);
  });
});

it('offers no confirmation over an empty catalogue, which would take every widget away', async () => {
  await openScreen('SearchMenu', undefined, 'administrator');
  setMood('empty');
  // The screen is opened outside of user-event, so `act` is needed for React to work off the
  // resulting updates before the test goes on.
  act(() => void openByName('QGWidgetList', { selectedComponents: [{ id: 'C1', name: '' }], isEditMode: true }));
  await screen.findByText('还没有组件');
  expect(screen.queryByRole('button', { name: /^确定/ })).toBeNull();
});

it('keeps a list of one’s own, from which widgets can be taken, and says that the home is the company’s', async () => {
  const heard = vi.fn();
  const stop = on(AppEventNames.WIDGET_ORDER_CHANGED, heard);
  await openScreen('QGWidgetLibraryList');
  await press('移除待办提醒');
  // Declining must leave the stored list alone, which still has C5 afterwards.
  await press('先不删除');
  const own = async () => (await personalWidgets.load())?.map(({ id }) => id);
  expect(await own()).toContain('C5');
  // A phone with room for it.
  const { save } = personalWidgets;
  // The real `save` was taken out beforehand; calling it through the object here would call the
  // mock again without end. The list is really stored, and only the answer is fixed to true.
  const saving = vi.spyOn(personalWidgets, 'save').mockImplementation((...given) => save(...given).then(() => true));
  await press('移除待办提醒');
  await press('删除组件');
  await screen.findByText('更新成功');
  // One event comes from the first visit, which stores the whole catalogue, and one from the
  // removal. The declined removal sent none.
  expect(heard).toHaveBeenCalledTimes(2);
  expect(await own()).not.toContain('C5');
  // From here `save` gives its own answer again, and the next removal must end in the message that
  // the phone couldn't keep the list.
  saving.mockRestore();
  await waitFor(() => press('移除首页封面'));
  await press('删除组件');
  await screen.findByText(/^没能存到本机/);
  screen.getByText(/由公司安排/);
  stop();
});
