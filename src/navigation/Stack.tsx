import { memo, type ReactNode, useEffect, useLayoutEffect, useMemo, useReducer, useRef, useState } from 'react';
import { Header } from './Header';
import { isShownByBrowser, onNavigation } from './history';
import { useInFront } from './presses';
import type { RouteDef } from './route';
import { ScreenBoundary } from './ScreenBoundary';
import { changeScreens, type OpenScreen, ScreenContext, useOpenScreens } from './screens';
import { HeaderContext, type HeaderOptions } from './useScreen';

interface LayerProps {
  name: string;
  shown: boolean;
  slides?: boolean;
  /** The screen has been closed; called when it has slid away. */
  onGone?: () => void;
  children: ReactNode;
}

/** One screen of a stack or a tab: those that are covered stay alive, but can't be seen, read out or pressed. */
export const Layer = ({ name, shown, slides, onGone, children }: LayerProps) => {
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

/** What the stack draws of a route. */
type Definition = Pick<RouteDef, 'title' | 'header'> & { screen: () => ReactNode };

interface ScreenProps {
  screen: OpenScreen;
  definition?: Definition;
  isFirst: boolean;
}

/** A screen under its head. It is drawn anew only when its own parameters or its head change. */
const Screen = memo(({ screen, definition, isFirst }: ScreenProps) => {
  const [options, setOptions] = useReducer((set: HeaderOptions, more: HeaderOptions) => ({ ...set, ...more }), {});
  const content = useMemo(() => definition && <definition.screen />, [definition]);
  const onBack = isFirst ? undefined : () => changeScreens((open) => open.filter(({ key }) => key !== screen.key));
  return (
    <ScreenContext value={screen}>
      <HeaderContext value={setOptions}>
        {!(options.hidden ?? definition?.header === false) && (
          <Header title={definition?.title} {...options} onBack={onBack} />
        )}
        <ScreenBoundary onBack={onBack}>{content}</ScreenBoundary>
      </HeaderContext>
    </ScreenContext>
  );
});

/** The screen that was on top and has just been closed. It stays drawn until it has slid away. */
function useExitAnimation(screens: OpenScreen[]) {
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const last = useRef<{ screens: OpenScreen[]; leaving?: OpenScreen }>({ screens }).current;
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
  return { leaving: last.leaving, onGone };
}

/** The open screens, one over the other. */
export function Stack({ routes }: { routes: Record<string, Definition> }) {
  const open = useOpenScreens();
  // A screen of the other half may open late, when the person has signed out.
  const isOurs = ({ name }: OpenScreen) => !!routes[name];
  const screens = open.filter(isOurs);
  const { leaving, onGone } = useExitAnimation(screens);
  useLayoutEffect(() => {
    if (screens.length < open.length) useOpenScreens.setState((now) => now.filter(isOurs), true);
  }, [open]);
  useEffect(onNavigation, [open]);
  return (
    <div className="relative min-h-0 flex-1">
      {/* One list: a screen that leaves stays the same one, and isn't opened once more. */}
      {[...screens, ...(leaving ? [leaving] : [])].map((screen, index) => (
        <Layer
          key={screen.key}
          name={screen.name}
          shown={index === screens.length - 1}
          slides={index > 0}
          onGone={screen === leaving ? onGone : undefined}
        >
          <Screen screen={screen} definition={routes[screen.name]} isFirst={!index} />
        </Layer>
      ))}
    </div>
  );
}
