/*
 * Runs servers in processes of their own against one real Redis and checks that messages, counted
 * sign-in tries and ended sign-ins are shared between them. The single test is one story whose
 * steps build on each other: Redis answers, is frozen, comes back empty on the same port, and is
 * at last too full to write. The environment has to be set before a server starts, as each
 * inherits it then.
 */
import { type ChildProcess, execFileSync, spawn } from 'node:child_process';
import { once } from 'node:events';
import { type AddressInfo, createServer as createLine } from 'node:net';
import { setTimeout as pause } from 'node:timers/promises';
import { afterAll, beforeAll, expect, it, vi } from 'vitest';
import { cookie, me, server } from './testing';

const hasRedis = () => {
  try {
    return !!execFileSync('redis-server', ['--version']);
  } catch {
    return false;
  }
};

const started: ChildProcess[] = [];
const start = (program: string, ...args: string[]) => {
  const child = spawn(program, args, { stdio: ['ignore', 'pipe', 'pipe'] });
  started.push(child);
  return child;
};
afterAll(() => {
  for (const child of started) child.kill('SIGKILL');
});

const freePort = async () => {
  const line = createLine().listen(0, '127.0.0.1');
  await once(line, 'listening');
  const { port } = line.address() as AddressInfo;
  line.close();
  return port;
};

/** A server in a process of its own, as on another machine. */
async function office() {
  const run = `
    const { createServer } = await import('node:http');
    const { getRequestListener } = await import('@hono/node-server');
    const { app } = await import(${JSON.stringify(new URL('./app.ts', import.meta.url).href)});
    const { join } = await import(${JSON.stringify(new URL('./together.ts', import.meta.url).href)});
    const server = createServer(getRequestListener(app.fetch)).listen(0, '127.0.0.1', async () => {
      await join();
      console.log(server.address().port);
    });`;
  const child = start(process.execPath, '--import', 'tsx', '--input-type=module', '--eval', run);
  let log = '';
  child.stderr!.on('data', (part) => {
    log += part;
  });
  // The port is printed only after `join` is over, so the first output also says that the server
  // has tried to meet Redis.
  const [port] = await once(child.stdout!, 'data');
  return { at: (path: string) => `http://127.0.0.1:${Number(port)}${path}`, log: () => log };
}

const backEnd = server((_, response) => response.end('{"success":true}'));
const post = (url: string, body: object, headers: Record<string, string> = {}) =>
  fetch(url, {
    method: 'POST',
    body: JSON.stringify(body),
    headers: { 'content-type': 'application/json', ...headers },
  });

/**
 * Chosen once and kept, so that a Redis started anew listens where the servers go on trying to
 * connect.
 */
let port = 0;
const redis = async () => {
  const child = start('redis-server', '--port', String(port), '--save', '', '--requirepass', 'hidden-word');
  for await (const line of child.stdout!) if (String(line).includes('Ready to accept')) return child;
  throw new Error('Redis did not start');
};
beforeAll(async () => {
  port = await freePort();
  vi.stubEnv('VELKOR_BASE_URL', backEnd());
  vi.stubEnv('VELKOR_SESSION_SECRET', 'of these two servers');
  vi.stubEnv('VELKOR_PUSH_KEY', 'the-key');
  vi.stubEnv('VELKOR_REDIS_URL', `redis://:hidden-word@127.0.0.1:${port}/3`);
});
afterAll(() => void vi.unstubAllEnvs());

it.skipIf(!hasRedis())('makes one of several servers, where the program redis-server is there to try it', async () => {
  let running = await redis();
  const [one, other] = await Promise.all([office(), office()]);

  /** Opens a page, and answers what it hears next. */
  const page = async ({ at }: typeof one) => {
    const { body } = await fetch(at('/push/events'), { headers: { cookie: cookie() } });
    const heard = body!.pipeThrough(new TextDecoderStream()).getReader();
    // The first chunk only shows that the stream is open; left unread, it would pass for the
    // message.
    await heard.read();
    return async () => (await heard.read()).value;
  };
  const pages = [await page(one), await page(other)];
  const tell = async ({ at }: typeof one, title: string) => {
    const answer = await post(at('/push/messages'), { tag: '7', title }, { authorization: 'Bearer the-key' });
    return ((await answer.json()) as { reached: number }).reached;
  };
  // Six tries at each server stay below the limit of ten. Counted together they make twelve, and
  // the 11th and 12th are refused.
  const tries = async (account: string, ...servers: (typeof one)[]) => {
    const answers = [];
    for (const { at } of servers)
      for (let turn = 0; turn < 6; turn++)
        answers.push((await post(at('/main/api/Operator/Login'), { credential: account, password: 'x' })).status);
    return answers.filter((status) => status === 429).length;
  };
  let count = 0;
  /** Signs somebody out at the one, and answers whether a copy of their cookie still opens files at the other. */
  const survives = async () => {
    // A new session each time, since one that was ended stays ended.
    const copy = { cookie: cookie({ ...me, session: `session ${++count}` }) };
    await post(one.at('/session/end'), {}, copy);
    const open = async () => (await fetch(other.at('/main/photos/7.jpg'), { headers: copy })).status === 200;
    return { open, before: await open() };
  };

  expect(await tell(one, '开会')).toBe(2);
  expect(await Promise.all(pages.map((hear) => hear()))).toEqual(Array(2).fill(expect.stringContaining('开会')));
  expect(await tries('Wang', one, other)).toBe(2);
  // The other server notes the session before it answers `tell`, so the copy is refused at once.
  expect((await survives()).before).toBe(false);

  // A frozen process keeps its connections open, so no error comes from them; only the 500 ms
  // limit in `ask` notices. From then on `others` is unset in that server, and later questions
  // cost no wait.
  running.kill('SIGSTOP');
  const began = Date.now();
  expect(await tell(one, '散会')).toBe(1);
  expect(Date.now() - began).toBeLessThan(900);
  expect(await tries('Zhao', one, other)).toBe(0);
  const meanwhile = await survives();
  expect(meanwhile.before).toBe(true);

  // It comes back without its memory.
  running.kill('SIGKILL');
  await once(running, 'exit');
  running = await redis();
  await vi.waitFor(async () => expect(await tell(other, '回来')).toBe(2), { timeout: 10_000, interval: 300 });
  // The new Redis knows nothing of this session: the first server kept it in `ended` and hands it
  // over when they meet again.
  await vi.waitFor(async () => expect(await meanwhile.open()).toBe(false), { timeout: 5000 });
  expect(await tries('Chen', one, other)).toBe(2);
  for (const { log } of [one, other]) {
    // Failed attempts in between add no line, as `isTold` is cleared only when Redis is back.
    expect(log().match(/is away/g)).toHaveLength(1);
    expect(log()).not.toContain('hidden-word');
  }

  // A full one answers, and counts nothing.
  for (const order of ['flushall', 'config set maxmemory 1'])
    execFileSync('redis-cli', ['-p', String(port), ...order.split(' ')], {
      env: { ...process.env, REDISCLI_AUTH: 'hidden-word' },
    });
  const third = await office();
  for (let turn = 0; turn < 4; turn++) {
    await tries('Wu', third);
    await pause(700);
  }
  // `meet` tries a counter before it sets `others`. Without that write it would succeed every
  // second, and the next counted try would fail and warn again.
  expect(third.log().match(/is away/g)).toHaveLength(1);
});
