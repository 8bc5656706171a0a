import { act, type RenderResult, render, waitFor } from '@testing-library/react';
import { createElement } from 'react';
import { vi } from 'vitest';
import { userUtil } from '@/api/session';
import { App } from '@/app/App';
import { AppScreen, AuthScreen } from '@/app/AppContainer';
import { hasRoute, knownRoutes, openByName, routesReady } from '@/navigation/NavigationService';
import type { RouteDef } from '@/navigation/route';
import { useAuth } from '@/session/AuthContext';
import { companyOf } from '../../server/sandbox';
import { PASSWORD } from '../../server/sandbox/base/people';
import { enter } from './enter';

let count = 0;
let mood: string | undefined;
/** Whom the last test has left signed in: of another company, whose people have the same ids. */
let userBefore = userUtil.getUser();

/** The sandbox's company of the running test: change its records, or look at what arrived. */
export const company = () => companyOf(`test-${count}`);
export const freshCompany = () => {
  count++;
  mood = undefined;
  userBefore = userUtil.getUser();
};
/** From now on every back end answers like this; nothing sets it right again. */
export const setMood = (next?: 'empty' | 'refuse' | 'error' | 'garbled' | 'slow') => {
  mood = next;
};
export const requestHeaders = (): Record<string, string> => ({
  'x-sandbox-company': `test-${count}`,
  ...(mood ? { 'x-sandbox-mood': mood } : {}),
});

/** The server does what is sent next to this operation, but its answer doesn't come. */
export function loseAnswer(operation: string) {
  const real = fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    const answer = await real(url, init);
    if (!url.includes(operation)) return answer;
    vi.stubGlobal('fetch', real);
    throw new TypeError('network');
  });
}

/** Somebody is faster: this happens right before the operation arrives, when all has been read. */
export function rightBefore(operation: string, work: () => unknown) {
  const real = fetch;
  vi.stubGlobal('fetch', async (url: string, init?: RequestInit) => {
    if (url.includes(operation)) {
      vi.stubGlobal('fetch', real);
      await work();
    }
    return real(url, init);
  });
}

/** The sample people by what they may do. */
export const accounts = { employee: '20418', leader: '20107', administrator: '10001' } as const;

/** Signs one of them in. */
export const signIn = (who: keyof typeof accounts = 'employee') => enter(accounts[who], PASSWORD);

/** Signs somebody in, opens the application and, on top of the tabs, the screen of that name. */
export async function openScreen(
  name: string,
  params?: object,
  who: keyof typeof accounts = 'employee',
): Promise<RenderResult> {
  // Signing in anew would end what the person has signed in to besides.
  const user = userUtil.getUser();
  const isIn = user !== userBefore && user?.userGuid === company().guidOf(accounts[who]);
  if (!isIn) await signIn(who);
  // The barest home stays below: nothing of it is found beside the screen's own.
  useAuth.setState({ isSignedIn: true, policyAgree: true, homeMode: 1 });
  await Promise.all([AppScreen.preload(), AuthScreen.preload()]);
  const view = render(createElement('div', { id: 'root' }, createElement(App)));
  dispatchEvent(new Event('pointerdown'));
  // The first test of a file waits here for all the screens' tables, which takes long on a busy machine.
  await waitFor(
    () => {
      if (!hasRoute(name)) throw new Error(`no route ${name}`);
    },
    { timeout: 15_000 },
  );
  // So does the first one of a screen for its code: what looks for something on it has less patience.
  const { appRoutes } = await import('@/app/routes');
  await (appRoutes as Record<string, RouteDef>)[name]?.screen.preload();
  await act(async () => void openByName(name, params));
  return view;
}

/** As if this build had screens of these names too. */
export const pretendScreens = (...names: string[]) => act(() => routesReady([...(knownRoutes() ?? []), ...names]));
