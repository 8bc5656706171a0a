/*
 * Plays through the entry of a new customer against the sandbox: a company is taken from the
 * suggestions, its legal representative is corrected by hand, and then the name is touched again.
 */
import { screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../../server/sandbox/base/people';

const field = (name: RegExp) => screen.findByRole('textbox', { name });

it('asks the register once for the company that was taken from it, not when its name is corrected', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  await openScreen('CustomerAdd', {}, 'administrator');
  const name = await field(/客户名称/);
  await userEvent.type(name, '启锐精密');
  // A list that has just come doesn't take a press yet.
  const found = await screen.findByRole('button', { name: '启锐精密科技有限公司' });
  await userEvent.click(found, { pointerEventsCheck: 0 });
  const owner = await field(/法定代表人/);
  await expect.poll(() => (owner as HTMLInputElement).value).toBe('贺敏');

  await userEvent.clear(owner);
  await userEvent.type(owner, '贺小敏');
  // One letter more and one less: the name ends up equal to the register's again, which must not
  // start a second lookup.
  await userEvent.type(name, '厂{Backspace}');
  // Leaves time for an unwanted answer, which would put 贺敏 back over the correction.
  await new Promise((resume) => setTimeout(resume, 200));
  expect(owner).toHaveProperty('value', '贺小敏');
});
