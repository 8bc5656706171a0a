import { useCallback, useEffect, useRef, useState } from 'react';
import { type Announcement, type Banner, BaseApiService, type HomePageComponent } from '@/api/BaseApiService';
import { isOwnSession, onSessionEnd, signedInUser } from '@/api/session';
import { AppEventNames } from '@/events/app';
import { type EventName, event, useEvent } from '@/events/bus';
import { homeSelectedFuncMenu } from '@/menus/homeMenu';
import { useOnFocus } from '@/navigation/useScreen';
import { type Stored, stored } from '@/platform/store';

/** Something the homes keep on the phone, so that it shows at once. */
export interface Kept<Data> {
  store: Stored<Data>;
  /** Asks the server; without an answer worth keeping, what is there stays. */
  load: () => Promise<Data | undefined>;
  /** After these the server is asked again. */
  events: EventName[];
}

/** A home was pulled down. Most of what it shows is loaded again anyway; this is for what the phone keeps. */
export const HOME_PULLED = event('HomePulled');

const HOUR = 3_600_000;
const quietly = { showError: false };

export const companyName: Kept<string> = {
  store: stored('abbreviationName', 'session', 24 * HOUR),
  load: async () => (await BaseApiService.GetAbbreviationById(quietly)) || undefined,
  events: [AppEventNames.UPDATE_ABBREVIATION],
};

/** An empty list is kept too: the default picture then shows for a day without another question. */
export const banners: Kept<Banner[]> = {
  store: stored('bannerPicData', 'session', 24 * HOUR),
  load: () => BaseApiService.GetBannerListByMobile(quietly),
  events: [AppEventNames.CREATE_OR_UPDATE_BANNER, AppEventNames.CATCH_UP, HOME_PULLED],
};

/** Nothing is kept too: a notice that was withdrawn goes. */
export const notice: Kept<Partial<Announcement>> = {
  store: stored('noticeMessageData', 'session', HOUR),
  load: async () => (await BaseApiService.GetNoticeTopOneInList(quietly)) ?? {},
  events: [AppEventNames.CREATE_ATTENDANCE_NOTICE_REFRESH, AppEventNames.CATCH_UP, HOME_PULLED],
};

/** Each kind of widget stands once: at its first place, as its last record has it. */
export const eachOnce = (components: HomePageComponent[]) => [
  ...new Map(components.map((component) => [component.code, component])).values(),
];

/** The widgets of the person's workbench, as administrators composed it. */
export const workbench: Kept<HomePageComponent[]> = {
  store: stored('homePageComponentList', 'session'),
  load: async () => eachOnce(await BaseApiService.GetHomePageComponentList(quietly)),
  events: [AppEventNames.WIDGET_ORDER_CHANGED],
};

/** What this page has read of the store already: a first frame draws it without waiting. */
const read = new Map<string, unknown>();
onSessionEnd(() => read.clear());

export const remembered = <Data>({ key }: Stored<Data>) => read.get(key) as Data | undefined;
export const remember = <Data>({ key }: Stored<Data>, data: Data) => void read.set(key, data);

/** Reads what the homes keep, before their first frame. */
export async function readAhead() {
  const person = (await signedInUser())?.userGuid;
  const all: [Stored<unknown>, id?: string][] = [
    [companyName.store],
    [banners.store],
    [notice.store],
    [workbench.store],
    [homeSelectedFuncMenu, person],
  ];
  await Promise.all(all.map(async ([store, id]) => remember(store, await store.load(id))));
}

/**
 * The stored value at once, else the server's; asked again on its events and by the returned function. `fresh` asks the
 * server at each visit, whatever is stored. A failure leaves what is shown.
 */
export function useCached<Data>({ store, load, events }: Kept<Data>, fresh = false) {
  const [data, setData] = useState(() => remembered(store));
  const [state, setState] = useState<'loading' | 'answered' | 'failed'>('loading');
  const open = useRef(true);
  const show = useCallback((next: Data) => {
    remember(store, next);
    setData(next);
  }, []);

  const refresh = useCallback(async () => {
    try {
      const next = await load();
      // An answer that comes after signing out belongs to nobody.
      if (!open.current) return;
      setState('answered');
      if (next === undefined) return;
      show(next);
      if (await isOwnSession()) await store.save(next);
    } catch {
      setState('failed');
    }
  }, []);

  useEffect(() => {
    open.current = true;
    void store.load().then((found) => {
      if (!open.current) return;
      if (found !== undefined) show(found);
      if (fresh || found === undefined) void refresh();
    });
    return () => {
      open.current = false;
    };
  }, []);
  useEvent(events, () => void refresh());
  const visits = useRef(0);
  useOnFocus(() => {
    if (visits.current++ && fresh) void refresh();
  });
  return { data, loading: state === 'loading' && data === undefined, failed: state === 'failed', refresh };
}
