import { writtenBy } from '@/api/ids';
import { type UserInfo, userUtil } from '@/api/session';
import { AppConfig, companySites } from '@/config/AppConfig';
import { installedVersion, platform } from '@/platform/shell';
import { getLocales } from '@/translations';
import { asSent, NUMBER } from '@/utils/normalized';
import { webAddress } from '@/utils/webAddress';

/**
 * How a hosted page and the application talk: the page posts short commands, the application answers with texts and
 * with a record about itself. `public/bridge.js` is the page's side.
 */

/** Where an address leads: a path is one on the application's own site. */
export const hostedAddress = (text: string | undefined) =>
  webAddress(text, text?.startsWith('/') ? location.origin : undefined);

/** Whether a page belongs to the company. Only such a page is heard, and gets to know who uses the application. */
export function isCompanyPage(address: URL): boolean {
  const services = userUtil.getUser()?.serviceAddressInfoOutputs ?? [];
  const sites = [...companySites, ...services.map(({ serviceUrl }) => serviceUrl)];
  return sites.some((site) => hostedAddress(site)?.origin === address.origin);
}

/**
 * Whether a page's scripts may run. On the application's own site they would have all its rights, so only the pages
 * that come with it have them: somebody may have uploaded the rest.
 */
export const mayRunScripts = ({ origin, pathname }: URL) =>
  origin !== location.origin || /^\/(legal|sandbox\/pages)\//.test(pathname);

interface Command {
  command: string;
  payload?: unknown;
}

/** Reads what a page has posted: a record with its command or, where the page speaks in bare words, the word. */
export function readCommand(text: unknown, words = false): Command | undefined {
  if (typeof text !== 'string' || !text) return undefined;
  if (words) return { command: text };
  try {
    const message = JSON.parse(text) as Partial<Command> | null;
    return typeof message?.command === 'string' ? (message as Command) : undefined;
  } catch {
    return undefined;
  }
}

/** What each page may know: the application in a few words. */
export const aboutApp = () => ({
  platform: platform(),
  bundleId: AppConfig.bundleId,
  name: AppConfig.displayName,
  version: installedVersion(),
});

/** What a screen may hand on to its page. */
export interface PageParams {
  userinfo?: Partial<UserInfo> | null;
  guid?: string | null;
}

/** The whole record: the application, the phone's language if it tells one, and what the screen was opened with. */
export function appInfo({ userinfo = null, guid = null }: PageParams) {
  const [systemLanguage] = getLocales()[0]?.split('-') ?? [];
  return {
    ...aboutApp(),
    ...(systemLanguage && { systemLanguage }),
    userinfo,
    guid: guid && writtenBy(AppConfig.BASE_URL, guid),
  };
}

/** What a page gets: it knows the back end, and so whoever uses the application as the back end writes them. */
export const forPage = (record: object): object => JSON.parse(JSON.stringify(asSent(record)).replaceAll(NUMBER, ''));
