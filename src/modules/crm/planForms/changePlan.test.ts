/*
 * Loads the plan list first and locks a plan in the sandbox afterwards, to show that pressing the
 * change button goes by the lock as it stands then. A lock in somebody else's name brings a
 * message and no form, while one in the owner's name lets the form open.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import { asParticipant } from '../../../../server/sandbox/crm/plans/parts';
import { plans } from '../../../../server/sandbox/crm/plans/plans';
import { PASSWORD } from '../../../../server/sandbox/people';

it('says that somebody else has locked a plan before its owner fills in a change', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const me = company().person(company().guidOf('10001'))!;
  const plan = plans(company()).all.find(({ content }) => content === '天衡电子 回访')!;
  Object.assign(plan, { chargeOperId: me.userGuid, operList: [asParticipant(me, 2)], isLock: false });
  await openScreen('CrmDayVisitPlanList', undefined, 'administrator');
  const change = await screen.findByRole('button', { name: '计划变更' });

  // The list was loaded before.
  Object.assign(plan, { isLock: true, lockOperName: '许曼' });
  await userEvent.click(change);
  await screen.findByText('计划已被许曼锁定，不能变更');
  expect(screen.queryByRole('textbox', { name: /计划内容/ })).toBeNull();

  // `isLock` stays true and only the name changes, so it is whose lock it is that decides.
  plan.lockOperName = me.realName;
  await userEvent.click(change);
  await screen.findByRole('textbox', { name: /计划内容/ });
});
