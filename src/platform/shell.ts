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

/**
 * A module of the native shell, or nothing outside the shell and in builds that lack it. An older build may lack some of
 * its methods, any method may throw, and any may answer at once: here all of them answer by a promise, so that no mood
 * of the shell stops the application. Methods in `mayLack` stay absent, for callers that look whether they are there;
 * constants have names in capitals.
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
        const stays = value != null || typeof field === 'symbol' || field === 'then';
        if (stays || isConstant(field) || mayLack.includes(field as keyof Module & string)) return value;
      }
      return (...given: unknown[]) => {
        const call = async () => {
          if (!value) throw new Error(`${name}.${String(field)} is missing`);
          return (value as Method).apply(module, given);
        };
        const answer = call();
        // Most calls are only told something: nobody has to hear that they failed.
        answer.catch(() => {});
        return answer;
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
/** How long somebody may take to read a question of the phone's and to answer it. */
export const READING = 30_000;

/** The answer; a module that says nothing for so many milliseconds has failed. */
export async function inTime<Answer>(answer: Promise<Answer>, patience = PATIENCE): Promise<Answer> {
  let timer: ReturnType<typeof setTimeout> | undefined;
  const silence = new Promise<never>((_, reject) => {
    const failure = Object.assign(new Error('手机没有回应，请再试一次'), { code: 'NoAnswer' });
    timer = setTimeout(reject, patience, failure);
  });
  try {
    return await Promise.race([answer, silence]);
  } finally {
    clearTimeout(timer);
  }
}

/** The answer, or `otherwise` after a failure or some seconds: the start and the sign-in wait for no silent module. */
export const soon = <Answer>(answer: Promise<Answer>, otherwise: Answer, patience = PATIENCE): Promise<Answer> =>
  inTime(answer, patience).catch(() => otherwise);

export const shellModuleNames = () => Object.keys(globalThis.window?.nativeModules ?? {});

/** The version that is installed: the shell's own, else that of these files. */
export const installedVersion = () => globalThis.window?.nativeAppVersion ?? AppConfig.version;

/** "web" in every browser, whatever phone it runs on. */
export const platform = (): 'android' | 'ios' | 'web' => globalThis.window?.nativePlatform ?? 'web';

/** Whether this is an iPhone or an iPad, in the shell or in a browser. */
export const isApple = () => platform() === 'ios' || /iP(hone|ad|od)/.test(globalThis.navigator?.userAgent ?? '');

/** The version of the phone's system or, in a browser, the browser's name and version. */
export const platformVersion = (): string =>
  String(
    globalThis.window?.nativeVersion ??
      /(?:Edg|Firefox|Chrome|Version)\/\d+/.exec(navigator.userAgent)?.[0].replace('/', ' ') ??
      '',
  );
