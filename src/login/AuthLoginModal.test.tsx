/*
 * Tests the dialogs in which an approver decides on requests for sensitive data, against the
 * sandbox server. Before each test a leader signs in and the hosts of the dialogs and toasts are
 * rendered; a helper then files a request and opens its dialog. The tests read the outcome from
 * the sandbox's own list and from the toasts.
 */
import { fireEvent, render, screen, waitFor, within } from '@testing-library/react';
import { beforeEach, expect, it } from 'vitest';
import { userUtil } from '@/api/session';
import { Toasts } from '@/app/Toasts';
import { Overlays } from '@/components/overlay/overlay';
import { company, setMood, signIn } from '@/test/sandbox';
import { sensitiveRequests } from '../../server/sandbox/login/accountSecurity';
import { askSensitiveData } from './AuthLoginModal';

/**
 * Finds the dialog by the quoted name in its heading, so that two open at once can be told apart.
 */
const dialog = (name: string) => within(screen.getByText(new RegExp(`“${name}”`)).closest('[role=dialog]')!);
/**
 * Files the request under the signed-in user as approver before the dialog opens, so that a
 * decision finds it. The object is returned for a test to change afterwards.
 */
const ask = (name: string, userId: string, code: string) => {
  sensitiveRequests(company()).add({ approver: userUtil.getUser()!.userGuid, userId, code });
  const info = { name, userId, code };
  void askSensitiveData(info);
  return info;
};

beforeEach(async () => {
  await signIn('leader');
  render(
    <>
      <Overlays />
      <Toasts />
    </>,
  );
});

// The first request is changed to 'b' after it was shown, yet approving it must still decide 'a'.
// The press on 拒绝 straight after 批准 must change nothing.
it('decides on the request that it shows, whatever arrives after it', async () => {
  const first = ask('林晓梅', 'a', '777');
  await screen.findByText(/林晓梅/);
  first.userId = 'b';
  ask('马秀兰', 'b', '888');
  await screen.findByText(/马秀兰/);
  const shown = dialog('林晓梅');
  expect(shown.getByRole('button', { name: '批准' })).toHaveProperty('disabled', true);
  fireEvent.click(shown.getByRole('button', { name: '777' }));
  fireEvent.click(shown.getByRole('button', { name: '批准' }));
  fireEvent.click(shown.getByRole('button', { name: '拒绝' }));
  await screen.findByText('批准成功');
  const decided = sensitiveRequests(company()).all.map(({ userId, approved }) => [userId, approved]);
  expect(decided).toEqual([
    ['b', undefined],
    ['a', true],
  ]);
  // The second request is still undecided, so refusing it must succeed as well.
  fireEvent.click(dialog('马秀兰').getByRole('button', { name: '拒绝' }));
  await screen.findByText('拒绝成功');
  expect(screen.queryByText('申请不存在或已处理')).toBeNull();
});

// An error that isn't a refusal leaves the dialog open with 999 still picked, so a second press on
// 批准 is enough once the server answers again.
it('lets the approver try again when the answer was lost', async () => {
  ask('陈志远', 'c', '999');
  fireEvent.click(await screen.findByRole('button', { name: '999' }));
  setMood('error');
  fireEvent.click(screen.getByRole('button', { name: '批准' }));
  await waitFor(() => expect(screen.getAllByRole('status').length).toBe(1));
  setMood();
  fireEvent.click(await screen.findByRole('button', { name: '批准', busy: false }));
  await screen.findByText('批准成功');
  await waitFor(() => expect(screen.queryByRole('dialog')).toBeNull());
});
