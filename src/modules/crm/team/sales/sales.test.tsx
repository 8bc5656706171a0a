import { screen, waitFor, within } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { openScreen, signIn } from '@/test/sandbox';
import { companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { PASSWORD } from '../../../../../server/sandbox/base/people';
import { TeamApi } from '../api';

it('a year of sales is what the targets say of its months, for each person and for one who is chosen', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const months = Array.from({ length: 12 }, (_, ago) =>
    dayjs(`${companyToday().slice(0, 7)}-01`)
      .subtract(11 - ago, 'month')
      .format('YYYY-MM'),
  );
  const results = await Promise.all(months.map((month) => TeamApi.targetResultDetail({ deptId: 'D2', month })));
  const sold = (name: string) =>
    results.map(
      (people) => people.find(({ operName }) => operName === name)?.monthTargets?.[0]?.saleActualAmount ?? Number.NaN,
    );
  const year = (name: string) => sold(name).reduce((sum, amount) => sum + amount, 0);
  const ranked = ['陈志远', '黄嘉怡', '罗文斌', '许曼'].sort((one, other) => year(other) - year(one));

  await openScreen('CrmgYearlyMonthlySalesAmount', {}, 'administrator');
  const [, ...rows] = within(await screen.findByRole('table')).getAllByRole('row');
  expect(
    rows.map(({ children: [who, amount] }) => [who?.textContent, Number(amount?.textContent?.replace('万', ''))]),
  ).toEqual(
    ranked.map((name, place) => [expect.stringMatching(`^${place + 1}${name}`), expect.closeTo(year(name), 0)]),
  );

  await userEvent.click(screen.getByRole('button', { name: /^销售人员/ }));
  await waitFor(() => userEvent.click(screen.getByRole('checkbox', { name: /黄嘉怡/ })));
  await userEvent.click(screen.getByRole('button', { name: '选定 1 项' }));
  await screen.findByRole('button', { name: '销售人员：黄嘉怡' });
  const said = () =>
    within(screen.getByRole('group', { name: '销售额、售前成本' }))
      .getAllByRole('button')
      .map((month) => Number(/销售额 ([\d.]+)/.exec(month.getAttribute('aria-label')!)?.[1]));
  await waitFor(() => expect(said()).toEqual(sold('黄嘉怡').map((amount) => expect.closeTo(amount, 0))));
});
