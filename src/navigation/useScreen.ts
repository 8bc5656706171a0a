import { StackActions, useIsFocused, useNavigation, useRoute } from '@react-navigation/core';
import type { LucideIcon } from 'lucide-react';
import { useEffect, useLayoutEffect, useMemo, useRef } from 'react';
import { fromHere, type Here } from './here';
import type { ParamArgs, Params, RouteName } from './NavigationService';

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
}

/** What a screen knows of itself: `const { params, back } = useScreen<'ApplyDetail'>()`. */
export function useScreen<Name extends RouteName>(): Screen<Name> {
  const navigation = useNavigation();
  const route = useRoute();
  return useMemo(() => {
    const close = (count: number) => {
      const state = navigation.getState();
      if (!state?.routes.some((open) => open.key === route.key)) return;
      if (state.type === 'stack')
        navigation.dispatch({ ...StackActions.pop(count), source: route.key, target: state.key });
      else navigation.goBack();
    };
    const replace: Screen<Name>['replace'] = (name, ...[params]) => {
      const { key: target, routes } = navigation.getState() ?? {};
      if (routes?.some((open) => open.key === route.key))
        navigation.dispatch({ ...StackActions.replace(name, params), source: route.key, target });
    };
    const params = (route.params ?? {}) as Screen<Name>['params'];
    return { ...fromHere(route.key), params, back: () => close(1), close, replace };
  }, [navigation, route.key, route.params]);
}

/** Sets the head of the screen while it is shown. The handlers may change with every drawing. */
export function useHeader(options: HeaderOptions) {
  const navigation = useNavigation();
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
    navigation.setOptions({
      ...(options.title !== undefined && { title: options.title }),
      insteadOfTitle: options.insteadOfTitle,
      ...(options.hidden !== undefined && { header: options.hidden ? false : undefined }),
      left: buttons('left')[0],
      right: buttons('right').filter(Boolean),
    });
  }, [navigation, look]);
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
