import { userUtil } from '@/api/session';
import { isOpen, type OpenScreen } from '@/navigation/screens';
import { shownPerson } from '@/platform/shownPerson';
import { stored } from '@/platform/store';
import { thisTab } from '@/platform/tab';
import { useAuth } from '@/session/AuthContext';

/** What the phone keeps of a form. */
export interface Kept<Draft> {
  draft: Draft;
  /** The key whose sending may have arrived. It is noted before the request goes out: the phone may drop the page then. */
  unsure?: string;
  /** The record that the form changes, as it stood when it was loaded. */
  before?: Draft;
  /** What the form has filled in by itself. */
  filled?: Partial<Draft>;
}

const DAY = 86_400_000;
/** Each record lies under the opening of its screen, from the first letter until it was taken or given up. */
const records = stored<Kept<object>>('formDraft', 'unfinished', DAY);
/** The openings that were left with something in them, by what they are about, the last one first. */
const left = stored<string[]>('formsLeft', 'unfinished', DAY);
/** The openings whose keys are at work, and whose they are. */
const working = new Map<string, string>();
/** For a question that ends the session: what it would cost while a form is still on its way, such as one with photos. */
export const lostByLeaving = () =>
  [...working.values()].includes(shownPerson)
    ? { fact: '刚才提交的内容还在发送，现在退出就不会提交了', danger: true }
    : {};

/** What says which record it is. Two of different kinds may have the same id. */
const NAMES = /^(id|type|kind)$|(Type|Kind)$/;
const OTHER_IDS = /(I[dD]|Guid)$/;

/** The same text for the same thing, in whatever order its fields came, and whatever else is told of it by now. */
const aboutOf = (params: object) =>
  JSON.stringify(params, (_, each) => {
    if (!each || typeof each !== 'object' || Array.isArray(each)) return each;
    if (each instanceof Map) return { entriesOfMap: [...each].sort() };
    const fields = Object.entries(each).sort();
    const names = fields.filter(([name]) => NAMES.test(name) || (!('id' in each) && OTHER_IDS.test(name)));
    return Object.fromEntries(each !== params && names.length ? names : fields);
  });

/**
 * Keeps what stands in an open form. A phone may throw the page away while its camera is open: then the record is found
 * under the opening of the screen. What was left unsent waits for the next form of the same kind about the same thing.
 */
export function keepForm<Draft extends object>({ key, name, params }: OpenScreen) {
  // By whom it was opened says nothing of what it is about.
  const { answerTo: _, claimKey: __, ...about } = (params ?? {}) as { answerTo?: string; claimKey?: string };
  // A form of one company is nothing for another.
  const ofItsKind = left.at(`${userUtil.getUser()?.tenantID}/${name}?${aboutOf(about)}`);
  const opening = thisTab().then((tab) => `${tab}/${key}`);
  const place = opening.then(records.at);
  const { isSignedIn } = useAuth.getState();
  let record: Kept<Draft> | undefined;
  let isAtWork = false;
  let isGivenUp = false;

  let last = Promise.resolve();
  let next: Promise<void> | undefined;
  /** One writing follows the other: each takes all that has changed since the one before. */
  const write = () => {
    next ??= last.then(async () => {
      next = undefined;
      const there = await place;
      await (record ? there.save(record) : there.remove());
    });
    last = next;
    return next;
  };
  const save = async (now?: Kept<Draft>) => {
    if (isGivenUp || (!now && !record)) return;
    record = now;
    await write();
  };

  return {
    save,
    /** What was left of this form, or of an earlier one, if it is still wanted when it is found. */
    async find(isWanted: () => boolean): Promise<(Kept<Draft> & { isOfEarlier?: boolean }) | undefined> {
      const own = (await (await place).load()) as Kept<Draft> | undefined;
      if (!isWanted()) return;
      if (own) record = own;
      if (own) return own;
      for (const earlier of (await ofItsKind.load()) ?? []) {
        const there = records.at(earlier);
        const found = !working.has(earlier) && ((await there.load()) as Kept<Draft> | undefined);
        if (!found || isGivenUp || !isWanted()) continue;
        void save(found);
        void there.remove();
        return { ...found, isOfEarlier: true };
      }
    },
    /** While a key is at work, whoever leaves the form doesn't give up its record, and no other form takes it. */
    async whileSending(work: () => Promise<void>) {
      const own = await opening;
      working.set(own, shownPerson);
      isAtWork = true;
      try {
        await work();
      } finally {
        working.delete(own);
        isAtWork = !isOpen(key);
      }
    },
    /**
     * The form is gone, and what stood in it given up; not so while a key was at work, nor after an expired session, unless it
     * `answers` a screen that is gone too.
     */
    async leave(answers = false) {
      const isExpired = isSignedIn && !useAuth.getState().isSignedIn;
      if (isAtWork || (isExpired && !answers)) {
        const [own, others = []] = await Promise.all([opening, ofItsKind.load()]);
        await ofItsKind.save([own, ...others].slice(0, 9));
      } else {
        record = undefined;
        isGivenUp = true;
        await write();
      }
    },
  };
}
