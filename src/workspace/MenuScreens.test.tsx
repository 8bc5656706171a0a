/*
 * Drives the workspace and the home-entry sorter as a user would, finding things by their visible
 * text and roles. The first suite replaces the features and badge counts in the session store and
 * watches the rail and the folder popup. The second opens the sorter with a given selection and
 * checks both its answer, through a mocked callback, and what `homeSelectedFuncMenu` has stored.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it, vi } from 'vitest';
import { homeSelectedFuncMenu } from '@/menus/homeMenu';
import { push, routesReady } from '@/navigation/NavigationService';
import { useAuth } from '@/session/AuthContext';
import { listenTo } from '@/test/listenTo';
import { openScreen, setMood, signIn } from '@/test/sandbox';
import { RESULTMENU } from './tables';

/** Opens the workspace of somebody who may use just these features. */
async function workspace(names: string[]) {
  await openScreen('TabScreen', { screen: 'WorkSpace' });
  // Waits for the features that the screen starts with, so that the ones set below come after
  // them.
  await screen.findByRole('region', { name: '考勤' });
  act(() => routesReady([]));
  // The names act as granted permissions, so a wrong one would simply show no entry.
  act(() => useAuth.setState({ userFeatures: names.map((name) => ({ name })) }));
}

describe('the workspace', () => {
  it('leads through many features by a rail, and through few without one', async () => {
    const shop = ['SMProductCatalogueList', 'SMProductOrdersList', 'SMScanCodeConfirmReceipt', 'SMShippingAddressList'];
    const rooms = Object.keys(RESULTMENU).filter((name) => name.startsWith('BX'));
    const reports = Object.keys(RESULTMENU).filter((name) => name.startsWith('RW'));
    // This set has to lie right at the limit of 16 tiles: no rail yet, but one more feature makes
    // 17 and brings it.
    await workspace([...shop, ...rooms, ...reports]);
    expect(screen.queryByRole('button', { name: '商超' })).toBeNull();
    await workspaceGains('FileLoanApply');
    const rail = screen.getByRole('button', { name: '商超' });
    // The archives stand before the dispatch and shop families in `WORK_SPACE_FUNC_MENU`. The
    // added family thus becomes the first section, which is the marked one as long as nothing has
    // been selected.
    expect(screen.getByRole('button', { name: '档案' }).getAttribute('aria-current')).toBe('true');
    await userEvent.click(rail);
    expect(rail.getAttribute('aria-current')).toBe('true');
  });

  it('keeps what one approves in a folder that says how much waits', async () => {
    // Three approvals of the attendance family are enough for them to be folded into one tile.
    await workspace(['KaoQinAudit', 'ApprovalTransferPending', 'ApprovalApplicationNodePending']);
    act(() => useAuth.setState({ badgeObj: { myAuditCount: 3 } }));
    await userEvent.click(screen.getByRole('button', { name: '审批中心，3条待办' }));
    const panel = await screen.findByRole('region', { name: '审批中心' });
    // This three counts the members; the three in the button's label came from `myAuditCount`.
    expect(panel.textContent).toContain('当前可用 3 项');
    await userEvent.click(within(panel).getByRole('button', { name: /考勤审批/ }));
    // The popup goes only after its answer has been given, so its absence has to be waited for.
    await waitFor(() => expect(screen.queryByRole('region', { name: '审批中心' })).toBeNull());
  });
});

/**
 * Adds to the present features, where `workspace` replaces them. As a `const` it is set only when
 * the module body has run, which is before the tests call it.
 */
const workspaceGains = async (name: string) =>
  act(() => useAuth.setState(({ userFeatures }) => ({ userFeatures: [...userFeatures, { name }] })));

describe('choosing the entries of the home', () => {
  const card = (title: string) => screen.getByText(title, { selector: 'h2' }).closest('section')!;
  // The same label can stand among the chosen entries and in a family, so a search is confined to
  // one card.
  const tile = (title: string, name: string) => within(card(title)).getByText(name);

  async function sorter(names: string[]) {
    const callback = vi.fn();
    // The names must be keys of `RESULTMENU`; an unknown one would put undefined into the
    // selection.
    const selectedItems = names.map((name) => RESULTMENU[name]!);
    await openScreen('SortAndFixedPage', { selectedItems, ...listenTo('SortAndFixedPage', callback) });
    routesReady([]);
    return callback;
  }

  it('stores what was removed and added once the editing ends', async () => {
    const callback = await sorter(['SMProductOrdersList', 'AttendanceProposal']);
    // The families appear once the permissions have been loaded, and this one is needed further
    // down.
    await screen.findByText('餐饮');
    await userEvent.click(await screen.findByText('管理'));
    await userEvent.click(tile('我的应用', '我的订单'));
    await userEvent.click(tile('餐饮', '代点记录'));
    // What is removed from the selection is offered again by its own family.
    expect(tile('员工超市', '我的订单')).toBeTruthy();
    await userEvent.click(screen.getByText('完成'));
    // The entry that stayed keeps its place and the added one goes to the end.
    expect(callback.mock.calls[0]![0].map(({ text }: { text: string }) => text)).toEqual(['请假', '代点记录']);
    // The answer holds whole entries, but the store holds their names alone.
    expect(await homeSelectedFuncMenu.load()).toEqual(['AttendanceProposal', 'FSHelpOrderMealListRecords']);
    await waitFor(() => expect(screen.queryByText('全部应用')).toBeNull());
  });

  it('forgets everything when it is cancelled', async () => {
    await signIn();
    // Gives the store a known content, so that the last check can tell an untouched list from an
    // empty one.
    await homeSelectedFuncMenu.save(['SMProductOrdersList']);
    const callback = await sorter(['SMProductOrdersList']);
    await userEvent.click(await screen.findByText('管理'));
    await userEvent.click(tile('我的应用', '我的订单'));
    await userEvent.click(screen.getByText('取消'));
    await waitFor(() => expect(screen.queryByText('全部应用')).toBeNull());
    expect(callback).not.toHaveBeenCalled();
    expect(await homeSelectedFuncMenu.load()).toEqual(['SMProductOrdersList']);
  });

  it('still takes entries away when the others could not be loaded', async () => {
    const callback = vi.fn();
    // Another screen is opened before the mood changes, so that the failure meets the requests of
    // the sorter.
    await openScreen('SearchMenu');
    setMood('error');
    await act(
      async () =>
        void push('SortAndFixedPage', {
          selectedItems: [RESULTMENU.SMProductOrdersList!],
          ...listenTo('SortAndFixedPage', callback),
        }),
    );
    await screen.findByRole('button', { name: '重新加载' });
    await userEvent.click(screen.getByText('管理'));
    await userEvent.click(tile('我的应用', '我的订单'));
    await userEvent.click(screen.getByText('完成'));
    // The selection came with the parameters and needs no permissions, and an empty list is an
    // answer too.
    expect(callback).toHaveBeenCalledWith([]);
  });
});
