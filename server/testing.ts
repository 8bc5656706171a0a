import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import { afterAll, beforeAll } from 'vitest';
import { app } from './app';
import { type Identity, markOf } from './identity';
import { backEnd } from './sandbox/base/sandbox';
import { cookieOf } from './signIn';

/** A server on a free port of this machine, as long as the tests of a file run. */
export function server(listener: RequestListener) {
  const own = createServer(listener);
  // As the real one has it: a slow machine lets lines lie for longer than the five seconds of every server.
  own.keepAliveTimeout = 65_000;
  beforeAll(() => new Promise<void>((ready) => own.listen(0, '127.0.0.1', ready)));
  afterAll(() => {
    own.closeAllConnections();
    own.close();
  });
  return (path = '') => `http://127.0.0.1:${(own.address() as AddressInfo).port}${path}`;
}

/** The gateway, reached over the network as phones do. */
export const gateway = () => server(getRequestListener(app.fetch));

/** Somebody who has signed in, and the cookie that says so. */
export const me: Identity = {
  userGuid: 'a-b-c',
  tenantGuID: 't-1',
  tenantID: 7,
  personId: 'p-1',
  personName: '林晓梅',
  mark: markOf('mine'),
  session: 's-1',
};
export const cookie = (caller = me, token = 'mine') =>
  `velkor072=${cookieOf({ ...caller, mark: markOf(token) }, token)}`;

/** Operations that only tests know, so that they need no real one's. */
for (const prefix of ['main', 'crm', 'salary', 'kanban'])
  for (const method of ['get', 'post', 'put', 'delete'] as const)
    backEnd(prefix)[method](`${prefix === 'kanban' ? '/mobilemasterapi' : '/api'}/test/:name`, '', () => null);
