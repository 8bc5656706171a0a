import { type EventName, emit, on } from '@/events/bus';
import { openByName, whenClosed, whenRoutesReady } from '@/navigation/NavigationService';
import { lastPressAt } from '@/navigation/presses';
import { bringToFront } from '@/navigation/screens';
import { shownPerson } from '@/platform/shownPerson';
import { type Setting, setting } from '@/platform/store';
import { ApiException } from './ApiException';
import { somethingChanged } from './changes';
import type { RequestOptions } from './Request';
import { onSessionEnd, userUtil } from './session';

export interface SideTenant {
  tenantId: string;
  tenantName: string;
}

/** Who somebody is in one or several side systems: where these share it, one sign-in serves all. */
export interface SideIdentity {
  /** What one can do with it, in the words of the menus: the sign-in says so. */
  serves?: string;
  /** Empty as long as nobody has signed in. */
  token: Setting<string>;
  /** Whom the token speaks for. */
  person: () => string;
  /**
   * Signs in and keeps what came, unless whoever asked has left by then. An account in several tenants gets these instead,
   * to choose from.
   */
  signIn: (
    name: string,
    password: string,
    tenantId?: string,
    isLeft?: () => boolean,
  ) => Promise<SideTenant[] | undefined>;
  /** The tenants of an account, where they can be asked for by its name alone: the sign-in shows them while one types. */
  tenantsOf?: (name: string) => Promise<SideTenant[]>;
}

/** A back end with a sign-in of its own. */
export interface SideSystem {
  /** As its users call it, such as "客户系统". */
  name: string;
  identity: SideIdentity;
  /** The screen that signs in: `SideSignIn` with this description. */
  route: string;
  /** Opens that screen, whoever tells it. */
  overdue: EventName;
  /** Told after somebody has signed in, where more follows than that the screens load again. */
  signedIn?: EventName;
}

/**
 * The token of a side identity. It counts only for the person who signed in with it: another page of this browser may
 * have kept it while somebody else signed in here.
 */
export function sideToken(name: string): Setting<string> {
  const kept = setting<{ token?: string; of?: string }>(name, 'session', {});
  return {
    key: kept.key,
    get() {
      const { token = '', of } = kept.get();
      return of === shownPerson ? token : '';
    },
    set: (token) => kept.set({ token, of: shownPerson }),
    delete: kept.delete,
  };
}

/** The sign-ins that stand open, and who waits for them. */
const opened = new Map<
  SideIdentity,
  { route: string; outcome: Promise<boolean>; resolve: (signedIn: boolean) => void }
>();
/** When a sign-in was left. From then on it opens again only for what the person does, also after a restart. */
const left = new Map<SideIdentity, number>();
const leftBefore = setting<string[]>('leftSignIns', 'session', []);
const leftAt = (identity: SideIdentity) =>
  left.get(identity) ?? (leftBefore.get().includes(identity.token.key) ? 0 : undefined);
function markLeft(identity: SideIdentity, isLeft: boolean) {
  if (isLeft) left.set(identity, performance.now());
  else left.delete(identity);
  const others = leftBefore.get().filter((key) => key !== identity.token.key);
  leftBefore.set(isLeft ? [...others, identity.token.key] : others);
}

/** Declares a back end with a sign-in of its own. */
export function sideSystem(system: SideSystem): SideSystem {
  const { identity, route, overdue } = system;
  on(overdue, async () => {
    // Something may have been opened over it, such as from a notification, and would wait for it unseen.
    const sign = opened.get(identity);
    if (sign) return bringToFront(sign.route);
    let resolve: (signedIn: boolean) => void = () => {};
    const outcome = new Promise<boolean>((done) => {
      resolve = done;
    });
    opened.set(identity, { route, outcome, resolve });
    const isOpen = () => opened.get(identity)?.outcome === outcome;
    await whenRoutesReady;
    if (isOpen() && openByName(route)) await whenClosed(route);
    if (isOpen()) closeSideSignIn(identity, false);
  });
  return system;
}

/** Tells those who wait how a sign-in ended. */
export function closeSideSignIn(identity: SideIdentity, signedIn: boolean) {
  const sign = opened.get(identity);
  opened.delete(identity);
  if (signedIn || sign) markLeft(identity, !signedIn);
  sign?.resolve(signedIn);
  if (signedIn) somethingChanged();
}

// What waits belongs to the person who is leaving: nobody else's sign-in may send it.
onSessionEnd(() => {
  for (const identity of opened.keys()) closeSideSignIn(identity, false);
  left.clear();
});

/** Whether the person has just asked for it, or nobody has left the sign-in yet. */
const mayOpen = (identity: SideIdentity) => {
  const since = leftAt(identity);
  return since === undefined || (lastPressAt() > since && performance.now() - lastPressAt() < 2000);
};

const unsent = (text: string, remedy?: string) =>
  Object.assign(new ApiException(ApiException.ERROR_FORBIDDEN, text), { unsent: true, remedy });

async function signedIn({ identity, overdue, name }: SideSystem, opens: boolean, otherwise = `登录${name}后才能查看`) {
  if (opens) emit(overdue);
  // Asking again opens the sign-in, so the key that asks says that.
  if (!(await opened.get(identity)?.outcome)) throw unsent(otherwise, `登录${name}`);
}

/**
 * Resolves once somebody is signed in there: for questions that name the person or the tenant. What loads `byItself`, as
 * on a home, fails where the sign-in was left: the press that brought the person there didn't ask for it.
 */
export async function whenSignedIn(system: SideSystem, { byItself = false } = {}) {
  const { identity } = system;
  const isLeft = byItself && leftAt(identity) !== undefined;
  if (isLeft || !identity.token.get()) await signedIn(system, !isLeft && mayOpen(identity));
}

/**
 * Sends a call to a side system. What is refused waits for the sign-in, which opens once however many calls were
 * refused, and goes out once more with the new token. If the sign-in is left, the call fails; so does a change that was
 * made in somebody else's name.
 */
export async function sendToSide<Result>(
  system: SideSystem,
  { asks, opensSignIn = true }: Pick<RequestOptions, 'asks' | 'opensSignIn'>,
  attempt: () => Promise<Result>,
) {
  const changes = !asks;
  const { identity, name } = system;
  const [user, person, token] = [userUtil.getUser()?.userGuid, identity.person(), identity.token.get()];
  const opens = opensSignIn && (changes || mayOpen(identity));
  if (token)
    try {
      return await attempt();
    } catch (error) {
      if (!(error instanceof ApiException && error.tokenRefused)) throw error;
    }
  // A late refusal of an older token needs no further sign-in.
  if ([token, ''].includes(identity.token.get()))
    await signedIn(system, opens, changes ? `没有登录${name}，内容没有发送` : undefined);
  const isOther = user !== userUtil.getUser()?.userGuid || (person && person !== identity.person());
  if (changes && isOther) throw unsent(`${name}现在登录的是另一个账号，内容没有发送`);
  return attempt();
}
