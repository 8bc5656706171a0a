import { createServer, type RequestListener } from 'node:http';
import type { AddressInfo } from 'node:net';
import { getRequestListener } from '@hono/node-server';
import { afterAll, beforeAll } from 'vitest';
import { app } from './app';
import { type Identity, markOf, seal } from './identity';

/** A server on a free port of this machine, as long as the tests of a file run. */
export function server(listener: RequestListener) {
  const own = createServer(listener);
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
};
export const cookie = (caller = me) => `velkor072=${seal({ caller })}`;
