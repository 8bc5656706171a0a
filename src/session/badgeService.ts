import type { RequestOptions } from '@/api/Request';

/**
 * The counts of pending work that tiles and tabs show as badges. They come from four sources; each is fetched only
 * for the counts that the user's permissions allow, at most once a minute, and only while a screen with badges is in
 * front. Every answer that the user, the permissions or the data have overtaken is dropped.
 */
export const sources = ['attendance', 'messages', 'pg', 'rw'] as const;
export type BadgeSource = (typeof sources)[number];

export type BadgeField =
  | 'myAuditCount'
  | 'myGuaranteeCount'
  | 'myMessageCount'
  | 'cxAuditCount'
  | 'glAuditCount'
  | 'pgAllAuditCount'
  | 'bgCount'
  | 'newAllAuditCount'
  | 'rwAllAuditCount';
export type BadgeObject = Partial<Record<BadgeField, number>>;

interface Row {
  source: BadgeSource;
  permission: string;
  field: BadgeField;
  /** The field of the source's answer. */
  answer: string;
}

const row = (source: BadgeSource, permission: string, field: BadgeField, answer: string = field): Row => ({
  source,
  permission,
  field,
  answer,
});
const rows: Row[] = [
  row('attendance', 'KaoQinAudit', 'myAuditCount'),
  row('attendance', 'GuaranteeList', 'myGuaranteeCount'),
  row('messages', 'myMessageListPermissions', 'myMessageCount', 'total'),
  row('pg', 'PGReportingWorkAuditList1', 'cxAuditCount'),
  row('pg', 'PGReportingWorkAuditList2', 'glAuditCount'),
  row('pg', 'PGReportingWorkAuditList0', 'pgAllAuditCount', 'allAuditCount'),
  row('pg', 'PGReportingWorkAdd', 'bgCount'),
  row('pg', 'PGReportingWorkMergeAuditList', 'newAllAuditCount'),
  row('rw', 'RWReportingWorkAuditList', 'rwAllAuditCount', 'allAuditCount'),
];

type FetchBadges = (options: RequestOptions, context: { operatorID: string }) => Promise<unknown>;

interface Options {
  api: Record<BadgeSource, FetchBadges>;
  now?: () => number;
  /** Milliseconds that a fetched source stays fresh. */
  maxAge?: number;
}

interface Ticket {
  source: BadgeSource;
  generation: number;
  version: number;
  messageVersion: number;
}

interface MessageTicket {
  generation: number;
  operatorID: string;
  version: number;
}

/** A whole number from 0 on, also when it comes as a text; anything else is no count. */
function countValue(value: unknown): number | undefined {
  if (typeof value !== 'number' && !(typeof value === 'string' && value.trim())) return undefined;
  const count = Number(value);
  return Number.isSafeInteger(count) && count >= 0 ? count : undefined;
}

const badgeRoutes = new Set(['Home', 'Home2', 'Home3', 'HomeWorkbench', 'WorkSpace', 'SearchMenu', 'Me']);
/** Whether the screen of that name shows badges. */
export const isBadgeRefreshRoute = (name: string | undefined) => !!name && badgeRoutes.has(name);

