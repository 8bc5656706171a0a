import { setting } from '@/platform/store';

declare global {
  interface Window {
    /** What the page's head has asked for before any code had come (see `index.html`). */
    askedAhead?: { address: string; answer: Promise<{ token: string; response: Response }> };
  }
}

/** What people open the application for: the clock on the home. */
const isWaitedFor = (address: string) => /\/FindAttendanceDayRecord\?operatorGuid=[^&]+$/.test(address);
/** The next start asks for the same. */
const remembered = setting('askedAhead', 'session', '');

/** The answer to a question that the page's head has asked already, with the same token; each serves once. */
export async function answeredAhead(address: string, token?: string): Promise<Response | undefined> {
  if (!isWaitedFor(address)) return undefined;
  if (remembered.get() !== address) remembered.set(address);
  const ahead = globalThis.window?.askedAhead;
  delete window.askedAhead;
  // Later on the page asks because something has changed.
  if (ahead?.address !== address || performance.now() > 20_000) return undefined;
  const answer = await ahead.answer.catch((error) => {
    // It has waited as long as any question does: another one would only double that.
    if (error instanceof DOMException && error.name === 'TimeoutError') throw error;
    return undefined;
  });
  return answer?.token === token ? answer?.response : undefined;
}
