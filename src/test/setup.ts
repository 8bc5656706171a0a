import { cleanup, configure } from '@testing-library/react';
import { afterEach, beforeAll, beforeEach, vi } from 'vitest';
import { forgetEvents } from '@/api/changes';
import { forgetFailures } from '@/api/failures';
import { forgetIds } from '@/api/ids';
import { useEntries } from '@/components/overlay/overlay';
import { useLock } from '@/components/signIn/Unlocked';
import { useOpenScreens } from '@/navigation/screens';
import { clearUnfinishedWork, eraseEntries } from '@/platform/store';
import { useAuth } from '@/session/AuthContext';
import { badgeService } from '@/session/badges';
import { featureTexts, updateI18n } from '@/translations';
import { untilMidnight } from '@/utils/companyTime';
import { useToasts } from '@/utils/toast';
import { app } from '../../server/app';
import { shiftClock } from './clock';
import { freshCompany, requestHeaders } from './sandbox';
import { FetchedUpload } from './upload';

// The first opening of a screen fetches its code, which a busy machine does slowly.
configure({ asyncUtilTimeout: 20_000 });

// What tests work out from today stays true until they end: in a day's last minutes the next one begins early.
if (untilMidnight() < 5 * 60_000) shiftClock(untilMidnight());

// What a test has left running asks nobody after its end, not even a server that happens to run on this machine.
globalThis.fetch = () => new Promise(() => {});

/** The number of the running test. */
let running = 0;

/** Requests reach the sandbox without a network; each test has a company of its own. */
beforeAll(() => updateI18n(['zh-CN']).then(featureTexts));
beforeEach(() => {
  // The files share their modules, and with them these stores.
  useAuth.setState(useAuth.getInitialState(), true);
  useLock.setState(useLock.getInitialState(), true);
  useToasts.setState([], true);
  useEntries.setState([], true);
  useOpenScreens.setState([], true);
  freshCompany();
  const mine = ++running;
  vi.stubGlobal('fetch', async (url: string, init: RequestInit = {}) => {
    const headers = { ...(init.headers as Record<string, string>), ...requestHeaders() };
    const answer = await app.request(url, { ...init, headers });
    // What a test has asked and not waited for isn't the next one's matter. Only the end of a session is waited for.
    return running === mine || url.startsWith('/session/') ? answer : new Promise(() => {});
  });
  vi.stubGlobal('XMLHttpRequest', FetchedUpload);
  Element.prototype.scrollTo ??= () => {};
  Element.prototype.scrollIntoView ??= () => {};
});
afterEach(async () => {
  vi.useRealTimers();
  running++;
  cleanup();
  forgetEvents();
  forgetFailures();
  forgetIds();
  vi.restoreAllMocks();
  vi.unstubAllGlobals();
  localStorage.clear();
  sessionStorage.clear();
  badgeService.reset();
  // A form that was closed while it sent would keep its record a moment later.
  await clearUnfinishedWork();
  await eraseEntries(() => true);
});
