/*
 * Checks the plans through their endpoints, as different accounts, and then looks at the answers
 * or directly into the company's records. Each test calls crm() for a company of its own and
 * relies on sample plans such as d3 or d8. Their days move with today, so expected times are
 * computed by day and never written out.
 */
import dayjs from 'dayjs';
import { expect, it } from 'vitest';
import { crm } from '../../base/callers';
import { dispatchesOn, plans, plansOfDays, progress } from './plans';

const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

it('whoever accepts an invitation to a visit knows the customer, and registers it with its reward', async () => {
  const { company, ask, id } = crm();
  const colleague = company.person(id('30213'))!;
  const invited = plans(company).get('d3');
  // The invitation is put straight into the record. With 0 it is still unanswered, so the
  // customer's contacts stay closed until the answer 2 below.
  invited.operList.push({ operId: colleague.userGuid, operName: colleague.realName, handleType: 0 });
  const contactsOf = () => ask('30213', 'contact/customerContactSelect?customerId=c2');
  expect((await contactsOf()).status).toBe(403);
  await ask('30213', 'workPlan/cALHandleCombineTask', { id: 'd3', handleType: 2 });
  const [met] = (await contactsOf()).said.rows;

  // Plan d3 does not repeat, so the dispatch is named by plan and account without a day.
  const register = (operList: object[]) =>
    ask('30213', 'workPlan/androidVisitRecord', {
      ...{ beginTime: `${day(0)} 10:00`, finishTime: `${day(0)} 11:00`, reporterDate: day(0), visitResult: 1 },
      ...{ planId: 'd3', dispatchId: 'd3-30213', hours: '1', isNextRemind: false, filesRoot: {}, operList },
    });
  expect((await register([{ ...met, positionDictCode: 'P1' }])).status).toBe(200);
  expect(progress(company).get('d3-30213').visits).toMatchObject([{ visitMoney: 100 }]);
});

it('shows a plan that comes again as it is on the day that was pressed', async () => {
  const { company, ask, id } = crm();
  // The weekly meeting d8 began 25 days ago; 4 days ago is 21 days later, exactly three weeks, so
  // it took place then.
  const last = dispatchesOn(company, company.person(id('30211'))!, day(-4)).find(({ plan }) => plan.id === 'd8')!;
  progress(company).all.push({ id: last.id, isFinished: true });
  const days = (await ask('30101', `androidFollowPlan/androidGetWorkDayDetail?month=${day(-4)}&operId=${id('30211')}`))
    .said;
  const row = days
    .find(({ dateName }: { dateName: string }) => dateName === dayjs(day(-4)).format('M月D日'))
    .planList.find(({ title }: { title: string }) => title === '销售周例会');
  // The row's id names the day and not just the plan, so the detail shows that day's start instead
  // of the first one.
  const { said } = await ask('30101', `androidFollowPlan/followPlanDetailInfo?id=${row.planId}`);
  expect(said).toMatchObject({ planStartTime: `${day(-4)} 08:30`, followPlanStateName: '已完成' });
});

it('offers a field sign-in only for visits that can begin', () => {
  const { company, id } = crm();
  const me = company.person(id('30211'))!;
  // The ids are those of dispatches, such as d2-30211, and are cut back to the plan's id.
  const offered = () => plansOfDays(company, me, day(-7), `${day(1)} 23:59:59`).map((plan) => plan.id.split('-')[0]);
  // One waits for its approver, one is work at the desk, and those of the last days are over.
  expect(offered()).toEqual(['d2', 'd3', 'd14', '1']);
  // A clock-in means that the visit has begun, so it is no longer offered.
  progress(company).all.push({ id: 'd2-30211', clockTime: `${day(0)} 10:00:00` });
  expect(offered()).not.toContain('d2');
});

it('shows the approver what a changed plan says now', async () => {
  const { ask } = crm();
  // Plan d4 is still waiting, so its document is rewritten together with it. No times are sent,
  // and the stored start remains.
  await ask('30211', 'androidFollowPlan/androidPlanChange', { planId: 'd4', content: '改到线上谈', operIds: [] });
  const { said } = await ask('30101', 'audit/getMyAuditList?page=1&rows=20&state=2&code=FollowPlan');
  expect(said.rows.map(({ name }: { name: string }) => name)).toContain('改到线上谈');
});

it('reminds anew when a plan is moved, and not at all when that was taken back', async () => {
  const { company, ask } = crm();
  const change = (reminderType: number | null) =>
    ask('30211', 'androidFollowPlan/androidPlanChange', {
      ...{ planId: 'd3', content: '样件确认', operIds: [], isFullDay: false, reminderType },
      planStartTime: `${day(2)} 14:00`,
    });
  // Type 2 reminds half an hour ahead: a start moved to 14:00 gives 13:30 on the new day.
  await change(2);
  expect(plans(company).get('d3').remindTime).toBe(`${day(2)} 13:30`);
  // Null takes the reminder back, whereas leaving the field out would keep the old one.
  await change(null);
  expect(plans(company).get('d3').remindTime).toBeUndefined();
});

it('sends colleagues on a mission that goes on past midnight', async () => {
  const { company, ask, id } = crm();
  // The special times both carry the day of the beginning, so the end appears to lie before the
  // start. The planEndTime of 00:00 is sent along but has no effect.
  const { said, status } = await ask('30101', 'androidFollowPlan/androidSpecialNewly', {
    ...{ content: '夜间停机保养', relationId: 'c1', relationName: '恒越机电', hours: '4', chargeOperId: id('30101') },
    ...{
      chargeOperName: '沈静',
      operList: [{ operId: id('30211'), operName: '林晓梅' }],
      planEndTime: `${day(1)} 00:00`,
    },
    ...{ specialStartTime: `${day(1)} 22:00`, specialEndTime: `${day(1)} 02:00` },
  });
  expect(status).toBe(200);
  // The end has moved to the following day at 02:00, four hours after the start.
  expect(plans(company).get(said)).toMatchObject({ planStartTime: `${day(1)} 22:00`, planEndTime: `${day(2)} 02:00` });
});
