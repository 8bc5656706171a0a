import { createStore, del, entries, get, set } from 'idb-keyval';
import { filesIn, withBytes, withFiles } from './fileBytes';

/**
 * Everything the application keeps on the phone. Each key is declared once, with the one it belongs to:
 *
 * - `device`: stays, whoever uses the phone;
 * - `person`: stays, and is filed under the signed-in person;
 * - `session`: goes when the session ends, whoever ended it;
 * - `unfinished`: what the person was working on. It is filed under them, outlives an expired session, and goes when
 *   they sign out themselves. Only `stored` takes it.
 *
 * `stored` holds records (asynchronous, with an optional lifetime), `setting` holds small values that the first
 * frame needs (synchronous). A full or damaged store never throws: reading gives nothing, and what could not be
 * written is kept in memory until the page closes.
 */
export type Scope = 'device' | 'person' | 'session' | 'unfinished';

let person = '';
/** Tells the stores whose entries the scope "person" means. */
export const setPerson = (userGuid: string) => {
  person = userGuid;
};

interface Entry {
  data: unknown;
  scope: Scope;
  /** Whose unfinished work it is. */
  owner?: string;
  expires?: number;
  /** Its files stand there as their bytes. */
  hasBytes?: boolean;
}

const memory = new Map<string, Entry>();
const database = globalThis.indexedDB ? createStore('velkor072', 'storage') : undefined;
/** A browser may refuse the database with an exception in place of a rejected promise. */
const attempt = async <Result>(work: () => Promise<Result>) => {
  try {
    return await work();
  } catch {
    return undefined;
  }
};

async function read(id: string): Promise<Entry | undefined> {
  const held = memory.get(id);
  if (held || !database) return held;
  const entry = await attempt(() => get<Entry>(id, database));
  return entry?.hasBytes ? { ...entry, data: withFiles(entry.data) } : entry;
}

async function write(id: string, entry: Entry) {
  memory.delete(id);
  if (database)
    try {
      const files = filesIn(entry.data);
      if (!files.length) return await set(id, entry, database);
      // Safari takes no files in private browsing. Until their bytes are read the entry waits in memory; what is written
      // or erased meanwhile counts.
      memory.set(id, entry);
      const data = await withBytes(entry.data, files);
      if (memory.get(id) !== entry) return;
      await set(id, { ...entry, data, hasBytes: true }, database);
      if (memory.get(id) === entry) memory.delete(id);
      return;
    } catch (error) {
      console.warn('storage is full or damaged', id, error);
    }
  memory.set(id, entry);
}

async function erase(id: string) {
  memory.delete(id);
  if (database) await attempt(() => del(id, database));
}

export interface Stored<Data> {
  readonly key: string;
  /** The record, or nothing when it is absent or its lifetime has passed. `id` files several records under one key. */
  load(id?: string): Promise<Data | undefined>;
  save(data: Data, id?: string): Promise<void>;
  remove(id?: string): Promise<void>;
}

/** Declares a record of the asynchronous store; without a lifetime (in milliseconds) it stays until it is removed. */
export function stored<Data>(key: string, scope: Scope, lifetime?: number): Stored<Data> {
  const file = (id = scope === 'person' ? person : undefined) =>
    [key, scope === 'unfinished' && person, id].filter(Boolean).join('/');
  return {
    key,
    async load(id) {
      const entry = await read(file(id));
      return entry && (!entry.expires || entry.expires > Date.now()) ? (entry.data as Data) : undefined;
    },
    save: (data, id) => write(file(id), { data, scope, owner: person, expires: lifetime && Date.now() + lifetime }),
    remove: (id) => erase(file(id)),
  };
}

export interface Setting<Value> {
  readonly key: string;
  get(): Value;
  set(value: Value): void;
  delete(): void;
}

const SESSION = 'session.';
const volatile = new Map<string, string>();

function readText(key: string) {
  try {
    return volatile.get(key) ?? localStorage.getItem(key);
  } catch {
    return null;
  }
}

/** Declares a value of the synchronous settings store. */
export function setting<Value>(name: string, scope: Exclude<Scope, 'unfinished'>, fallback: Value): Setting<Value> {
  const key = () => (scope === 'session' ? SESSION + name : scope === 'person' ? `${name}/${person}` : name);
  return {
    key: name,
    get() {
      const text = readText(key());
      if (text === null) return fallback;
      try {
        return JSON.parse(text) as Value;
      } catch {
        return fallback;
      }
    },
    set(value) {
      const text = JSON.stringify(value);
      volatile.delete(key());
      try {
        localStorage.setItem(key(), text);
      } catch {
        volatile.set(key(), text);
      }
    },
    delete() {
      volatile.delete(key());
      try {
        localStorage.removeItem(key());
      } catch {}
    },
  };
}

/** The names of the device's settings that begin with a text: for records that are filed one by one. */
export function deviceSettings(prefix: string): string[] {
  const names = [...volatile.keys()];
  try {
    names.push(...Object.keys(localStorage));
  } catch {}
  return [...new Set(names)].filter((name) => name.startsWith(prefix));
}

/** Removes every entry that belongs to the session, whichever feature declared it. */
export async function clearSessionEntries() {
  for (const key of volatile.keys()) if (key.startsWith(SESSION)) volatile.delete(key);
  try {
    for (const key of Object.keys(localStorage)) if (key.startsWith(SESSION)) localStorage.removeItem(key);
  } catch {}
  await eraseEntries(({ scope }) => scope === 'session');
}

/** Removes what the person was working on: they have signed out themselves. */
export const clearUnfinishedWork = () => eraseEntries(({ scope, owner }) => scope === 'unfinished' && owner === person);

async function eraseEntries(goes: (entry: Entry) => boolean) {
  for (const [id, entry] of memory) if (goes(entry)) memory.delete(id);
  if (!database) return;
  const all = (await attempt(() => entries<string, Entry>(database))) ?? [];
  await Promise.all(all.filter(([, entry]) => entry && goes(entry)).map(([id]) => erase(id)));
}
