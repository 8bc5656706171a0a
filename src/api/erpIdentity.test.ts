import { expect, it, vi } from 'vitest';
import { erpIdentity } from './erpIdentity';

it('signs in to the chosen tenant by the id that the service has told, in its own letters', async () => {
  const Tenants = [{ tenantId: '3F2504E0-4F89-11D3-9A0C-0305E82C3301', tenantName: '启衡精密' }];
  const sent: FormDataEntryValue[] = [];
  vi.stubGlobal('fetch', async (_: string, { body }: { body: URLSearchParams }) => {
    sent.push(body.get('__tenant') ?? '');
    return Response.json({ error: { message: '请选择企业', data: { Tenants } } }, { status: 400 });
  });
  const [tenant] = (await erpIdentity.signIn('30211', 'secret')) ?? [];
  await erpIdentity.signIn('30211', 'secret', tenant?.tenantId);
  expect(sent).toEqual(['', Tenants[0]?.tenantId]);
});

it('knows whose records are one’s own, whichever letters the token writes', async () => {
  const sub = '3F2504E0-4F89-11D3-9A0C-0305E82C3301';
  vi.stubGlobal('fetch', async () => Response.json({ access_token: `a.${btoa(JSON.stringify({ sub }))}.c` }));
  await erpIdentity.signIn('30211', 'secret');
  expect([sub.toLowerCase(), undefined].map(erpIdentity.isMine)).toEqual([true, false]);
});
