import { type ComponentType, createContext, type ReactNode, useContext, useEffect, useReducer } from 'react';
import { AppEventNames } from '@/events/app';
import { useEvent } from '@/events/bus';
import { reloadOnce } from '@/platform/code';
import { ScreenBones } from './ScreenBones';

// biome-ignore lint/suspicious/noExplicitAny: a screen takes what its own hook reads; the table only draws it
type AnyScreen = ComponentType<any>;

const OpenAnew = createContext(() => {});
/** Opens the screen around it as if it had just been called up: nothing stays of what it has shown. */
export const useOpenAnew = () => useContext(OpenAnew);

interface LazyScreen {
  (): ReactNode;
  preload(): Promise<void>;
}

/** Stands in place of what could not be fetched, a screen or a card; the home's lie on a dark ground. */
export const NotFetched = ({ onRetry }: { onRetry: () => void }) => (
  <div
    role="alert"
    className="flex flex-1 flex-col items-center justify-center gap-4 rounded-l bg-page p-6 text-center"
  >
    <p className="type-15">页面没有加载出来，请检查网络</p>
    <button
      type="button"
      className="type-15 min-h-11 rounded-m bg-action px-6 font-semibold text-on-action shadow-edge"
      onClick={onRetry}
    >
      重新加载
    </button>
  </div>
);

/**
 * A screen whose code arrives when it is first opened; `meanwhile` keeps its place. Its type stays out of the route
 * table, so that a screen may name other routes without the table depending on itself.
 */
export function screen(code: () => Promise<unknown>, meanwhile: ReactNode = null): LazyScreen {
  let Ready: AnyScreen | undefined;
  const preload = async () => {
    Ready ??= ((await code()) as { default: AnyScreen }).default;
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each line of a route table
  const Screen = () => {
    const [failed, update] = useReducer((_: boolean, failed: boolean) => failed, false);
    const [, drawn] = useReducer((count: number) => count + 1, 0);
    const [opening, openAnew] = useReducer((count: number) => count + 1, 0);
    const load = () =>
      preload().then(drawn, async () => {
        if (!(await reloadOnce())) update(true);
      });
    // What was "09:12" or "今天" is "昨天" after midnight, also where nothing is loaded again.
    useEvent(AppEventNames.NEW_DAY, () => drawn());
    // The code may arrive between this drawing and its effect.
    const Code = Ready;
    useEffect(() => {
      if (!Code) void load();
    }, []);
    if (Code)
      return (
        <OpenAnew value={openAnew}>
          <Code key={opening} />
        </OpenAnew>
      );
    if (!failed) return meanwhile;
    return (
      <NotFetched
        onRetry={() => {
          update(false);
          void load();
        }}
      />
    );
  };
  return Object.assign(Screen, { preload });
}

export interface RouteDef<Params = unknown, Answer = unknown> {
  /** A text or a translation key; a screen may set another while it is shown. */
  title?: string;
  /** False for a screen that draws its own head. */
  header?: false;
  screen: LazyScreen;
  /** The address of the hosted page that it shows. A build without one offers this screen nowhere. */
  page?: string;
  /** Parameters with which the tests open the screen. */
  example?: Params;
  /** Only a type: what the screen answers to the one that asked (`useAsk`, `useAnswer`). */
  answer?: Answer;
}

type Definition<Params> = Omit<RouteDef<Params>, 'screen' | 'example' | 'answer'> & {
  screen: () => Promise<unknown>;
} & (undefined extends Params ? { example?: Params } : { example: Params });

/**
 * One line of a feature's route table: `ApplyDetail: route<{ id: string }>({ title, screen, example })`. A screen that is
 * opened for its answer names that as well: `PickTrips: route<{ day: string }, Trip[]>(…)`.
 */
export const route = <Params = undefined, Answer = never>(
  definition: Definition<Params>,
): RouteDef<Params, Answer> => ({
  ...definition,
  // A screen without a head fills the window with something else, such as the camera's picture.
  screen: screen(definition.screen, definition.header === false ? null : <ScreenBones />),
});

/** The names of a table's screens that this build offers. */
// biome-ignore lint/suspicious/noExplicitAny: the parameters are the screens' own business here
export const offeredIn = (table: Record<string, RouteDef<any>>) =>
  Object.entries(table).flatMap(([name, { page }]) => (page === '' ? [] : name));

/** Declares the parameters that a route takes, from its line in the table. */
export type ParamsOf<Route> = Route extends RouteDef<infer Params> ? Params : never;

/** Declares what a route answers to the screen that opened it. */
export type AnswerOf<Route> = Route extends RouteDef<infer _, infer Answer> ? Answer : never;
