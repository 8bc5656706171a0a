import { useEffect, useRef, useState } from 'react';

/** What `public/bridge.js` posts as soon as its page runs. */
export const RUNNING = '{"running":true}';
const LOAD_LIMIT = 20_000;
const SIGN_LIMIT = 2000;

/** `unseen`: it may be there, or be missing, or its site may have refused to be shown inside another one. */
type Sight = 'loading' | 'shown' | 'unseen' | 'failed';

/**
 * Whether a page in a frame has appeared. A browser says "loaded" of a missing page too, and lets nobody look into
 * another site's; so a page counts as shown when it gives a sign of itself. One that gives none stays in sight.
 */
export function useSight(url: URL | undefined, attempt: number) {
  const [sight, setSight] = useState<Sight>('loading');
  const known = useRef({ hasLoaded: false, running: false, timer: 0 }).current;
  const expect = (otherwise: Sight, limit: number) => {
    clearTimeout(known.timer);
    known.timer = window.setTimeout(() => setSight(known.running ? 'shown' : otherwise), limit);
  };
  useEffect(() => {
    Object.assign(known, { hasLoaded: false, running: false });
    setSight('loading');
    if (url) expect('failed', LOAD_LIMIT);
    return () => clearTimeout(known.timer);
  }, [url?.href, attempt]);
  return {
    sight,
    /** The page has posted something. */
    onSign(message: unknown) {
      if (message === RUNNING) known.running = true;
      if (!known.hasLoaded) return;
      clearTimeout(known.timer);
      setSight('shown');
    },
    /** The frame has loaded a page: the first one, or one that a link led to. */
    onLoad(visible: boolean) {
      clearTimeout(known.timer);
      setSight('shown');
      known.hasLoaded = true;
      if (!visible && !known.running) expect('unseen', SIGN_LIMIT);
      known.running = false;
    },
  };
}
