/*
 * Checks through the real screen that a week lying in two months counts the plans of both. It
 * fills the sandbox with one plan on each side of the month's end, opens the calendar and folds it
 * to the week.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../../server/sandbox/base/people';
import { plans } from '../../../../../server/sandbox/crm/plans/plans';

it('a week across two months marks the plans of both', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  // Emptied first, since the day buttons are expected to count exactly one plan.
  plans(company()).all.length = 0;
  for (const day of ['2027-03-30', '2027-04-01'])
    plans(company()).add({
      ...{ kind: 'calendar', content: '拜访', auditStatus: 3, chargeOperName: '', operList: [] },
      ...{ chargeOperId: company().guidOf('10001'), planStartTime: `${day} 10:00`, planEndTime: `${day} 11:00` },
    });
  // The chosen day is in March, so the plan of April can only come from the second month that is
  // loaded.
  await openScreen('CrmPlanCalendar', { day: '2027-03-31' }, 'administrator');
  await userEvent.click(await screen.findByRole('button', { name: '收起月历' }));
  await screen.findByRole('button', { name: /^3月30日.*1 项/ });
  expect(await screen.findByRole('button', { name: /^4月1日.*1 项/ })).toBeTruthy();
});
