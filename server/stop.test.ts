import { once } from 'node:events';
import { Agent, createServer, get, type IncomingMessage } from 'node:http';
import type { AddressInfo } from 'node:net';
import { text } from 'node:stream/consumers';
import { getRequestListener } from '@hono/node-server';
import { Hono } from 'hono';
import { expect, it } from 'vitest';
import { ending } from './stop';

/** A server that answers "/slow" when it is told to, and phones that hold their lines open, each one of its own. */
async function running() {
  const { answers, end } = ending();
  let finish = () => {};
  const slow = new Promise<void>((resolve) => {
    finish = resolve;
  });
  const app = new Hono().use(answers).get('*', async (context) => {
    if (context.req.path === '/slow') await slow;
    return context.text('here');
  });
  const server = createServer(getRequestListener(app.fetch));
  await once(server.listen(0, '127.0.0.1'), 'listening');
  const { port } = server.address() as AddressInfo;
  const phone = async () => {
    const agent = new Agent({ keepAlive: true, maxSockets: 1 });
    const ask = async (path: string) => {
      const sent = get({ port, host: '127.0.0.1', path, agent });
      const [answer] = (await once(sent, 'response')) as [IncomingMessage];
      return [await text(answer), answer.headers.connection];
    };
    expect(await ask('/')).toEqual(['here', 'keep-alive']);
    return ask;
  };
  return { phone, finish, end: (silence?: number) => new Promise<void>((done) => end(server, done, silence)) };
}

it('answers on the lines that are open, and goes when all have heard that it was the last time', async () => {
  const { phone, finish, end } = await running();
  const [busy, talking, listening] = [await phone(), await phone(), await phone()];
  const underWay = busy('/slow');
  const gone = end();
  expect(await talking('/')).toEqual(['here', 'close']);
  // The page whose stream has ended opens the next one elsewhere.
  expect(await listening('/push/events')).toEqual(['', 'close']);
  finish();
  expect(await underWay).toEqual(['here', 'close']);
  await gone;
});

it('waits for no line that stays silent', async () => {
  const { phone, end } = await running();
  await phone();
  await end(1);
});
