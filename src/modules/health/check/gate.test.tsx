import { render, screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { Overlays } from '@/components/overlay/overlay';
import { company, openScreen } from '@/test/sandbox';
import { healthChecks } from '../../../../server/sandbox/health';

const press = async (name: string) => userEvent.click(await screen.findByRole('button', { name }));
const open = async (name: string) => {
  await openScreen(name, {}, 'leader');
  render(<Overlays />);
};
const find = async (number: string) => {
  await userEvent.type(await screen.findByRole('searchbox'), number);
  await press('查找');
};

it('the next person gets their warning too, and whoever must not pass can’t be recorded', async () => {
  await open('WorkerStateReport');
  const before = healthChecks(company()).all.length;
  await find('20418');
  await press('保存，扫下一位');
  await find('20421');
  await screen.findByRole('heading', { name: '请多留意吴丽萍' });
  await press('知道了');
  await press('保存，扫下一位');
  expect(healthChecks(company()).all.length).toBe(before + 2);
  await find('20420');
  await screen.findByText(/返岗申请还没有批准/);
  await press('知道了');
  await waitFor(() => expect(screen.queryByText('赵海涛')).toBeNull());
  expect(healthChecks(company()).all.length).toBe(before + 2);
});

it('a code that names nobody opens nothing', async () => {
  await open('HealthMonitoringHome');
  await press('手动输入');
  await userEvent.type(await screen.findByRole('textbox', { name: '请输入编码' }), 'PASS-1');
  await userEvent.click(within(screen.getByRole('dialog')).getByRole('button', { name: '查找' }));
  await screen.findByText('没有找到这个人');
  expect(screen.queryByText('保存并结束')).toBeNull();
});
