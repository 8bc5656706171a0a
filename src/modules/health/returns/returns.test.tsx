/*
 * Checks two rules of the return screens against the sandbox: the register button goes away
 * together with its route, and a record without `auditStatus` can still be passed. The second test
 * reads its result from the sandbox's data, not from the screen.
 */
import { act, screen } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it, vi } from 'vitest';
import { routesReady } from '@/navigation/NavigationService';
import { offeredIn } from '@/navigation/route';
import { company, openScreen } from '@/test/sandbox';
import { routes } from '@/web/routes';
import { applications } from '../../../../server/sandbox/attendance/applications';
import { JKApiService } from '../api';

it('nobody is led to a form whose address this build lacks', async () => {
  await openScreen('ReturnWorkApplyList');
  await screen.findByRole('button', { name: '登记返岗' });
  const names = offeredIn({ ...routes, ReturnRegister: { ...routes.ReturnRegister, page: '' } });
  // Another route must still be offered, so that the button goes because of its own route and not
  // because the list is empty.
  expect(names).toContain('GoodLifePlatform');
  act(() => routesReady(names));
  expect(screen.queryByRole('button', { name: '登记返岗' })).toBeNull();
});

it('a return whose record tells no state can be decided', async () => {
  // Kept before the spy is set: calling the method through `JKApiService` inside the mock would
  // call the mock again without end.
  const ask = JKApiService.GetOperatorReturnWorkEditDto;
  vi.spyOn(JKApiService, 'GetOperatorReturnWorkEditDto').mockImplementation(async (asked) => {
    const { auditStatus: _, ...record } = (await ask(asked))!;
    return record as never;
  });
  const { id } = applications(company()).all.find(({ type, status }) => type === 'ReturnWork' && status === 'Waiting')!;
  await openScreen('ReturnWorkAuditDetail', { item: { id } }, 'leader');
  await userEvent.click(await screen.findByRole('button', { name: '同意' }));
  // The click resolves before the decision need have been stored, so the status is polled until it
  // changes.
  await vi.waitFor(() => expect(applications(company()).get(id).status).toBe('Passed'));
});
