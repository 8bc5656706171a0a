/*
 * Walks through the gate screens as a monitor would, against the sandbox server, and counts its
 * stored health checks to see what was really recorded. The cases cover warnings and barred
 * people, an entry that outlives its screen, a lost answer and a code without a person. The small
 * helpers open a screen, find somebody by number and press buttons.
 */
import { act, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { refusal } from '@/api/ApiException';
import type { OperatorQrInfo } from '@/api/HealthApi';
import { openByName } from '@/navigation/NavigationService';
import { clearUnfinishedWork } from '@/platform/store';
import { company, loseAnswer, openScreen } from '@/test/sandbox';
import { healthChecks } from '../../../../server/sandbox/health';
import { JKApiService } from '../api';

/**
 * Waits for a button that isn't busy, so a press can't land while an earlier one is still running.
 */
const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name, busy: false }));
const open = async (name: string) => {
  await openScreen(name, {}, 'leader');
};
const find = async (number: string) => {
  await userEvent.type(await screen.findByRole('searchbox'), number);
  await press('查找');
};

it('the next person gets their warning too, and whoever must not pass can’t be recorded', async () => {
  await open('WorkerStateReport');
  // Counts are compared with this start value, so the test doesn't depend on how many checks the
  // sandbox already holds.
  const before = healthChecks(company()).all.length;
  await find('20418');
  // Nothing is entered here: an untouched check means healthy and can be saved at once.
  await press('保存，扫下一位');
  await find('20421');
  await screen.findByRole('heading', { name: '请多留意吴丽萍' });
  await press('知道了');
  await press('保存，扫下一位');
  expect(healthChecks(company()).all.length).toBe(before + 2);
  await find('21001');
  await screen.findByText(/返岗申请还没有批准/);
  await press('知道了');
  // Closing the dialog must lead away from the barred person, and the count below must not have
  // grown.
  await waitFor(() => expect(screen.queryByText('徐敏')).toBeNull());
  expect(healthChecks(company()).all.length).toBe(before + 2);
});

// Both rows enter 37.9 for 20418. Opening 20418 again must show it, while 20419 must start with an
// empty field.
it.each([
  ['waits for them', '20418', '37.9'],
  ['is nobody else’s', '20419', ''],
])('what was found about somebody, and refused after the page was left, %s', async (_, number, temperature) => {
  const field = () => screen.findByRole('textbox', { name: /体温/ });
  await open('WorkerStateReport');
  await find('20418');
  await userEvent.type(await field(), '37.9');
  let refuse = (_: Error) => {};
  // The request stays open until refuse is called, so the screen can be left while the save is
  // still under way.
  vi.spyOn(JKApiService, 'AddOperatorDayConditionConfirm').mockReturnValueOnce(new Promise((_, no) => (refuse = no)));
  await press('保存，扫下一位');
  await press('返回');
  await waitFor(() => expect(screen.queryByText('林晓梅')).toBeNull());
  refuse(refusal('今天已经登记过'));
  await act(async () => void openByName('WorkerStateReport'));
  await find(number);
  expect(await field()).toHaveProperty('value', temperature);
  // The refused entry is still persisted and would otherwise reach the tests that follow.
  await clearUnfinishedWork();
});

it('nobody is recorded twice after a lost answer unless the monitor wants it', async () => {
  await open('WorkerStateReport');
  const count = () => healthChecks(company()).all.length;
  const before = count();
  await find('20418');
  await screen.findByText('林晓梅');
  loseAnswer('AddOperatorDayConditionConfirm');
  await press('保存，扫下一位');
  // The record did arrive although its answer was lost, which is why a second save has to ask
  // first.
  await waitFor(() => expect(count()).toBe(before + 1));
  await press('保存，扫下一位');
  await userEvent.click(await screen.findByText('已经登记，扫下一位'));
  await screen.findByRole('searchbox');
  expect(count()).toBe(before + 1);
});

it.each([
  ['refuses', undefined],
  ['answers a record without a person', {}],
])('a code that names nobody opens nothing where the server %s', async (_, answer) => {
  // The empty record has no id, which personOf requires. In the other row nothing is mocked and
  // the sandbox itself answers for the code.
  if (answer) vi.spyOn(JKApiService, 'GetInfoViaQRCode').mockResolvedValueOnce(answer as OperatorQrInfo);
  await open('HealthMonitoringHome');
  await press('手动输入');
  await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), 'PASS-1');
  await userEvent.click(within(screen.getByRole('dialog')).getByRole('button', { name: '查找' }));
  await screen.findByText('没有找到这个人');
  expect(screen.queryByText('保存并结束')).toBeNull();
});
