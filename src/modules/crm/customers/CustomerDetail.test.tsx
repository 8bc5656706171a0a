/*
 * Runs the customer's page against the sandbox server, whose records the tests change directly to
 * set up a situation. Covered are claiming from the pool, the refresh after a visit was
 * registered, adding salespeople, the display of company figures, and answers that arrive after
 * the user has left. Each test signs in twice, to the app and to the ERP, before it opens the
 * page.
 */
import { act, cleanup, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { NavigationService, push } from '@/navigation/NavigationService';
import { company, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { DateUtils } from '@/utils/DateUtils';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { customers } from '../../../../server/sandbox/crm/customers';
import { customerFields } from '../../../../server/sandbox/crm/plans/parts';
import { asCalendarPlan, dispatchBy, plans } from '../../../../server/sandbox/crm/plans/plans';

/**
 * Takes the last button of that name, because a dialog's confirmation may be called the same as
 * the button that opened it: 领取客户 is pressed once on the page and once in the dialog.
 */
const press = async (name: string) => userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);

it('says in the server’s words that a colleague was quicker, and shows whose the customer is now', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  // Any customer of the public pool will do; the record found is the sandbox's own, so changing it
  // changes what the server answers.
  const free = customers(company()).all.findLast(({ pool }) => pool === 'public')!;
  // Position 3 is the public pool in the customer list. Without it the page would not offer to
  // claim the customer.
  await openScreen('CustomerDetail', { item: { id: free.id }, position: 3 }, 'administrator');
  await screen.findByRole('heading', { name: free.name });
  const colleague = { pool: undefined, chargeId: company().guidOf('30212'), chargeName: '黄嘉怡' };
  // The owner changes just ahead of the claim, after the page has made its own check, so the
  // refusal has to come from the server.
  rightBefore('customerReceive', () => Object.assign(free, colleague));
  await press('领取客户');
  await screen.findByText(`领取${free.name}？`);
  await press('领取客户');
  // First the server's refusal, then the reloaded page: it names the new owner and no longer
  // offers the claim.
  await screen.findByText(`客户「${free.name}」已被黄嘉怡领取`);
  await screen.findByText(/^归属 黄嘉怡/);
  expect(screen.queryByRole('button', { name: '领取客户' })).toBeNull();
});

it('a visit that was registered stands on the customer’s page below at once', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const me = company().people.find(({ number }) => number === '10001')!;
  const customer = customers(company()).get('c1');
  // The plan is put straight into the sandbox, with the signed-in person in charge, so that there
  // is a visit to register.
  const plan = plans(company()).add({
    kind: 'calendar',
    content: '看样机',
    ...customerFields(company(), customer.id),
    planStartTime: `${DateUtils.format(new Date())} 10:00`,
    chargeOperId: me.userGuid,
    chargeOperName: me.realName,
    operList: [],
    auditStatus: 3,
  });
  await openScreen('CustomerDetail', { item: { id: customer.id } }, 'administrator');
  await screen.findByRole('heading', { name: customer.name });
  // The registration screen expects the calendar's form of the plan, found by the plan's id joined
  // with the person's number.
  const crmPlanItem = asCalendarPlan(company(), dispatchBy(company(), `${plan.id}-10001`));
  // Opened over the customer's page, which stays below and has to refresh by itself.
  await act(() => push('CrmVisitRegistrationAdd', { crmPlanItem, initHours: '1.50' }));
  await userEvent.type(await screen.findByRole('textbox', { name: /拜访记录/ }), '样机可以试用两周');
  await press('登记拜访');
  await screen.findByText('拜访登记成功');
  // The page isn't opened again: the new record must appear on the one that was already there.
  await screen.findByText('样机可以试用两周');
  expect(screen.getByRole('heading', { name: customer.name })).toBeTruthy();
});

it('a pool’s customer can be claimed whoever had it last, and however the service writes nobody', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const free = customers(company()).all.findLast(({ pool }) => pool === 'public')!;
  for (const chargeId of ['00000000-0000-0000-0000-000000000000', company().guidOf('30212')]) {
    // Written before the page opens. No owner is passed along, so the page notes the one from its
    // first load as the last owner, and the customer counts as free in both rounds.
    free.chargeId = chargeId;
    await openScreen('CustomerDetail', { item: { id: free.id }, position: 3 }, 'administrator');
    await screen.findByRole('heading', { name: free.name });
    expect(screen.getByRole('button', { name: '领取客户' })).toBeTruthy();
    // Takes the first page away, so that the second round can't find its button.
    cleanup();
  }
});

it('salespeople can be added where the service doesn’t list those who are there', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  await openScreen('CustomerDetail', { item: { id: 'c1' } }, 'administrator');
  await screen.findByRole('button', { name: '更多操作' });
  // Kept before the stub replaces it; a stub calling `fetch` by name would call itself.
  const real = fetch;
  // Only the list of present salespeople fails with 404; other requests still reach the sandbox.
  vi.stubGlobal('fetch', (url: string, init?: RequestInit) =>
    url.includes('relationSales') ? Promise.resolve(Response.json({}, { status: 404 })) : real(url, init),
  );
  await press('更多操作');
  await userEvent.click(await screen.findByText('添加销售成员'));
  await userEvent.click(await screen.findByText('黄嘉怡'), { pointerEventsCheck: 0 });
});

it('whatever is known of a company can be read back, its output as a figure', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  // The service may send a figure as text with trailing zeros; expected are a thousands separator
  // and no needless decimals.
  Object.assign(customers(company()).get('c1'), { annualOutput: '1280.5000' });
  await openScreen('CustomerDetail', { item: { id: 'c1' } }, 'administrator');
  await screen.findByText('1,280.5万元');
});

it.each([
  ['拜访频率', 'visitFrequency'],
  ['添加销售成员', 'relationSales'],
])('%s opens nothing over the screen to which somebody has gone meanwhile, and sends nothing', async (name, asked) => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  await openScreen('CustomerDetail', { item: { id: 'c1' } }, 'administrator');
  await screen.findByText('去设置');
  const real = fetch;
  let arrive = () => {};
  // Lifts `resolve` out of the promise, so that the test itself decides when the held answer
  // arrives.
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  const sent = vi.fn();
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    // Noted before the wait below, so a POST counts even while its answer is held back.
    if (init?.method === 'POST') sent(url);
    // Requests whose address contains `asked` stop here until `arrive` is called.
    if (url.includes(asked)) await arrived;
    return real(url, init);
  });
  if (name === '拜访频率') {
    await userEvent.click(screen.getByRole('button', { name: /^拜访频率/ }));
    await press('保存');
  } else {
    await press('更多操作');
    await userEvent.click(await screen.findByText(name));
  }
  // The user leaves while the answer is still held; it is released only afterwards.
  await act(() => NavigationService.goBack());
  await act(async () => arrive());
  // Gives a late dialog or request time to show itself; without the pause the check could pass too
  // early.
  await act(() => new Promise((resume) => setTimeout(resume, 300)));
  // Compared as a pair, so a failure shows at once whether a dialog opened or something was sent.
  expect([screen.queryByRole('dialog'), sent.mock.calls]).toEqual([null, []]);
});
