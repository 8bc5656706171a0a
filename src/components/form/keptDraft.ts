import { userUtil } from '@/api/session';
import { shownPerson } from '@/platform/shownPerson';
import { stored } from '@/platform/store';
import { thisTab } from '@/platform/tab';
import { useAuth } from '@/session/AuthContext';

interface Kept<Draft> {
  draft: Draft;
  /** The key whose sending got no answer. It is noted before the request goes out: the phone may drop the page then. */
  unsure?: string;
  /** The record that the form changes, as it stood when it was loaded. */
  before?: Draft;
}

const DAY = 86_400_000;
/** So often at most a record is written while somebody types. */
const PAUSE = 200;
const kept = stored<Kept<object>>('formDraft', 'unfinished', DAY);
/** Forms that were left while they sent, under whose they are. */
const sending = new Map<string, Promise<unknown>>();
/** For a question that ends the session: what it would cost while a form is still on its way, such as one with photos. */
export const lostByLeaving = () =>
  [...sending.keys()].some((way) => way.startsWith(`${shownPerson}/`))
    ? { fact: '刚才提交的内容还在发送，现在退出就不会提交了', danger: true }
    : {};

/** The same text for the same content, in whatever order its fields came. */
const contentOf = (value: unknown) =>
  JSON.stringify(value, (_, each) => {
    if (!each || typeof each !== 'object' || Array.isArray(each)) return each;
    if (each instanceof Map) return { entriesOfMap: [...each].sort() };
    return Object.fromEntries(Object.entries(each).sort());
  });

/**
 * Keeps what stands in an open form. A phone may throw the page away while its camera is open: then the record is found
 * under the opening of the screen. Where the form is left before its record was taken, since the session expired or the
 * answer was slow, it waits for the next form of the same kind about the same thing.
 */
export function keepDraft<Draft extends object>({ key, name, params }: { key: string; name: string; params?: object }) {
  // By whom it was opened says nothing of what it is about.
  const { answerTo: _, claimKey: __, ...about } = (params ?? {}) as { answerTo?: string; claimKey?: string };
  // A form of one company is nothing for another.
  const place = `${userUtil.getUser()?.tenantID}/${name}?${contentOf(about)}`;
  const way = `${shownPerson}/${place}`;
  const next = kept.at(place);
  let where = thisTab().then((tab) => kept.at(`${tab}/${key}`));
  let record: Kept<Draft> | undefined;
  let isSending = false;
  let isLeft = false;
  let isClosed = false;
  let pause: ReturnType<typeof setTimeout> | undefined;
  let isLate = false;
  const { isSignedIn } = useAuth.getState();

  const write = async () => {
    isLate = false;
    const now = record;
    const there = await where;
    await (now ? there.save(now) : there.remove());
  };
  const catchUp = async () => {
    if (isLate) await write();
  };
  const change = (now?: Kept<Draft>) => {
    if (isClosed) return;
    record = now;
    isLate = true;
    if (pause) return;
    void write();
    pause = setTimeout(() => {
      pause = undefined;
      void catchUp();
    }, PAUSE);
  };
  // A hidden page may be gone before the pause is over.
  document.addEventListener('visibilitychange', catchUp);
  const close = () => {
    isClosed = true;
    clearTimeout(pause);
    document.removeEventListener('visibilitychange', catchUp);
  };

  return {
    /** What was left of this form, or of an earlier one. */
    async find(): Promise<(Kept<Draft> & { isOfEarlier?: boolean }) | undefined> {
      const earlier = sending.get(way);
      const open = (await (await where).load()) as Kept<Draft> | undefined;
      if (open) {
        record = open;
        return open;
      }
      await earlier;
      const left = (await next.load()) as Kept<Draft> | undefined;
      if (!left || isLeft) return;
      change(left);
      void next.remove();
      return { ...left, isOfEarlier: true };
    },
    save: (draft: Draft, before?: Draft) => change({ ...record, draft, before }),
    /** Notes what is known of a sending. It doesn't wait long for a slow phone. */
    async note(draft: Draft, unsure?: string) {
      record = { ...record, draft, unsure };
      await Promise.race([write(), new Promise((resolve) => setTimeout(resolve, 1000))]);
    },
    /** The record was taken. */
    drop() {
      isSending = false;
      change();
    },
    /** While a key is at work, whoever leaves the form doesn't give up its record. */
    async whileSending(work: () => Promise<void>) {
      isSending = true;
      const end = work()
        .catch((error) => console.error(error))
        .then(async () => {
          isSending = false;
          if (!isLeft) return;
          await catchUp();
          close();
        });
      sending.set(way, end);
      await end;
      if (sending.get(way) === end) sending.delete(way);
    },
    /**
     * The form is gone. Answers whether its record stays: it does while it is being sent, and after an expired session, unless
     * it `answers` a screen that is gone too.
     */
    leave(answers = false) {
      isLeft = true;
      const opening = where;
      const isExpired = isSignedIn && !useAuth.getState().isSignedIn;
      const stays = isSending || (isExpired && !answers);
      if (stays) {
        where = Promise.resolve(next);
        if (record) void write();
      }
      if (!isSending) close();
      void opening.then((own) => own.remove());
      return stays;
    },
  };
}
