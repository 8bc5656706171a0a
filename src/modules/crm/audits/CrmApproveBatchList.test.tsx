/*
 * Plays one batch approval through on the screen while the sandbox data changes underneath it.
 * Rows of mixed kinds are tried first, then two documents of one kind are approved together, and
 * the first attempt fails because one of them has been decided about. The retry has to keep both
 * the remaining selection and the typed opinion.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, rightBefore, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { audits } from '../../../../server/sandbox/crm/audits';

/**
 * The last match wins, so a button further down the page is taken before an earlier one of the
 * same name.
 */
const press = async (name: string | RegExp) =>
  userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);

it('decides about the rest when somebody has decided about one document meanwhile', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  const waiting = audits(company()).all.filter(({ isPass }) => isPass === undefined);
  // The filtered entries are the sandbox's own objects, so this hands all that wait to the person
  // signed in.
  for (const each of waiting) each.approverId = company().guidOf('10001');
  const [late, other] = waiting.filter(({ code }) => code === 'GiftRegistration');
  await openScreen('CrmApproveBatchList', undefined, 'administrator');

  const rowOf = ({ facts }: (typeof waiting)[number]) =>
    screen.findByRole('checkbox', { name: new RegExp(`^${facts.客户名称}.*伴手礼登记`) });
  const all = await screen.findByRole('checkbox', { name: '全选' });
  await userEvent.click(all);
  // Selecting all mixes the kinds, which gives the refusal with a count; the second click on the
  // box clears the selection again.
  await screen.findByText(/^选了 \d+ 项：只能批量操作同一类型单据$/);
  await userEvent.click(all);
  for (const gift of [late!, other!]) await userEvent.click(await rowOf(gift));
  await userEvent.click(await screen.findByRole('checkbox', { name: /^天衡电子 回访/ }));
  await screen.findByText('只能批量操作同一类型单据');
  // The colleague's decision must come after the rows were chosen, or the late document would not
  // be among the two sent.
  rightBefore('auditMultiCombineBiz', () => {
    late!.isPass = true;
  });
  await press('通过 2 项');
  const opinion = await screen.findByRole('textbox', { name: /通过这 2 份单据/ });
  await userEvent.clear(opinion);
  await userEvent.type(opinion, '符合规定');
  await press('通过');
  await screen.findByText(`${late!.name}已被处理`);

  await press('通过 1 项');
  // The opinion is the typed one and not the default 审批通过, which shows that the failed attempt did
  // not discard it.
  expect(await screen.findByRole('textbox', { name: /通过这 1 份单据/ })).toHaveProperty('value', '符合规定');
  await press('通过');
  await screen.findByText('审批成功');
  expect(other).toMatchObject({ isPass: true, remark: '符合规定' });
});
