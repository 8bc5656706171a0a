/*
 * Each test opens a screen through the sandbox, changes the plan behind it or fixes the times it
 * is given, and then presses the button a person would press. The two tests about changed plans
 * follow one path: the first press is refused with a notice, the new content appears, and the
 * second press goes through. The change has to come after the screen has shown the old content, or
 * there would be nothing stale to refuse.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { KQApiService } from '@/api/KQApiService';
import { company, openScreen, signIn } from '@/test/sandbox';
import dayjs from '@/utils/dayjs';
import { asItCame, normalized } from '@/utils/normalized';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { asParticipant } from '../../../../server/sandbox/crm/plans/parts';
import { plans, progress } from '../../../../server/sandbox/crm/plans/plans';

import { PlanApi } from './api';

/** Whose plans these are moves or rewrites them while the person still reads what they said before. */

async function enter() {
  // The screens run as the administrator, while the ERP identity is person 10001. The sandbox
  // record of that person is returned, so that a test can make them a participant of a plan.
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  return company().person(company().guidOf('10001'))!;
}
const [tomorrow, dayAfter] = [1, 2].map((days) => dayjs().add(days, 'day').format('YYYY-MM-DD'));

it('accepts an invitation only for the day that was shown', async () => {
  const invited = asParticipant(await enter(), 0);
  plans(company()).change('d3', { operList: [invited], planStartTime: `${tomorrow} 14:00`, planEndTime: undefined });
  await openScreen('CrmCombineTaskList', undefined, 'administrator');
  const accept = await screen.findByRole('button', { name: '接受' });
  // The button was found first, so the page still says 14:00 while the sandbox already holds
  // 19:00.
  plans(company()).change('d3', { planStartTime: `${tomorrow} 19:00` });
  await userEvent.click(accept);
  await screen.findByText('内容刚刚改过，请看过再处理');
  await screen.findByText(/19:00/);
  expect(invited.handleType).toBe(0);
  // The button is looked up again because the page has since been drawn with 19:00; this press
  // answers for the new time.
  await userEvent.click(screen.getByRole('button', { name: '接受' }));
  await screen.findByText('操作成功');
});

it('reports work past midnight as ending on the next day', async () => {
  const me = await enter();
  const plan = plans(company()).change('d13', { chargeOperId: me.userGuid, operList: [asParticipant(me, 2)] });
  const item = { planId: plan.id, dispatchId: 'd13-10001', content: plan.content, isVisit: false };
  // Four and a half hours across midnight: 20:00 on the one day to 00:30 on the next.
  const points = { startTime: `${tomorrow}T20:00:00+08:00`, endTime: `${dayAfter}T00:30:00+08:00` };
  vi.spyOn(KQApiService, 'ThirdGetTwoTimePoints').mockResolvedValue(normalized(points) as typeof points);
  // The spy only records; the real call still runs behind it.
  const send = vi.spyOn(PlanApi, 'cALInternalReporter');
  await openScreen('CrmDeskWorkerReport', { item, date: tomorrow }, 'administrator');
  await userEvent.type(await screen.findByRole('textbox', { name: '报工内容' }), '盘点');
  await userEvent.click(screen.getByRole('button', { name: '报工' }));
  await vi.waitFor(() => expect(send).toHaveBeenCalled());
  // A finish put together from the start's date would read 00:30 of the first day, before the work
  // began. The two velkor fields must keep the full text with its offset.
  expect(asItCame(send.mock.calls[0]![0])).toMatchObject({
    beginTime: `${tomorrow} 20:00`,
    finishTime: `${dayAfter} 00:30`,
    velkorBeginTime: points.startTime,
    velkorFinishTime: points.endTime,
  });
});

it('reports no other work than the person has read about', async () => {
  const me = await enter();
  const plan = plans(company()).change('d13', { chargeOperId: me.userGuid, operList: [asParticipant(me, 2)] });
  const item = { planId: plan.id, dispatchId: 'd13-10001', content: plan.content, isVisit: false };
  await openScreen('CrmDeskWorkerReport', { item }, 'administrator');
  await userEvent.type(await screen.findByRole('textbox', { name: '报工内容' }), '已整理');
  plans(company()).change('d13', { content: '供应商评审' });
  await userEvent.click(screen.getByRole('button', { name: '报工' }));
  await screen.findByText('内容刚刚改过，请看过再处理');
  await screen.findByText('供应商评审');
  // There may be no progress entry yet, so a missing one counts as unfinished too.
  expect(progress(company()).find(item.dispatchId)?.isFinished).toBeFalsy();
  await userEvent.click(screen.getByRole('button', { name: '报工' }));
  await screen.findByText('报工成功');
  // The text was typed once, before the refusal, so this also proves that the form kept it.
  expect(progress(company()).get(item.dispatchId)).toMatchObject({ isFinished: true, visitContents: ['已整理'] });
});
