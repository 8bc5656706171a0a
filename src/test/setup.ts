import { cleanup, configure } from '@testing-library/react';
import { afterEach, beforeAll, beforeEach, vi } from 'vitest';
import { useEntries } from '@/components/overlay/overlay';
import { useLock } from '@/components/signIn/Unlocked';
import { useAuth } from '@/session/AuthContext';
import { featureTexts, updateI18n } from '@/translations';
import { useToasts } from '@/utils/toast';
import { app } from '../../server/app';
import { freshCompany, requestHeaders } from './sandbox';

// The first opening of a screen fetches its code, which a busy machine does slowly.
configure({ asyncUtilTimeout: 10_000 });

/** Requests reach the sandbox without a network; each test has a company of its own. */
beforeAll(() => updateI18n(['zh-CN']).then(featureTexts));
beforeEach(() => {
  // The files share their modules, and with them these stores.
  useAuth.setState(useAuth.getInitialState(), true);
  useLock.setState(useLock.getInitialState(), true);
  freshCompany();
  vi.stubGlobal('fetch', (url: string, init: RequestInit = {}) =>
    app.request(url, { ...init, headers: { ...(init.headers as Record<string, string>), ...requestHeaders() } }),
  );
  Element.prototype.scrollTo ??= () => {};
  Element.prototype.scrollIntoView ??= () => {};
});
afterEach(() => {
  cleanup();
  vi.unstubAllGlobals();
  useToasts.setState([], true);
  useEntries.setState([], true);
  localStorage.clear();
  sessionStorage.clear();
});
