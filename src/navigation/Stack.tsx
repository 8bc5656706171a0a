import {
  createNavigatorFactory,
  type NavigationState,
  type ParamListBase,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/core';
import { type ReactNode, useLayoutEffect, useReducer, useRef, useState } from 'react';
import { Header } from './Header';
import { isShownByBrowser } from './history';
import { useInFront } from './presses';
import { ScreenBoundary } from './ScreenBoundary';
import type { HeaderOptions } from './useScreen';

interface ScreenOptions extends HeaderOptions {
  header?: false;
}

interface NavigatorProps {
  children: ReactNode;
  initialRouteName?: string;
  screenOptions?: ScreenOptions;
}

interface ScreenProps {
  name: string;
  component: () => ReactNode;
  options?: ScreenOptions;
}

/** What the router makes of a navigator's children: its state, and how to draw each of its screens. */
const useRouter = (router: typeof StackRouter | typeof TabRouter, props: NavigatorProps) =>
  useNavigationBuilder<NavigationState<ParamListBase>, object, Record<string, never>, ScreenOptions, never>(
    router as never,
    props as never,
  );

interface LayerProps {
  name: string;
  shown: boolean;
  slides?: boolean;
  /** The screen has been closed; called when it has slid away. */
  onGone?: () => void;
  children: ReactNode;
}

/** One screen of a stack or a tab: those that are covered stay alive, but can't be seen, read out or pressed. */
const Layer = ({ name, shown, slides, onGone, children }: LayerProps) => {
  const layer = useRef<HTMLDivElement>(null);
  const [stoodAtOnce] = useState(isShownByBrowser);
  const motion = onGone ? 'screen-out' : slides && !stoodAtOnce ? 'screen-in' : '';
  const isLeaving = !!onGone;
  useInFront(shown);
  useLayoutEffect(() => {
    // Whoever wants no motion sees none.
    if (isLeaving && !layer.current?.getAnimations?.().length) onGone?.();
  }, [isLeaving]);
  return (
    <div
      ref={layer}
      data-screen={name}
      inert={!shown}
      aria-hidden={isLeaving || undefined}
      onAnimationEnd={({ target }) => target === layer.current && onGone?.()}
      className={`wide sides-0 absolute inset-0 flex flex-col bg-page ${shown || isLeaving ? '' : 'invisible'} ${motion}`}
    >
      {children}
    </div>
  );
};

interface Drawn {
  key: string;
  name: string;
  content: ReactNode;
  /** Of a screen that leaves. */
  onGone?: () => void;
}

/** The screen that was on top and has just been closed. It stays drawn until it has slid away. */
function useExitAnimation(screens: Drawn[]) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const last = useRef<{ screens: Drawn[]; leaving?: Drawn }>({ screens }).current;
  const [top, before] = [screens.at(-1), last.screens.at(-1)];
  if (before && top?.key !== before.key) {
    const isBack = last.screens.some(({ key }) => key === top?.key) && !screens.some(({ key }) => key === before.key);
    last.leaving = isBack && !isShownByBrowser() ? before : undefined;
  }
  last.screens = screens;
  const onGone = () => {
    last.leaving = undefined;
    redraw();
  };
  return last.leaving ? [{ ...last.leaving, onGone }] : [];
}

function StackNavigator(props: NavigatorProps) {
  const { state, descriptors, NavigationContent } = useRouter(StackRouter, props);
  const screens = state.routes.flatMap(({ key, name }, index): Drawn[] => {
    const descriptor = descriptors[key];
    if (!descriptor) return [];
    const { options, navigation } = descriptor;
    const onBack = index > 0 ? () => navigation.goBack() : undefined;
    const content = (
      <>
        {options.header !== false && <Header {...options} onBack={onBack} />}
        <ScreenBoundary onBack={onBack}>{descriptor.render()}</ScreenBoundary>
      </>
    );
    return [{ key, name, content }];
  });
  const leaving = useExitAnimation(screens);
  return (
    <NavigationContent>
      <div className="relative min-h-0 flex-1">
        {/* One list: a screen that leaves stays the same one, and isn't opened once more. */}
        {[...screens, ...leaving].map(({ key, name, content, onGone }, index) => (
          <Layer key={key} name={name} shown={index === state.index} slides={index > 0} onGone={onGone}>
            {content}
          </Layer>
        ))}
      </div>
    </NavigationContent>
  );
}

export interface TabBarProps {
  current: string;
  onSelect: (name: string) => void;
}

function TabNavigator({ tabBar: TabBar, ...props }: NavigatorProps & { tabBar: (props: TabBarProps) => ReactNode }) {
  const { state, descriptors, navigation, NavigationContent } = useRouter(TabRouter, props);
  const opened = useRef(new Set<string>()).current;
  const current = state.routes[state.index];
  if (current) opened.add(current.key);
  return (
    <NavigationContent>
      <div className="relative min-h-0 flex-1">
        {state.routes.map(
          (route, index) =>
            opened.has(route.key) && (
              <Layer key={route.key} name={route.name} shown={index === state.index}>
                <ScreenBoundary>{descriptors[route.key]?.render()}</ScreenBoundary>
              </Layer>
            ),
        )}
      </div>
      <TabBar current={current?.name ?? ''} onSelect={(name) => navigation.navigate(name)} />
    </NavigationContent>
  );
}

interface Navigator<Extra = object> {
  Navigator: (props: NavigatorProps & Extra) => ReactNode;
  Screen: (props: ScreenProps) => ReactNode;
}

export const createStack: () => Navigator = createNavigatorFactory(StackNavigator);
export const createTabs: () => Navigator<{ tabBar: (props: TabBarProps) => ReactNode }> =
  createNavigatorFactory(TabNavigator);
