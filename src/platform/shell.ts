import { AppConfig } from '@/config/AppConfig';

/**
 * The native shell, present when the application runs inside it. The shell puts its modules on
 * `window.nativeModules`; in a browser there are none, and every capability falls back to the browser's own means.
 */
declare global {
  interface Window {
    nativeModules?: Record<string, unknown>;
    nativePlatform?: 'android' | 'ios';
    /** Android's API level, or the version of iOS. */
    nativeVersion?: string | number;
    /** The version of the installed shell, "1.4.0". */
    nativeAppVersion?: string;
  }
}

type Method = (...given: unknown[]) => unknown;
const isConstant = (name: string) => /^[A-Z\d_]+$/.test(name);

/** A rejected promise that nobody has to hear of: most calls are only told something. */
function failed(error: unknown) {
  const failure = Promise.reject(error);
  failure.catch(() => {});
  return failure;
}

/**
 * A module of the native shell, or nothing outside the shell and in builds that lack it. An older build may lack some of
 * its methods, and any method may throw: here both are a rejected promise, so that no mood of the shell stops the
 * application. Methods in `mayLack` stay absent, for callers that look whether they are there; constants have names in
 * capitals.
 */
export function shellModule<Module extends object>(
  name: string,
  ...mayLack: (keyof Module & string)[]
): Module | undefined {
  const module = globalThis.window?.nativeModules?.[name] as Record<string, unknown> | undefined;
  if (!module) return undefined;
  return new Proxy({} as Module, {
    get(_, field) {
      const value = module[field as string];
      if (typeof value !== 'function') {
        const stays = value !== undefined || typeof field === 'symbol' || field === 'then';
        if (stays || isConstant(field) || mayLack.includes(field as keyof Module & string)) return value;
        return () => failed(new Error(`${name}.${field} is missing`));
      }
      return (...given: unknown[]) => {
        try {
          const answer = (value as Method).apply(module, given);
          if (answer instanceof Promise) answer.catch(() => {});
          return answer;
        } catch (error) {
          return failed(error);
        }
      };
    },
  });
}

/** What a module answers by calling back. */
export const calledBack = <Answer>(call: (answer: (value: Answer) => void) => unknown) =>
  new Promise<Answer>((resolve, reject) => {
    Promise.resolve(call(resolve)).catch(reject);
  });

const PATIENCE = 3000;
/** The answer, or `otherwise` after a failure or some seconds: the start and the sign-in wait for no silent module. */
export const soon = <Answer>(answer: Promise<Answer>, otherwise: Answer, patience = PATIENCE): Promise<Answer> =>
  Promise.race([
    answer.catch(() => otherwise),
    new Promise<Answer>((resolve) => setTimeout(resolve, patience, otherwise)),
  ]);

export const shellModuleNames = () => Object.keys(globalThis.window?.nativeModules ?? {});

/** The version that is installed: the shell's own, else that of these files. */
export const installedVersion = () => globalThis.window?.nativeAppVersion ?? AppConfig.version;

/** "web" in every browser, whatever phone it runs on. */
export const platform = (): 'android' | 'ios' | 'web' => globalThis.window?.nativePlatform ?? 'web';

/** The version of the phone's system or, in a browser, the browser's name and version. */
export const platformVersion = (): string =>
  String(
    globalThis.window?.nativeVersion ??
      /(?:Edg|Firefox|Chrome|Version)\/\d+/.exec(navigator.userAgent)?.[0].replace('/', ' ') ??
      '',
  );
