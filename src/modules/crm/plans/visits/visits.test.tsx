/*
 * Opens CRM visit screens against the sandbox and checks what a person would see there. The first
 * test builds its own customers, plans and progress and reads the tabs of the customer list; the
 * second replaces the answer of one PlanApi call and looks for a key on the day's list. Both
 * create their dates from today, so they don't age.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { PASSWORD } from '../../../../../server/sandbox/base/people';
import { customers } from '../../../../../server/sandbox/crm/customers';
import { plans, progress } from '../../../../../server/sandbox/crm/plans/plans';
import { PlanApi } from '../api';

it('each customer stands where their visit stands: planned, still to come, or done', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const me = company().guidOf('10001');
  const names = ['甲厂', '乙厂', '丙厂', '丁厂'];
  // Whatever the sandbox brings along would be counted on the tabs too, so these tables are
  // emptied first.
  for (const records of [progress, plans, customers]) records(company()).all.length = 0;
  const [a, b, c, d] = names.map((name) => customers(company()).add({ name, chargeId: me, creationTime: '' }).id);
  // 丁厂 now belongs to a colleague. Its visit of 40 days ago was kept, yet it is expected under no
  // tab.
  customers(company()).change(d!, { chargeId: company().guidOf('30211') });
  // Plans an hour's visit so many days from today, negative for the past; it is mine unless
  // another person is given.
  const visit = (customerId: string, days: number, of = me) =>
    plans(company()).add({
      ...{ kind: 'calendar', content: '拜访', auditStatus: 3, chargeOperName: '', operList: [] },
      ...{ customerId, chargeOperId: of },
      planStartTime: `${dayjs().add(days, 'day').format('YYYY-MM-DD')} 10:00`,
      planEndTime: `${dayjs().add(days, 'day').format('YYYY-MM-DD')} 11:00`,
    }).id;
  visit(a!, 2);
  // A colleague's plan, and one that nobody kept.
  visit(c!, 1, company().guidOf('30211'));
  visit(c!, -3);
  // A visit counts as kept through a progress record, whose id joins the plan's id and the number
  // of the person signed in.
  for (const [customer, days] of [
    [b, -2],
    [d, -40],
  ] as const)
    progress(company()).all.push({ id: `${visit(customer!, days)}-10001`, isVisited: true });

  await openScreen('CrmCustomerPlanList', {}, 'administrator');
  // The tab's name is matched only at its start because a count follows it. The customers are
  // found by their two-character names, which leaves out the other buttons.
  const shown = async (tab: string) => {
    await userEvent.click(await screen.findByRole('tab', { name: new RegExp(`^${tab}`) }));
    const list = await screen.findAllByRole('button', { name: /^.厂$/ });
    return [screen.getByRole('tab', { selected: true }).textContent, list.map(({ textContent }) => textContent)];
  };
  expect(await shown('计划拜访')).toEqual(['计划拜访1', ['甲厂']]);
  // 甲厂 stands here as well as under the planned ones, since its visit is still to come. 丙厂 is here
  // only, as the plan for tomorrow is the colleague's.
  expect(await shown('未拜访')).toEqual(['未拜访2', ['丙厂', '甲厂']]);
  expect(await shown('已拜访')).toEqual(['已拜访1', ['乙厂']]);
});

it('what comes again can be changed on a day to come, also where it names the day on which it began', async () => {
  // Two weeks back, so the start itself is past and only the repetition reaches the day shown.
  const planStartTime = dayjs().subtract(2, 'week').format('YYYY-MM-DD 10:00');
  const plan = { planId: '1', dispatchId: '1', isClocked: false, planStartTime, calPlanRule: { repeatType: 1 } };
  vi.spyOn(PlanApi, 'cALMainPagePlanInfo').mockResolvedValue({ planList: [plan] });
  await openScreen('CrmDayVisitPlanList', undefined, 'administrator');
  // This is the whole assertion: the search rejects if no such key appears.
  await screen.findByRole('button', { name: '计划变更' });
});