export function createBadgeService({ api, now = () => Date.now(), maxAge = 60_000 }: Options) {
  let operatorID: string | null = null;
  let permissions: ReadonlySet<string> = new Set();
  let badges: BadgeObject = {};
  let generation = 0;
  let messageVersion = 0;
  const versions = new Map<BadgeSource, number>();
  const fetchTimes = new Map<BadgeSource, number>();
  const stale = new Set<BadgeSource>(sources);
  const inFlight = new Map<BadgeSource, { ticket: Ticket; promise: Promise<boolean> }>();
  const subscribers = new Set<(badges: BadgeObject) => void>();

  const fieldsFor = (source: BadgeSource) =>
    rows.filter((entry) => entry.source === source && permissions.has(entry.permission));
  const versionOf = (source: BadgeSource) => versions.get(source) ?? 0;
  const isCurrent = (ticket: Ticket) => ticket.generation === generation && ticket.version === versionOf(ticket.source);

  const publish = () => {
    for (const listener of subscribers) listener({ ...badges });
  };

  const invalidate = (which: readonly BadgeSource[] = sources) => {
    for (const source of which) {
      stale.add(source);
      versions.set(source, versionOf(source) + 1);
      if (source === 'messages') messageVersion++;
    }
  };

  const reset = () => {
    generation++;
    operatorID = null;
    permissions = new Set();
    badges = {};
    inFlight.clear();
    fetchTimes.clear();
    invalidate();
    publish();
  };

  /** Takes the counts of an answer over: all of them, or none when one is no count. */
  function takeOver(ticket: Ticket, wanted: Row[], answer: Record<string, unknown>) {
    if (ticket.source === 'messages' && !Array.isArray(answer?.rows)) throw new Error('no rows');
    const taken: BadgeObject = {};
    for (const { field, answer: name } of wanted) {
      // A screen has begun a newer request for unread messages: its total counts.
      if (field === 'myMessageCount' && ticket.messageVersion !== messageVersion) continue;
      const count = countValue(answer?.[name]);
      if (count === undefined) throw new Error(`${name} is no count`);
      taken[field] = count;
    }
    badges = { ...badges, ...taken };
    fetchTimes.set(ticket.source, now());
    stale.delete(ticket.source);
    publish();
  }

  function refreshSource(source: BadgeSource): Promise<boolean> {
    const running = inFlight.get(source);
    if (running && isCurrent(running.ticket)) return running.promise;
    const version = versionOf(source) + 1;
    versions.set(source, version);
    if (source === 'messages') messageVersion++;
    const ticket: Ticket = { source, generation, version, messageVersion };
    const wanted = fieldsFor(source);
    const fetch = async () => {
      await Promise.resolve();
      try {
        if (!isCurrent(ticket) || !operatorID) return false;
        const answer = await api[source]({ showError: false }, { operatorID });
        if (!isCurrent(ticket)) return false;
        takeOver(ticket, wanted, answer as Record<string, unknown>);
        return true;
      } catch {
        if (isCurrent(ticket)) stale.add(source);
        return false;
      } finally {
        if (inFlight.get(source)?.ticket === ticket) inFlight.delete(source);
      }
    };
    const promise = fetch();
    inFlight.set(source, { ticket, promise });
    return promise;
  }

  return {
    /** Says who is signed in and what they may see. */
    configure(user: { operatorID?: string | null; permissions?: readonly { name: string }[] }) {
      const names = new Set((user.permissions ?? []).map((permission) => permission.name));
      const changed = names.size !== permissions.size || [...names].some((name) => !permissions.has(name));
      if ((user.operatorID || null) !== operatorID) reset();
      operatorID = user.operatorID || null;
      permissions = names;
      if (!changed) return;
      const allowed = new Set(sources.flatMap(fieldsFor).map((entry) => entry.field));
      badges = Object.fromEntries(Object.entries(badges).filter(([field]) => allowed.has(field as BadgeField)));
      invalidate();
      publish();
    },
    getSnapshot: (): BadgeObject => ({ ...badges }),
    subscribe(listener: (badges: BadgeObject) => void) {
      subscribers.add(listener);
      return () => {
        subscribers.delete(listener);
      };
    },
    /** Forgets the user and everything fetched. */
    reset,
    /** Marks sources to be fetched again, whatever their age. */
    invalidate,
    /** Fetches what is due. `visible` says whether a screen with badges is in front of an active application. */
    refresh({ visible = false, force = false, sources: which = sources as readonly BadgeSource[] } = {}) {
      if (!visible || !operatorID) return Promise.resolve([]);
      const isDue = (source: BadgeSource) =>
        force || stale.has(source) || now() - (fetchTimes.get(source) ?? Number.NEGATIVE_INFINITY) >= maxAge;
      return Promise.all(which.filter((source) => fieldsFor(source).length && isDue(source)).map(refreshSource));
    },
    /** Called just before a screen loads a page of unread messages; its answer then keeps the badge up to date. */
    beginMessageRequest(operator: string): MessageTicket | null {
      if (!operator || operator !== operatorID || !permissions.has('myMessageListPermissions')) return null;
      return { generation, operatorID: operator, version: ++messageVersion };
    },
    completeMessageRequest(ticket: MessageTicket | null, answer: { rows?: unknown; total?: unknown }) {
      if (!ticket || ticket.generation !== generation || ticket.operatorID !== operatorID) return;
      const count = countValue(answer.total);
      if (ticket.version !== messageVersion || !Array.isArray(answer.rows) || count === undefined) return;
      badges = { ...badges, myMessageCount: count };
      publish();
    },
  };
}
