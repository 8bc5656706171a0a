import { useCallback, useEffect, useMemo, useRef } from 'react';
import { type Answer, open, type ParamArgs, type RouteName } from './NavigationService';
import { useRoute } from './screens';
import { useScreen } from './useScreen';

/**
 * Answers between screens. Each asking screen keeps here what it does with an answer, under its own key. Only that key
 * travels, so a page reload loses nothing, and only the screen that asked is answered.
 */
const asking = new Map<string, (answer: unknown) => void>();
/** Answers that came before the asking part of the screen stood again after a reload. */
const early = new Map<string, unknown>();

/** Takes the answers to a key; returns what ends it. */
export function hear(key: string, take: (answer: unknown) => void) {
  if (asking.has(key)) console.error(`two parts of a screen ask alike, name their fields: ${key}`);
  asking.set(key, take);
  if (early.has(key)) take(early.get(key));
  early.delete(key);
  return () => {
    asking.delete(key);
  };
}

/** Gives an answer to whoever asked under that key. */
export function tell(key: string, answer: unknown) {
  const take = asking.get(key);
  if (take) take(answer);
  else early.set(key, answer);
}

/**
 * Opens another screen and hears its answer:
 * `const askTrips = useAsk('PickTrips', (trips) => patch({ trips })); … askTrips({ day })`.
 * Where one screen asks the same twice (two fields for people), `field` tells the answers apart. Nothing opens for a screen
 * that was left meanwhile, such as while its picture was uploading.
 */
export function useAsk<Name extends RouteName>(name: Name, onAnswer: (answer: Answer<Name>) => void, field = '') {
  const route = useRoute();
  const { isLeft } = useScreen();
  const key = `${route.key}/${name}/${field}`;
  const latest = useRef(onAnswer);
  latest.current = onAnswer;
  useEffect(() => hear(key, (answer) => latest.current(answer as Answer<Name>)), [key]);
  return useCallback(
    (...[params]: ParamArgs<Name>) => void (isLeft() || open(name, { ...params, answerTo: key })),
    [key, isLeft],
  );
}

/**
 * Hands an answer to the screen that asked, and closes this one: `const answer = useAnswer<'PickTrips'>()`. A screen that
 * is also opened for itself finds in `answer.asked` whether anybody waits.
 */
export function useAnswer<Name extends RouteName>() {
  const { back, isLeft } = useScreen();
  const { answerTo } = (useRoute().params ?? {}) as { answerTo?: string };
  return useMemo(() => {
    const give = (answer: Answer<Name>) => {
      // Whoever has left it doesn't want its answer any more. Where nobody has asked, a choice leads nowhere.
      if (isLeft() || !answerTo) return;
      back();
      tell(answerTo, answer);
    };
    /** Hands over what holds so far, and this screen stays open: whoever goes back keeps it. */
    const soFar = (answer: Answer<Name>) => answerTo && tell(answerTo, answer);
    return Object.assign(give, { asked: !!answerTo, soFar });
  }, [back, isLeft, answerTo]);
}
