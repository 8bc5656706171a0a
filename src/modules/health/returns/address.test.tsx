/*
 * Checks that the list of one's own applications loses its register button once the form's route
 * is no longer offered.
 */
import { act, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { routesReady } from '@/navigation/NavigationService';
import { offeredIn } from '@/navigation/route';
import { openScreen } from '@/test/sandbox';
import { routes } from '@/web/routes';

it('nobody is led to a form whose address this build lacks', async () => {
  await openScreen('ReturnWorkApplyList');
  await screen.findByRole('button', { name: '登记返岗' });
  const names = offeredIn({ ...routes, ReturnRegister: { ...routes.ReturnRegister, page: '' } });
  // Keeps the last check honest: if `names` were empty, the button would vanish as well.
  expect(names).toContain('GoodLifePlatform');
  act(() => routesReady(names));
  expect(screen.queryByRole('button', { name: '登记返岗' })).toBeNull();
});
