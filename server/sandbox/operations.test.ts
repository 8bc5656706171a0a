import { expect, it, vi } from 'vitest';
import { methodsAt } from './index';

/** The makers of operations that don't ask by GET. */
const methodOf: Record<string, string> = { put: 'PUT', putQuery: 'PUT', remove: 'DELETE' };
for (const maker of ['post', 'postQuery', 'postGet', 'postAll', 'postList']) methodOf[maker] = 'POST';

it('plays every operation that the application declares: no other gets through the gateway', async () => {
  const declared: string[][] = [];
  const makers = (baseUrl: string) => ({
    get: (_: object, maker: string) => (path: string) => {
      // The management back end's own way to send puts its prefix there.
      const prefix = baseUrl || (path.startsWith('/api/') ? '/main' : '/kanban');
      declared.push([prefix.slice(1), methodOf[maker] ?? 'GET', path]);
    },
  });
  vi.doMock('@/api/client', () => ({ client: ({ baseUrl = '' } = {}) => new Proxy({}, makers(baseUrl)) }));
  // Modules already loaded would keep the real client and record nothing, so the cache is emptied
  // before the import.
  vi.resetModules();
  const files = import.meta.glob(['/src/**/api.ts', '/src/api/*Service.ts']);
  await Promise.all(Object.values(files).map((load) => load()));
  vi.doUnmock('@/api/client');
  vi.resetModules();

  // Without this, a run that recorded nothing would pass, as the list of unknown operations would
  // be empty too.
  expect(declared.length).toBeGreaterThan(600);
  const unknown = declared.filter(([prefix = '', method = '', path = '']) => !methodsAt(prefix, path).includes(method));
  expect(unknown).toEqual([]);
});
