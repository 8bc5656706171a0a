import { useEffect, useRef } from 'react';
import { shownPerson } from '@/platform/shownPerson';
import { whenRoutesReady } from './NavigationService';
import { DOUBLE_TAP, onBackKey } from './presses';
import { changeScreens, closeScreens, type OpenScreen, openScreens } from './screens';

/**
 * Keeps the browser's history in step with the screens, so that the phone's back key closes what is on top: first an
 * open sheet, then the screen. Every pushed screen and every open sheet is one history entry; its depth stands in
 * `history.state`. `history.go` answers later, so until its `popstate` came nothing else is moved.
 */
const STORE = 'navigation';
/** So near to the window's side a swipe begins. */
const EDGE = 30;
interface OpenSheet {
  close: () => void;
  isOpen: boolean;
}
const sheets: OpenSheet[] = [];
/** The screens as they stood at each depth, for the forward key. */
const visited: OpenScreen[][] = [];
let depth = 0;
let moving = false;
/** Where each depth's entry lies in the browser's history, as far as it is known. */
let places: number[] = [];

/** Safari, and every other browser on an iPhone. */
const isWebKit = /^Apple/.test(globalThis.navigator?.vendor);
/** Started from the home screen: no other page lies before this one. */
const standsAlone = () => !!globalThis.matchMedia?.('(display-mode: standalone)').matches;
/**
 * An iPhone's back key skips an entry that was written long after the last touch, together with the one below. What
 * opened by itself gets its entry with the next press. Until then the back key leaves the entry below, and that closes
 * the screen just as well; unless there is none below.
 */
const mayWrite = () => !isWebKit || navigator.userActivation.isActive || (!depth && standsAlone());

/** Where the last finger came down: a swipe from an edge moves through the history. */
let touchedAt = Number.NaN;
/** When a key on the page last went back through the browser's history, and how long that may take. */
let pressedAt = Number.NEGATIVE_INFINITY;
const UNDER_WAY = 1000;
let shownByBrowser = false;
/** Whether the browser has just shown a move itself, as an iPhone does under the finger: then the screens don't slide. */
export const isShownByBrowser = () => shownByBrowser;

function write(method: 'pushState' | 'replaceState') {
  history[method]({ depth }, '');
  places[depth] = history.length - 1;
}

function sync() {
  const open = openScreens();
  // After a reload the screens stand only once their table has come: until then there is nothing to compare with.
  if (moving || !open.length) return;
  const wanted = open.length - 1 + sheets.length;
  if (!sheets.length) visited[wanted] = open;
  if (wanted > depth) visited.length = wanted + 1;
  while (depth < wanted && mayWrite()) {
    depth++;
    write('pushState');
  }
  if (depth > wanted) {
    moving = true;
    travel(wanted);
  }
}

/**
 * Goes back to a depth. The pages that somebody visited inside a frame have entries of their own in between, which
 * `history.go` counts too. iPhones from before 2026 don't tell at which of them they stand: only a new one is surely the last.
 */
function travel(wanted: number) {
  const { navigation } = globalThis as { navigation?: Navigation };
  const entry = navigation?.entries()[(navigation.currentEntry?.index ?? 0) + wanted - depth];
  if (!entry) {
    const [first, own] = [places[wanted + 1], places[depth]];
    places.length = wanted + 1;
    if (!first) return history.go(wanted - depth);
    if (own !== history.length - 1) history.pushState({ depth }, '');
    return history.go(first - history.length);
  }
  // What became of it, `popstate` tells.
  const { committed, finished } = navigation!.traverseTo(entry.key);
  committed?.catch(() => {});
  finished?.catch(() => {});
}

/** Closes the sheet on top. One that stays, since it is saving, gets its history entry back. */
function closeTop() {
  const sheet = sheets.pop()!;
  const place = sheets.length;
  sheet.close();
  setTimeout(() => {
    if (!sheet.isOpen) return;
    sheets.splice(place, 0, sheet);
    sync();
  });
}

/** What the phone's back key does, as a key on the page: a hosted page first goes back within itself. */
export function pressBack() {
  const now = performance.now();
  // The second tap of a double press may come before anything has moved.
  if (now - pressedAt < DOUBLE_TAP) return;
  pressedAt = now;
  history.back();
}

const depthIn = (state: { depth?: number } | null) => state?.depth ?? 0;

