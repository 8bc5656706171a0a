/*
 * Runs the workbench and its forecast dialog through situations where timing or a half-finished
 * entry matters. The first two tests sign in and open the whole screen against sandbox data; the
 * last renders the dialog alone with mocked answers. Each checks what the user sees, and the first
 * also the stored record.
 */
import { act, screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { BaseApiService } from '@/api/BaseApiService';
import { somethingChanged } from '@/api/changes';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import { renderScreen } from '@/test/screen';
import { PASSWORD } from '../../../../server/sandbox/base/people';
import { customers } from '../../../../server/sandbox/crm/customers';
import { SalesApi } from './api';
import { YearPresaleModal } from './YearPresaleModal';

/**
 * Presses the last match, so where names repeat, the button later in the document is taken. Fails
 * if none appears.
 */
const press = async (name: string | RegExp) =>
  userEvent.click((await screen.findAllByRole('button', { name })).at(-1)!);

it('claims the other customers when a colleague was quicker with one, and says so', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  await openScreen('SalesWorkbench', undefined, 'administrator');
  await userEvent.click(await screen.findByRole('tab', { name: '跟进客户' }));
  await press('匹配客户');
  // Needs at least two customers in the public pool.
  const [lost, won] = customers(company()).all.filter(({ pool }) => pool === 'public');
  for (const { name } of [lost!, won!])
    await userEvent.click(await screen.findByRole('checkbox', { name: new RegExp(`^${name}`) }));
  // Changed only after both were ticked, so the screen still offers a customer whom the sandbox
  // already counts as taken.
  Object.assign(lost!, { pool: undefined, chargeName: '黄嘉怡' });
  await press('认领 2 家');
  await screen.findByText(`已认领 1 家，1 家认领失败：客户「${lost!.name}」已被黄嘉怡领取`);
  // The message alone wouldn't prove the claim; the stored record must now carry the signed-in
  // person's id.
  expect(won!.chargeId).toBe(company().guidOf('10001'));
  // Nothing is left to be claimed: the lost one has gone from the list, and its tick with it.
  await screen.findByRole('button', { name: '认领客户' });
  await press('关闭');
  await screen.findByRole('button', { name: new RegExp(won!.name) });
});

it('shortcuts that were chosen while the permissions were asked for again stay chosen', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  await openScreen('SalesWorkbench', undefined, 'administrator');
  await screen.findByRole('button', { name: '商机' });
  await press('更多');
  // The real function is kept before the spy replaces it; otherwise the mock would end up calling
  // itself.
  const ask = BaseApiService.GetOperatorMobileRoles;
  let arrive = () => {};
  const arrived = new Promise<void>((resolve) => {
    arrive = resolve;
  });
  // The answer is fetched at once but held back until `arrive` runs, so it dates from before the
  // choice and is delivered after it.
  vi.spyOn(BaseApiService, 'GetOperatorMobileRoles').mockImplementation(async (...args) => {
    const permissions = await ask(...args);
    await arrived;
    return permissions;
  });
  act(somethingChanged);
  // The shortcut was on the page beforehand, so this click takes its tick away.
  await userEvent.click(await screen.findByRole('checkbox', { name: '商机' }));
  await press('完成');
  await waitFor(() => expect(screen.queryByRole('button', { name: '商机' })).toBeNull());
  await act(async () => arrive());
  // That something doesn't come back can't be waited for, so the late answer gets 100 milliseconds
  // in which it could restore the shortcut.
  await new Promise((resume) => setTimeout(resume, 100));
  expect(screen.queryByRole('button', { name: '商机' })).toBeNull();
});

it('closing the forecast asks before it drops what was typed', async () => {
  // A single product gives a single quantity field, which the lookup by role below relies on, as
  // it fails on several.
  vi.spyOn(SalesApi, 'personalCertifiedAssetList').mockResolvedValue([{ intangibleAssetId: 's1' }]);
  vi.spyOn(SalesApi, 'personalYearSalesTarget').mockResolvedValue(null);
  const onClose = vi.fn();
  renderScreen(() => <YearPresaleModal year={2027} onClose={onClose} onSaved={async () => {}} />);
  const quantity = await screen.findByRole('textbox');
  act(() => quantity.focus());
  await userEvent.keyboard('7');
  await press('关闭');
  await press('继续编辑');
  // Choosing to go on editing must neither close the dialog nor lose the 7; only the second round,
  // which discards the changes, may call `onClose`, and just once.
  expect(onClose).not.toHaveBeenCalled();
  expect(quantity).toHaveProperty('value', '7');
  await press('关闭');
  await press('放弃改动');
  await waitFor(() => expect(onClose).toHaveBeenCalledOnce());
});
