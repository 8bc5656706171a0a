import {
  createNavigatorFactory,
  type NavigationState,
  type ParamListBase,
  StackRouter,
  TabRouter,
  useNavigationBuilder,
} from '@react-navigation/core';
import { type ReactNode, useRef } from 'react';
import { Header } from './Header';
import { ScreenBoundary } from './ScreenBoundary';
import type { HeaderOptions } from './useScreen';

export interface ScreenOptions extends HeaderOptions {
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
  children: ReactNode;
}

/** One screen of a stack or a tab: those that are covered stay alive, but can't be seen, read out or pressed. */
const Layer = ({ name, shown, slides, children }: LayerProps) => (
  <div
    data-screen={name}
    inert={!shown}
    className={`absolute inset-0 flex flex-col bg-page ${shown ? '' : 'invisible'} ${slides ? 'screen-in' : ''}`}
  >
    {children}
  </div>
);

function StackNavigator(props: NavigatorProps) {
  const { state, descriptors, NavigationContent } = useRouter(StackRouter, props);
  return (
    <NavigationContent>
      <div className="relative min-h-0 flex-1">
        {state.routes.map((route, index) => {
          const descriptor = descriptors[route.key];
          if (!descriptor) return null;
          const { options, navigation } = descriptor;
          const onBack = index > 0 ? () => navigation.goBack() : undefined;
          return (
            <Layer key={route.key} name={route.name} shown={index === state.index} slides={index > 0}>
              {options.header !== false && <Header {...options} onBack={onBack} />}
              <ScreenBoundary onBack={onBack}>{descriptor.render()}</ScreenBoundary>
            </Layer>
          );
        })}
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
