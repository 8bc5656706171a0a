/*
 * Tests changes to existing plans against the sandbox server, whose stored plans are altered
 * directly to play what happens behind the form's back. The first test goes through the API and
 * the draft functions alone; the other two drive the screens.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { PASSWORD } from '../../../../../server/sandbox/base/people';
import { asParticipant } from '../../../../../server/sandbox/crm/plans/parts';
import { dispatchesOn, plans, progress } from '../../../../../server/sandbox/crm/plans/plans';
import { PlanApi } from '../api';
import { loadDay } from '../load';
import { draftOf, planChangeBody } from './planDraft';

it('changes a plan that comes again from now on; what has been stays, with its reports', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('30211', PASSWORD, '1');
  const me = company().person(company().guidOf('30211'))!;
  const plan = plans(company()).all.find(({ content }) => content === '销售周例会')!;
  const dayAfter = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');
  // Gives the days, counted from today, on which the plan takes place, looking from 25 days back
  // to 25 ahead.
  const meetings = () =>
    Array.from({ length: 51 }, (_, index) => index - 25).filter((days) =>
      dispatchesOn(company(), me, dayAfter(days)).some((each) => each.plan.id === plan.id),
    );
  // On the weekday of the first one.
  Object.assign(plan.rule!, { isCustom: true, weeks: [(dayjs(dayAfter(-25)).day() + 6) % 7] });
  // The rule counts weekdays from Monday as 0, so dayjs's Sunday, 0, becomes (0 + 6) % 7 = 6.
  // Starting 25 days back, the meetings come every 7 days.
  expect(meetings()).toEqual([-25, -18, -11, -4, 3, 10, 17, 24]);
  // A past meeting is marked as finished, to see later that its report outlives the change.
  const before = dispatchesOn(company(), me, dayAfter(-4)).find((each) => each.plan.id === plan.id)!;
  progress(company()).all.push({ id: before.id, isFinished: true });

  const stored = await loadDay({ dispatchId: before.id }, dayAfter(-4));
  const draft = draftOf(stored);
  // Although the meeting of 4 days ago was opened, the draft starts at the next one, 3 days ahead:
  // a change applies from there.
  expect(draft.planStartTime).toBe(`${dayAfter(3)} 08:30`);
  const change = { ...draft, content: '周四例会', planStartTime: `${dayAfter(4)} 08:30`, planEndTime: undefined };
  await PlanApi.androidPlanChange(planChangeBody({ ...change, repeat: '每周' }, true));

  // The four past meetings keep their days, while those at 3, 10, 17 and 24 give way to a series
  // that starts on day 4.
  expect(meetings()).toEqual([-25, -18, -11, -4, 4, 11, 18, 25]);
  expect(await loadDay({ dispatchId: before.id }, dayAfter(-4))).toMatchObject({
    content: '销售周例会',
    followPlanStateStr: '已完成',
  });
});

it('leaves a visit where a colleague has moved it meanwhile, and shows what was emptied as empty', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const plan = plans(company()).get('d2');
  plan.memo = '带样品';
  // The row is taken while the memo is still there and goes stale on the next line. The empty box
  // below proves that the form shows the plan as loaded anew, not as listed.
  const listed = await loadDay({ dispatchId: 'd2-30211' }, dayjs().format('YYYY-MM-DD'));
  plan.memo = undefined;
  await openScreen('CrmCalendarWorkPlanEdit', { planItem: listed }, 'administrator');
  const memo = await screen.findByRole('textbox', { name: '备注' });
  expect(memo).toHaveProperty('value', '');
  await userEvent.type(memo, '先打电话');
  // The visit moves while the form is open with the old times. Saving a new memo must not send
  // those times, or the visit would be put back.
  const moved = { planStartTime: `${dayjs().add(1, 'day').format('YYYY-MM-DD')} 16:00`, planEndTime: undefined };
  Object.assign(plan, moved);
  await userEvent.click(screen.getByRole('button', { name: '保存' }));
  await screen.findByText('计划更改成功');
  expect(plans(company()).get('d2')).toMatchObject({ ...moved, memo: '先打电话' });
});

it('says that somebody else has locked a plan before its owner fills in a change', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const me = company().person(company().guidOf('10001'))!;
  const plan = plans(company()).all.find(({ content }) => content === '天衡电子 回访')!;
  // Being in charge and finding no lock, this person could change the plan, so the lock set later
  // is the one thing that can stop them.
  Object.assign(plan, { chargeOperId: me.userGuid, operList: [asParticipant(me, 2)], isLock: false });
  await openScreen('CrmDayVisitPlanList', undefined, 'administrator');
  const change = await screen.findByRole('button', { name: '计划变更' });

  // The list was loaded before.
  Object.assign(plan, { isLock: true, lockOperName: '许曼' });
  await userEvent.click(change);
  await screen.findByText('计划已被许曼锁定，不能变更');
  // The message alone wouldn't prove that the form stayed shut.
  expect(screen.queryByRole('textbox', { name: /计划内容/ })).toBeNull();

  // The lock remains but now bears the person's own name, which doesn't keep them out.
  plan.lockOperName = me.realName;
  await userEvent.click(change);
  await screen.findByRole('textbox', { name: /计划内容/ });
});
