/*
 * Checks that work which waits for the network stops once its screen has been left, and goes
 * through while somebody stays. Every entry of `works` runs both ways: its screen is opened and
 * prepared at normal speed, then the line is held, the key pressed, and the screen left or not.
 * Only after that may the answers come, and the test looks at what was sent and which screen is in
 * front.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { describe, expect, it, vi } from 'vitest';
import { costSystem } from '@/modules/cost/session';
import { company, openScreen } from '@/test/sandbox';
import { useToasts } from '@/utils/toast';
import { applications } from '../../server/sandbox/attendance/applications';
import { issuePass } from '../../server/sandbox/base/passes';
import { PASSWORD } from '../../server/sandbox/base/people';
import { NavigationService } from './NavigationService';

/**
 * Covered screens stay in the document and the front one is drawn after them, so the last match is
 * the one to press.
 */
const latest = async (role: string, name: string | RegExp) => (await screen.findAllByRole(role, { name })).at(-1)!;
const press = async (name: string | RegExp, role = 'button') => userEvent.click(await latest(role, name));

/** A line so slow that nothing is answered before `go`. */
function slowLine() {
  // Kept before the stub takes its place, or the stub would call itself.
  const real = fetch;
  const sent: string[] = [];
  let go = () => {};
  const open = new Promise<void>((resolve) => {
    go = resolve;
  });
  // The address is noted before the wait, so `sent` also shows requests that are still held. After
  // `go` the promise stays resolved, and later requests pass without a stop.
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    sent.push(url);
    await open;
    return real(url, init);
  });
  return { sent, go };
}

type Who = 'employee' | 'leader' | 'administrator';
interface Work {
  /**
   * A function, since some entries look up a record of the sandbox, which has to happen when the
   * test runs and not when the table is built.
   */
  open: () => readonly [route: string, params?: object, who?: Who];
  /** Up to the press. */
  ready?: () => Promise<unknown>;
  /**
   * Runs with the line already held. It must send some other request before the one that `isDone`
   * looks for, or the check right after the press fails.
   */
  press: () => Promise<unknown>;
  /** Whether it has happened, by what was sent. */
  isDone: (sent: string[]) => boolean;
  /** What whoever has left hears of it. */
  unsent: string | undefined;
}
const sends = (operation: string) => (sent: string[]) => sent.some((url) => url.includes(`/${operation}`));

const waiting = () =>
  applications(company()).all.find(
    ({ type, status, steps }) =>
      type === 'Proposal' && status === 'Waiting' && steps[0]?.operatorGuid === company().guidOf('20107'),
  )!;

const works: Record<string, Work> = {
  'a record’s key': {
    open: () => ['AuditDetail', { item: { id: waiting().id, type: 'Proposal' } }, 'leader'],
    press: () => press('同意'),
    isDone: sends('AuditProposal'),
    unsent: '刚才的“同意”还没有提交',
  },
  'ticked rows': {
    open: () => ['Message'],
    ready: async () => {
      await press('批量');
      await press('全选', 'checkbox');
      // This only brings up the question whether to delete; the key that confirms it is the press
      // under test.
      await press(/^删除 \d+ 条/);
    },
    press: () => press('删除消息'),
    isDone: sends('DeleteMyMessages'),
    unsent: expect.stringMatching(/^刚才的“删除 \d+ 条”还没有提交$/),
  },
  'a row’s key': {
    open: () => ['FKVisitorAuditList', undefined, 'leader'],
    press: () => press('一键通过'),
    isDone: sends('AuditInvitationRecord'),
    unsent: '刚才的操作还没有提交',
  },
  'a key of a row’s menu': {
    open: () => ['ScheduleListPage', undefined, 'administrator'],
    ready: async () => {
      // The row's own key is looked for even where it is hidden from the accessibility tree, hence
      // `hidden`, and is clicked by a bare event.
      fireEvent.click((await screen.findAllByRole('button', { name: '删除', hidden: true }))[0]!);
    },
    press: () => press('删除'),
    isDone: sends('DeleteBossCalendar'),
    unsent: '刚才的操作还没有提交',
  },
  'a key that first finds whom it concerns': {
    open: () => ['FinanceDesignDetailPage', undefined, 'administrator'],
    press: () => press('一键催收'),
    isDone: sends('OneClickFinanceReminder'),
    unsent: '刚才的操作还没有提交',
  },
  'a key that first asks how things stand, to find out later whether it has worked': {
    open: () => ['CEODashboard', undefined, 'administrator'],
    press: () => press('一键催办'),
    isDone: sends('OneClickReminder'),
    unsent: '刚才的操作还没有提交',
  },
  'a form': {
    open: () => ['RWReportingWorkAuditListDetail', { item: { workId: '1' } }, 'leader'],
    press: () => press('确认审核'),
    isDone: sends('AuditWorkData'),
    unsent: '刚才的内容还没有提交',
  },
  'a scanner': {
    open: () => ['FSMobileScanRechargeOrPay', { type: 2, price: '8' }, 'administrator'],
    ready: async () => {
      await press('手动输入');
      const { code } = issuePass(company(), company().person(company().guidOf('20418'))!);
      await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), code);
    },
    press: () => press('查找'),
    isDone: sends('ShoppingPay'),
    unsent: '刚才的操作还没有提交',
  },
  'a sign-in besides': {
    open: () => ['CostConnection'],
    ready: async () => {
      await userEvent.type(await screen.findByLabelText('密码'), PASSWORD);
    },
    press: () => press('登录'),
    // Judged by the token that is held afterwards, not by what was sent: the sign-in request
    // itself goes out at once.
    isDone: () => !!costSystem.identity.token.get(),
    unsent: undefined,
  },
};

describe.each(Object.entries(works))('%s', (_, { open, ready, press, isDone, unsent }) => {
  it.each([
    ['sends nothing and opens nothing once its screen was left', true],
    ['sends what it is to send as long as somebody waits', false],
  ])('%s', async (_, leaves) => {
    const [route, ...about] = open();
    await openScreen(route, ...about);
    await ready?.();
    // Only now, so that opening and preparing the screen aren't held up.
    const line = slowLine();
    await press();
    await waitFor(() => expect(line.sent).not.toEqual([]));
    // Something is under way, but the deciding step hasn't been taken: the screen is left in the
    // middle of the work.
    expect(isDone(line.sent)).toBe(false);
    if (leaves) {
      fireEvent.click(await latest('button', '返回'));
      await waitFor(() => expect(NavigationService.currentRoute()).not.toBe(route));
      // At once, not when the slow answer comes.
      expect(useToasts.getState().find(({ kind }) => kind === 'info')?.content).toEqual(unsent);
    }
    // Noted before the answers come, to see afterwards that none of them has opened another
    // screen.
    const stands = NavigationService.currentRoute();
    await act(async () => line.go());
    if (!leaves) return waitFor(() => expect(isDone(line.sent)).toBe(true));
    // That something doesn't happen can't be waited for: `waitFor` would be content at the first
    // look. So late work gets 300 ms to show itself.
    await act(() => new Promise((resolve) => setTimeout(resolve, 300)));
    expect(isDone(line.sent)).toBe(false);
    expect(NavigationService.currentRoute()).toBe(stands);
  });
});
