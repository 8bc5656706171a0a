import type { LucideIcon } from 'lucide-react';
import { createContext, useContext, useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { fromHere, type Here } from './here';
import type { ParamArgs, Params, RouteName } from './NavigationService';
import {
  changeScreen,
  newScreen,
  type OpenScreen,
  openScreens,
  useIsFocused,
  useOpenScreens,
  useRoute,
} from './screens';

/** A button of the head: a word, or an icon whose label is spoken. */
export interface HeaderButton {
  label: string;
  icon?: LucideIcon;
  /** While what it returns is still running, another press does nothing. */
  onPress: () => unknown;
  disabled?: boolean;
}

export interface HeaderOptions {
  title?: string;
  /** Stands in the title's place for a while, such as the number of ticked rows. */
  insteadOfTitle?: string;
  /** Leaves the whole window to the screen. */
  hidden?: boolean;
  /** In place of the back arrow. Without work of its own it is the way back under another name. */
  left?: Omit<HeaderButton, 'onPress'> & Partial<Pick<HeaderButton, 'onPress'>>;
  right?: HeaderButton | (HeaderButton | false | undefined)[] | false;
}

/** With `isLeft` and `push` a screen's work ends with it, and covers nothing else. */
interface Screen<Name extends RouteName> extends Here {
  params: Params<Name> extends infer P ? (undefined extends P ? Partial<NonNullable<P>> : P) : never;
  /** Closes this screen, whatever is on top; does nothing once it is gone. */
  back: () => void;
  /** Closes this screen and those below it, `count` in all. */
  close: (count: number) => void;
  /** Puts another screen in this one's place, if it is still open: the way back leads past this one. */
  replace: <Next extends RouteName>(name: Next, ...params: ParamArgs<Next>) => void;
  /** Changes what the screen was opened with; a page reload opens it with that. */
  setParams: (changed: Partial<NonNullable<Params<Name>>>) => void;
}

/** How a screen sets its own head. */
export const HeaderContext = createContext<(options: HeaderOptions) => void>(() => {});

/** What a screen knows of itself: `const { params, back } = useScreen<'ApplyDetail'>()`. */
export function useScreen<Name extends RouteName>(): Screen<Name> {
  const { key, params } = useRoute();
  return useMemo(() => {
    /** Nobody is asked about what isn't saved: the screen itself says that it is done. */
    const change = (next: (open: OpenScreen[], place: number) => OpenScreen[]) => {
      const open = openScreens();
      const place = open.findIndex((screen) => screen.key === key);
      if (place >= 0) useOpenScreens.setState(next(open, place), true);
    };
    const close = (count: number) =>
      change((open, place) => [...open.slice(0, Math.max(1, place + 1 - count)), ...open.slice(place + 1)]);
    return {
      ...fromHere(key),
      params: (params ?? {}) as Screen<Name>['params'],
      back: () => close(1),
      close,
      replace: (name, ...[given]) => change((open, place) => open.with(place, newScreen(name, given as object))),
      setParams: (changed) => changeScreen(key, { params: { ...params, ...changed } }),
    };
  }, [key, params]);
}

/** Sets the head of the screen while it is shown. The handlers may change with every drawing. */
export function useHeader(options: HeaderOptions) {
  const setOptions = useContext(HeaderContext);
  const latest = useRef(options);
  latest.current = options;
  const working = useRef(false);
  const buttons = (side: 'left' | 'right') =>
    [options[side]].flat().map((button, index) => {
      if (!button) return undefined;
      if (!button.onPress) return button;
      const onPress = async () => {
        const now = [latest.current[side]].flat()[index];
        // The way back is always open.
        if (!now || (side === 'right' && working.current)) return;
        const work = now.onPress?.();
        if (side === 'left' || !(work instanceof Promise)) return;
        working.current = true;
        // Whoever started the work has told the user when it fails.
        await work.catch(() => {});
        working.current = false;
      };
      return { ...button, onPress };
    });
  const look = JSON.stringify([options.title, options.insteadOfTitle, options.hidden, options.left, options.right]);
  useLayoutEffect(() => {
    setOptions({
      ...(options.title !== undefined && { title: options.title }),
      insteadOfTitle: options.insteadOfTitle,
      ...(options.hidden !== undefined && { hidden: options.hidden }),
      left: buttons('left')[0],
      right: buttons('right') as HeaderOptions['right'],
    });
  }, [setOptions, look]);
}

/** Runs each time the screen comes to the front, the first time included; what it returns runs when it is left. */
export function useOnFocus(effect: () => undefined | (() => void) | unknown) {
  const focused = useIsFocused();
  const latest = useRef(effect);
  latest.current = effect;
  useEffect(() => {
    if (!focused) return;
    const leave = latest.current();
    return typeof leave === 'function' ? () => leave() : undefined;
  }, [focused]);
}
