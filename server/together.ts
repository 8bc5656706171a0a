import { randomUUID } from 'node:crypto';
import { env } from './backEnds';
import { sign } from './identity';
import { remembered } from './remembered';

/**
 * What several servers behind a load balancer know together, through Redis. Without `VELKOR_REDIS_URL`, and as long as Redis
 * is away, each goes by what it knows itself; nobody else has to ask which it is.
 */
interface Others {
  /** Counts one more, and answers how many all servers have counted in this minute. */
  count(key: string, minute: number): Promise<number>;
  /** Says which sign-ins were ended, each with the time when its cookie ends by itself, and answers all that are known. */
  end(sessions: [session: string, until: number][]): Promise<string[]>;
  /** Answers how many other servers have heard it. */
  tell(message: object): Promise<number>;
}

/** The longest time (in ms) for which anybody waits for the others. */
const PATIENCE = 500;
/** As long as a cookie lasts. */
const MONTH = 30 * 86_400_000;

let others: Others | undefined;
const within = <Answer>(answer: Promise<Answer>) =>
  Promise.race([
    answer,
    new Promise<never>((_, fail) =>
      setTimeout(() => fail(new Error('no answer within half a second')), PATIENCE).unref(),
    ),
  ]);
let lose = (_reason: unknown) => {};
/** What the others say; nothing where there are none, or none can be reached. */
async function ask<Answer>(question: (others: Others) => Promise<Answer>): Promise<Answer | undefined> {
  try {
    return others && (await within(question(others)));
  } catch (reason) {
    lose(reason);
    return undefined;
  }
}

/** Accounts and sessions are known to the others by this alone. */
const hidden = remembered((text) => sign(`shared ${text}`));

const counts = { minute: 0, here: new Map<string, number>() };
/** Counts one more in this server, and answers how many there were in this minute. */
export function countHere(key: string) {
  const minute = Math.floor(Date.now() / 60_000);
  if (minute !== counts.minute) Object.assign(counts, { minute, here: new Map() });
  const count = (counts.here.get(key) ?? 0) + 1;
  counts.here.set(key, count);
  return count;
}
/** The same for all servers. */
export async function count(key: string) {
  const here = countHere(key);
  return Math.max(here, (await ask((all) => all.count(hidden(key)!, counts.minute))) ?? 0);
}

/** The sign-ins that were ended, and when their cookies end by themselves: until then a copy of one opens nothing. */
const ended = new Map<string, number>();
const noteEnded = (sessions: string[]) => {
  for (const session of sessions) ended.set(session, ended.get(session) ?? Date.now() + MONTH);
  // The oldest stand first.
  for (const [session, until] of ended)
    if (until < Date.now() || ended.size > 100_000) ended.delete(session);
    else break;
};
export const isEnded = ({ session }: { session: string }) => ended.size > 0 && ended.has(hidden(session)!);
export async function endSession(session: string) {
  const one = hidden(session)!;
  noteEnded([one]);
  await ask((all) => Promise.all([all.end([[one, ended.get(one)!]]), all.tell({ ended: [one] })]));
}

/** What each server does with a message, and answers: how many pages it has reached. */
let deliver = (_message: object) => 0;
export const onMessage = (listener: typeof deliver) => {
  deliver = listener;
};
/** Has a message delivered by all servers, and answers how many pages that has reached. */
export async function tellAll(message: object) {
  const here = deliver(message);
  return here + ((await ask((all) => all.tell({ message }))) ?? 0);
}

/** Finds the other servers, now and whenever Redis is back. */
export async function join(url = env('REDIS_URL')) {
  if (!url) return;
  const { createClient } = await import('@redis/client');
  const { host } = new URL(url);
  // Whoever signs by the same secret belongs together.
  const name = (what: string) => `velkor:${sign('servers').slice(0, 12)}:${what}`;
  const me = randomUUID();
  const socket = { connectTimeout: 5000, reconnectStrategy: 1000 };
  const redis = createClient({ url, socket, disableOfflineQueue: true });
  const ears = redis.duplicate();
  let isTold = false;
  lose = (reason) => {
    others = undefined;
    if (!isTold) console.warn(`Redis at ${host} (VELKOR_REDIS_URL) is away, and this server by itself: ${reason}`);
    isTold = true;
  };
  for (const client of [redis, ears]) client.on('error', lose);

  /** Who waits for the others' answers to a message. */
  const waiting = new Map<string, (reached: number) => void>();
  const hear = (text: string) => {
    const { id, from, to, reached = 0, message, ended } = JSON.parse(text);
    if (to === me) waiting.get(id)?.(reached);
    if (from === me || to) return;
    if (ended) noteEnded(ended);
    void redis
      .publish(name('news'), JSON.stringify({ id, to: from, reached: message ? deliver(message) : 0 }))
      .catch(lose);
  };
  const found: Others = {
    async count(key, minute) {
      const counter = name(`${key}:${minute}`);
      const [count] = await redis.multi().incr(counter).expire(counter, 120).exec();
      return Number(count);
    },
    async end(sessions) {
      const all = name('ended');
      const members = sessions.map(([value, score]) => ({ value, score }));
      // Each keeps the time that it was first given.
      if (members.length) await redis.zAdd(all, members, { condition: 'NX' });
      await redis.zRemRangeByScore(all, 0, Date.now());
      return redis.zRange(all, 0, -1);
    },
    async tell(message) {
      const id = randomUUID();
      let [reached, left] = [0, 0];
      const answered = new Promise<void>((done) => {
        waiting.set(id, (more) => {
          reached += more;
          if (--left === 0) done();
        });
        setTimeout(done, PATIENCE - 100).unref();
      });
      // This server hears it too.
      left += (await redis.publish(name('news'), JSON.stringify({ id, from: me, ...message }))) - 1;
      if (left > 0) await answered;
      waiting.delete(id);
      return reached;
    },
  };
  const meet = async () => {
    if (others || !redis.isReady || !ears.isReady) return;
    try {
      noteEnded(await within(found.end([...ended])));
      // A full one answers, and counts nothing.
      await within(found.count('', 0));
      // Some may have looked before this server had told what it knows.
      void found.tell({ ended: [...ended.keys()] }).catch(lose);
      others = found;
      if (isTold) console.warn(`Redis at ${host} is back`);
      isTold = false;
    } catch (reason) {
      lose(reason);
    }
  };
  setInterval(meet, 1000).unref();
  const connected = Promise.all([redis.connect(), ears.connect().then(() => ears.subscribe(name('news'), hear))]);
  await within(connected).then(meet, lose);
}
