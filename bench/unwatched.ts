import { spawn } from 'node:child_process';
import { mkdtemp, rm } from 'node:fs/promises';
import { tmpdir } from 'node:os';
import { join } from 'node:path';
import type { Readable, Writable } from 'node:stream';
import { setTimeout as sleep } from 'node:timers/promises';

const flags = [
  '--headless=new',
  '--no-sandbox',
  '--no-first-run',
  '--accept-lang=zh-CN',
  '--remote-debugging-pipe',
  '--disable-background-timer-throttling',
  '--disable-renderer-backgrounding',
  '--disable-backgrounding-occluded-windows',
];

/** Runs in a page of the same site and process: opens another one and says when that shows the text. */
const openAndWait = async (address: string, text: string) => {
  const page = open(address, '_blank', 'popup,width=390,height=844')!;
  while (page.location.href === 'about:blank') await new Promise((next) => setTimeout(next, 2));
  while (!page.document.body?.textContent.includes(text)) await new Promise(page.requestAnimationFrame);
  return page.performance.now();
};

/**
 * A browser whose measured pages no developer tools are connected to. Connected ones make V8 read the code a second
 * time, for the places of its errors, which costs each page another share of its start and falsifies their comparison.
 * The processor is slowed by a second page in the same process.
 */
export async function unwatchedBrowser(program: string, slowed: number) {
  const folder = await mkdtemp(join(tmpdir(), 'bench-'));
  const browser = spawn(program, [...flags, `--user-data-dir=${folder}`], {
    stdio: ['ignore', 'ignore', 'ignore', 'pipe', 'pipe'],
  });
  const [to, from] = browser.stdio.slice(3) as unknown as [Writable, Readable];
  const waiting = new Map<number, (answer: { result: never; error?: object }) => void>();
  let text = '';
  let asked = 0;
  from.setEncoding('utf8').on('data', (part: string) => {
    const messages = (text + part).split('\0');
    text = messages.pop()!;
    for (const message of messages.map((each) => JSON.parse(each))) waiting.get(message.id)?.(message);
  });
  const send = <Result = object>(method: string, params: object = {}, sessionId?: string) =>
    new Promise<Result>((resolve, reject) => {
      waiting.set(++asked, ({ result, error }) => (error ? reject(new Error(JSON.stringify(error))) : resolve(result)));
      to.write(`${JSON.stringify({ id: asked, method, params, sessionId })}\0`);
    });

  async function openPage(url: string) {
    const { targetId } = await send<{ targetId: string }>('Target.createTarget', { url });
    const { sessionId } = await send<{ sessionId: string }>('Target.attachToTarget', { targetId, flatten: true });
    return sessionId;
  }
  async function run<Result>(sessionId: string, expression: string) {
    const how = { awaitPromise: true, returnByValue: true, userGesture: true };
    const { result, exceptionDetails } = await send<{ result: { value: Result }; exceptionDetails?: object }>(
      'Runtime.evaluate',
      { expression, ...how },
      sessionId,
    );
    if (exceptionDetails) throw new Error(JSON.stringify(exceptionDetails));
    return result.value;
  }
  /** The process ends with its last page, so that the next start has a new one, as after a night. */
  async function closePages() {
    const { targetInfos } = await send<{ targetInfos: { targetId: string; type: string; url: string }[] }>(
      'Target.getTargets',
    );
    for (const { targetId, type, url } of targetInfos)
      if (type === 'page' && url !== 'about:blank') await send('Target.closeTarget', { targetId });
  }

  return {
    /** Opens a page, runs a script in it once the other one finds what that needs, and leaves it. */
    async prepare(url: string, ready: string, script: string) {
      const page = await openPage(url);
      // It has no document yet at first.
      while (!(await run(page, `!!(${ready})`).catch(() => false))) await sleep(100);
      await run(page, script);
      await sleep(2500);
      await closePages();
    },
    /** Milliseconds until the page shows the text. */
    async start(url: string, text: string) {
      const beside = await openPage(`${url}/icon.svg`);
      await sleep(300);
      await send('Emulation.setCPUThrottlingRate', { rate: slowed }, beside);
      const time = await run<number>(beside, `(${openAndWait})(${JSON.stringify(url)}, ${JSON.stringify(text)})`);
      await sleep(300);
      await closePages();
      return time;
    },
    async close() {
      const ended = new Promise((resolve) => browser.once('exit', resolve));
      await send('Browser.close');
      await ended;
      await rm(folder, { recursive: true, force: true });
    },
  };
}
