import { useEffect, useRef, useState } from 'react';
import { useBackCloses } from '@/navigation/history';
import { guardScreen, useIsFocused, useRoute } from '@/navigation/screens';
import { useScreen } from '@/navigation/useScreen';
import { ask } from './overlay/dialogs';
import { useEntries } from './overlay/overlay';

/** For what was changed of something that stands already. */
export const mayDropChanges = () =>
  ask('离开后，刚才的改动不会保留', { yes: '放弃改动', no: '继续编辑', danger: true });
const mayGiveUp = () => ask('离开后，填写的内容不会保留', { yes: '放弃内容', no: '继续填写', danger: true });

/**
 * Asks once before somebody leaves a screen on which something isn't saved, whichever way: by the head's back key, the
 * phone's, a swipe, or a press that opens another place. The screen's own `back` and `close` don't ask: it calls them
 * when the work is done.
 */
export function useUnsavedChanges(unsaved: boolean, mayLeave: () => Promise<boolean> = mayGiveUp) {
  const { key } = useRoute();
  const { back } = useScreen();
  const isInFront = useIsFocused();
  const question = useRef<{ answer: () => void }>(undefined);
  const [asking, setAsking] = useState(false);
  const isAsking = useRef(false);
  const leave = async (go: () => void) => {
    if (isAsking.current) return;
    isAsking.current = true;
    setAsking(true);
    const answer = mayLeave();
    question.current = useEntries.getState().at(-1);
    const isAgreed = await answer;
    question.current = undefined;
    if (isAgreed) go();
    isAsking.current = false;
    setAsking(false);
  };
  // With an entry of its own in the browser's history the phone's back key leaves the screen's own one in place.
  useBackCloses(isInFront && unsaved && !asking, () => leave(back));
  // Work that ends meanwhile closes the screen, and there is nothing left to ask: an answer would close the next one.
  useEffect(() => () => question.current?.answer(), [isInFront]);

  const latest = useRef(leave);
  latest.current = leave;
  useEffect(() => (unsaved ? guardScreen(key, (close) => void latest.current(close)) : undefined), [key, unsaved]);
}
