import { type ComponentType, type ReactNode, useEffect, useReducer } from 'react';
import { setting } from '@/platform/store';

// biome-ignore lint/suspicious/noExplicitAny: a screen takes what its own hook reads; the table only draws it
type AnyScreen = ComponentType<any>;

export interface LazyScreen {
  (): ReactNode;
  preload(): Promise<void>;
}

const reloadedFor = setting('reloadedForMissingFile', 'device', 0);

/** The build that this page came from may be gone from the server: one reload brings the new one. */
function reloadOnce() {
  if (Date.now() - reloadedFor.get() < 60_000) return false;
  reloadedFor.set(Date.now());
  location.reload();
  return true;
}

/**
 * A screen whose code arrives when it is first opened; `meanwhile` keeps its place. Its type stays out of the route table, so that a screen may
 * name other routes without the table depending on itself.
 */
export function screen(load: () => Promise<unknown>, meanwhile: ReactNode = null): LazyScreen {
  let Ready: AnyScreen | undefined;
  const preload = async () => {
    Ready ??= ((await load()) as { default: AnyScreen }).default;
  };
  // biome-ignore lint/correctness/noComponentHookFactories: called once for each line of a route table
  const Screen = () => {
    const [failed, update] = useReducer((_: boolean, failed: boolean) => failed, false);
    const [, drawn] = useReducer((count: number) => count + 1, 0);
    const fetch = () =>
      preload().then(drawn, () => {
        if (!reloadOnce()) update(true);
      });
    useEffect(() => {
      if (!Ready) void fetch();
    }, []);
    if (Ready) return <Ready />;
    if (!failed) return meanwhile;
    return (
      <div role="alert" className="flex flex-1 flex-col items-center justify-center gap-4 p-6 text-center">
        <p>页面没有加载出来，请检查网络</p>
        <button
          type="button"
          className="rounded-m bg-action px-6 py-3 font-semibold text-on-action"
          onClick={() => {
            update(false);
            void fetch();
          }}
        >
          重新加载
        </button>
      </div>
    );
  };
  return Object.assign(Screen, { preload });
}

export interface RouteDef<Params = unknown> {
  /** A text or a translation key; a screen may set another while it is shown. */
  title?: string;
  /** False for a screen that draws its own head. */
  header?: false;
  screen: LazyScreen;
  /** Parameters with which the tests open the screen. */
  example?: Params;
}

type Definition<Params> = Omit<RouteDef<Params>, 'screen' | 'example'> & {
  screen: () => Promise<unknown>;
} & (undefined extends Params ? { example?: Params } : { example: Params });

/** One line of a feature's route table: `ApplyDetail: route<{ id: string }>({ title, screen, example })`. */
export const route = <Params = undefined>(definition: Definition<Params>): RouteDef<Params> => ({
  ...definition,
  screen: screen(definition.screen),
});

/** Declares the parameters that a route takes, from its line in the table. */
export type ParamsOf<Route> = Route extends RouteDef<infer Params> ? Params : never;