function onPopState(event: Partial<PopStateEvent>) {
  const target = depthIn(event.state);
  const isSwipe = isWebKit && (touchedAt < EDGE || touchedAt > innerWidth - EDGE);
  shownByBrowser = event.hasUAVisualTransition ?? isSwipe;
  setTimeout(() => {
    shownByBrowser = false;
  });
  const from = depth;
  depth = target;
  if (moving) moving = false;
  else if (target < from) {
    if (performance.now() - pressedAt > UNDER_WAY) onBackKey();
    let steps = from - target;
    while (steps > 0 && sheets.length) {
      steps--;
      closeTop();
    }
    if (steps > 0) closeScreens(steps);
  } else {
    const before = visited[target];
    // Not after a sign-out: what stands there was the last person's.
    if (before && before[0]?.key === openScreens()[0]?.key) changeScreens(() => before);
  }
  sync();
}

const isPlain = (value: unknown): boolean =>
  value === null ||
  (value instanceof Map && [...value].every(isPlain)) ||
  ['string', 'number', 'boolean', 'undefined'].includes(typeof value) ||
  (Array.isArray(value) && value.every(isPlain)) ||
  (typeof value === 'object' &&
    Object.getPrototypeOf(value) === Object.prototype &&
    Object.values(value as object).every(isPlain));

/** Maps, such as a cart, are kept as a list of their entries. */
const packMap = (_: string, value: unknown) => (value instanceof Map ? { entriesOfMap: [...value] } : value);
const unpackMap = (_: string, value: { entriesOfMap?: [unknown, unknown][] } | null) =>
  value?.entriesOfMap ? new Map(value.entriesOfMap) : value;

interface Note {
  screens: OpenScreen[];
  person: string;
  places?: number[];
}

/** Notes the screens for a page reload, up to the first one that it couldn't rebuild: functions and live records stay in memory. */
function note() {
  const open = openScreens();
  const stop = open.findIndex(({ params }) => !isPlain(params));
  const screens = open.slice(0, stop < 0 ? undefined : Math.max(stop, 1));
  try {
    if (open.length) sessionStorage.setItem(STORE, JSON.stringify({ screens, person: shownPerson, places }, packMap));
  } catch {}
}

/** Called after every change of the screens. */
export function onNavigation() {
  sync();
  note();
}

/** The screens to open after a page reload, if they stood on that one, and belong to who looks at it. */
export function restoredScreens(first: string): OpenScreen[] | undefined {
  depth = depthIn(history.state);
  if (!depth) write('replaceState');
  try {
    const { screens, person, places: before = [] } = JSON.parse(sessionStorage.getItem(STORE) ?? '', unpackMap) as Note;
    if (!places.length) places = before;
    // At the start of the page the code is chosen before it is known who looks at it.
    const isOwn = !shownPerson || person === shownPerson;
    return isOwn && screens[0]?.name === first && screens.every(({ key, name }) => key && name) ? screens : undefined;
  } catch {
    return undefined;
  }
}

export function startHistory() {
  const whileStarted = new AbortController();
  const { signal } = whileStarted;
  addEventListener('popstate', onPopState, { signal });
  // An iPhone forgets the note now and then while nobody looks.
  document.addEventListener('visibilitychange', note, { signal });
  if (isWebKit) {
    for (const press of ['click', 'keydown']) addEventListener(press, sync, { signal, capture: true });
    const onTouch = ({ touches }: TouchEvent) => {
      touchedAt = touches[0]?.clientX ?? Number.NaN;
    };
    addEventListener('touchstart', onTouch, { signal, passive: true });
  }
  // Somebody may have pressed the back key while the screens were being drawn.
  const { state } = history;
  if (depthIn(state) !== depth) onPopState({ state });
  void whenRoutesReady.then(sync);
  return () => {
    whileStarted.abort();
    // Nobody hears any more how a move ends that is under way.
    moving = false;
  };
}

/** While `open`, the phone's back key calls `close` instead of leaving the screen. */
export function useBackCloses(open: boolean, close: () => void) {
  const latest = useRef(close);
  latest.current = close;
  useEffect(() => {
    if (!open) return;
    const sheet = { close: () => latest.current(), isOpen: true };
    sheets.push(sheet);
    sync();
    return () => {
      sheet.isOpen = false;
      const place = sheets.indexOf(sheet);
      if (place < 0) return;
      sheets.splice(place, 1);
      // A sheet that closes as the next one opens hands its history entry on.
      queueMicrotask(sync);
    };
  }, [open]);
}
