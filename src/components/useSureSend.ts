import { useRef, useState } from 'react';
import { ApiException, goOnAfter } from '@/api/ApiException';
import { changesSent } from '@/api/changes';
import { answerLost } from '@/api/failures';
import { whileHere } from './whileHere';

/** What became of something that was sent; a refusal is thrown instead. */
export type Fate =
  | 'done'
  /** It surely didn't arrive: sending it again is safe. */
  | 'lost'
  /** No answer came, and nobody can tell yet whether it arrived. */
  | 'unsure';

/** For so long a slow server may still be at something that nobody waits for any more. */
const SLOW = 60_000;

/** Sends something, and tells what became of it; `onTimeout` hears that the server took too long to answer. */
export async function fateOf(request: () => Promise<unknown>, onTimeout?: () => void): Promise<Fate> {
  const before = changesSent();
  try {
    await request();
    return 'done';
  } catch (error) {
    // Where only a question failed that came first, nothing has gone out: nobody needs to look for it.
    if (!(error instanceof ApiException) || error.isRefusal || changesSent() === before) throw error;
    if (error.unsent) return 'lost';
    if (error.timedOut) onTimeout?.();
    // Also where it was taken, and only a question after it got no answer.
    answerLost();
    return 'unsure';
  }
}

interface Open {
  /** What the server said before the sending. */
  before?: string;
  fate?: Fate;
  /** Until then it may still arrive. */
  mayComeUntil: number;
}

/**
 * Sends what must not happen twice, over a network that may lose the answer. `mark` asks the server for a text that the
 * sending changes; without it only the person can find out, so their next sending is their own decision:
 *
 *     const { unsure, settle, send } = useSureSend(async () => (await lastSign())?.signTime ?? '');
 *     const fate = await (unsure ? settle() : send(() => FieldSignApi.AddAttendanceSignV2(form)));
 */
export function useSureSend(mark?: () => Promise<string>) {
  const open = useRef<Open>(undefined);
  const [unsure, setUnsure] = useState(false);

  /**
   * For whoever asks the server for the mark anyway: called before asking, it returns what wants the answer, or nothing
   * when no sending is open.
   */
  const hear = () => {
    const asked = open.current;
    if (!asked || asked.fate || asked.before === undefined) return;
    return (now: string): Fate | undefined => {
      if (asked.fate || (now === asked.before && Date.now() < asked.mayComeUntil)) return;
      asked.fate = now === asked.before ? 'lost' : 'done';
      setUnsure(false);
      return asked.fate;
    };
  };
  /** Asks the server what became of the sending that got no answer. */
  const settle = async (): Promise<Fate> => {
    const asked = open.current;
    const tell = hear();
    if (tell) await mark?.().then(tell, () => {});
    return asked?.fate ?? 'unsure';
  };
  /** `before` spares the question where the mark is known. */
  const send = async (request: () => Promise<unknown>, before?: string): Promise<Fate> => {
    const earlier = before ?? (mark && (await whileHere(mark).catch(goOnAfter)));
    const last = open.current;
    if (last?.fate) open.current = undefined;
    const isRecent = last?.fate === 'lost' && Date.now() < last.mayComeUntil + SLOW;
    // What was given up a moment ago has arrived after all.
    if (isRecent && earlier !== undefined && earlier !== last.before) return 'done';
    let mayComeUntil = 0;
    const fate = await fateOf(request, () => {
      mayComeUntil = Date.now() + SLOW;
    });
    if (fate === 'lost') return fate;
    if (fate === 'unsure') {
      // Nothing to compare with later: only the person can find out.
      if (mark && earlier === undefined) return fate;
      open.current = { before: earlier, mayComeUntil };
      setUnsure(true);
      return settle();
    }
    open.current = undefined;
    setUnsure(false);
    return fate;
  };
  return { unsure, hear, settle, send };
}
