import { del, get, getMany, keys, promisifyRequest, set } from 'idb-keyval';
import { database, isThere } from './database';
import { bytesOf, type FileBytes, fileOf, withFiles, withoutFiles } from './fileBytes';

/**
 * Everything the application keeps on the phone. Each key is declared once, with the one it belongs to:
 *
 * - `device`: stays, whoever uses the phone;
 * - `person`: stays, and is filed under the signed-in person;
 * - `employee`: the same, but apart for each company that they sign in to, such as a canteen that they chose there. Only
 *   `stored` takes it;
 * - `session`: goes when the session ends, whoever ended it;
 * - `unfinished`: what the person was working on. It is filed under them, outlives an expired session, and goes when
 *   they sign out themselves. Only `stored` takes it.
 *
 * `stored` holds records (asynchronous, with an optional lifetime), `setting` holds small values that the first
 * frame needs (synchronous). A full or damaged store never stops anybody: what was read or written last stays known, and
 * what could not be written is kept in memory until the page closes.
 */
export type Scope = 'device' | 'person' | 'employee' | 'session' | 'unfinished';

let person = '';
let employee = '';
/** Tells the stores whose entries the scopes "person" and "employee" mean. */
export const setPerson = (userGuid: string, tenantID: number | string = '') => {
  person = userGuid;
  employee = `${userGuid}/${tenantID}`;
};

interface Entry {
  data: unknown;
  scope: Scope;
  /** Whose unfinished work it is. */
  owner?: string;
  expires?: number;
  /** The marks of its files. */
  files?: string[];
}
const isOver = ({ expires }: Entry) => !!expires && expires <= Date.now();

/** What this page has read or written last. Files are too large to stay once they are stored. */
const memory = new Map<string, Entry>();
/** Of these, what isn't stored yet. It counts, whatever the database says. */
const unwritten = new Set<string>();
const remember = (id: string, entry?: Entry) => {
  unwritten.delete(id);
  if (entry && !entry.files) memory.set(id, entry);
  else memory.delete(id);
};
/** Which files lie there already: each is written once, however often the record around it changes. */
const filesBeside = new Map<string, Set<string>>();
/** Nothing where it fails. */
const attempt = async <Result>(work: () => Promise<Result>) => {
  try {
    return await work();
  } catch {
    return undefined;
  }
};

/** Fails where the database can't be read, and this page doesn't know either what stands there. */
async function read(id: string): Promise<Entry | undefined> {
  if (!database || unwritten.has(id)) return memory.get(id);
  try {
    const entry = await get<Entry>(id, database);
    if (unwritten.has(id)) return memory.get(id);
    remember(id, entry);
    if (!entry?.files) return entry;
    const marks = entry.files;
    const rows = await getMany<FileBytes>(
      marks.map((mark) => [id, mark]),
      database,
    );
    const files = new Map(rows.flatMap((row, index) => (row ? [[marks[index]!, fileOf(row)]] : [])));
    // Without one of its files it isn't the record any more; what somebody was working on still is.
    if (files.size < marks.length && entry.scope !== 'unfinished') return undefined;
    filesBeside.set(id, new Set(files.keys()));
    return { ...entry, data: withFiles(entry.data, files) };
  } catch (error) {
    if (isThere && !memory.has(id)) throw new Error('没有读到本机保存的内容，请稍后再试', { cause: error });
    return memory.get(id);
  }
}

/** Answers whether it is stored. */
async function write(id: string, entry: Entry): Promise<boolean> {
  // There it waits until it is stored. What is written or erased meanwhile counts.
  memory.set(id, entry);
  unwritten.add(id);
  if (!database) return false;
  try {
    const { rest, files } = withoutFiles(entry.data);
    const beside = filesBeside.get(id) ?? new Set();
    filesBeside.set(id, beside);
    let isWhole = true;
    for (const [mark, file] of files) {
      if (beside.has(mark)) continue;
      const bytes = await bytesOf(file);
      if (memory.get(id) !== entry) return false;
      try {
        await set([id, mark], bytes, database);
        beside.add(mark);
      } catch (error) {
        // A full phone may have no room for a photo, but for what was typed beside it.
        if (entry.scope !== 'unfinished') throw error;
        isWhole = false;
      }
      if (memory.get(id) !== entry) return false;
    }
    const row = { ...entry, data: rest, files: files.size ? [...files.keys()] : undefined };
    const written = set(id, row, database);
    for (const mark of beside)
      if (!files.has(mark)) {
        beside.delete(mark);
        void attempt(() => del([id, mark], database));
      }
    await written;
    if (isWhole && memory.get(id) === entry) remember(id, row);
    return isWhole;
  } catch (error) {
    console.warn('storage is full or damaged', id, error);
    return false;
  }
}

async function erase(id: string) {
  remember(id);
  filesBeside.delete(id);
  await attempt(async () =>
    database?.('readwrite', (rows) => {
      rows.delete(id);
      return promisifyRequest(rows.delete(IDBKeyRange.bound([id], [id, []])));
    }),
  );
}

/** One record, filed under who was signed in when it was asked for, whoever is by now. */
interface StoredRecord<Data> {
  /** The record, or nothing when it is absent, can't be read, or its lifetime has passed. */
  load(): Promise<Data | undefined>;
  /** The same, but fails where it can't be read: for what is changed and saved again, lest emptiness takes its place. */
  loadSurely(): Promise<Data | undefined>;
  /** Answers whether it lies on the phone now. Otherwise only this page knows it. */
  save(data: Data): Promise<boolean>;
  remove(): Promise<void>;
}

export interface Stored<Data> {
  readonly key: string;
  /** `id` files several records under one key. */
  at(id?: string): StoredRecord<Data>;
  load(id?: string): Promise<Data | undefined>;
  loadSurely(id?: string): Promise<Data | undefined>;
  save(data: Data, id?: string): Promise<boolean>;
  remove(id?: string): Promise<void>;
}

/** How often somebody has signed out themselves: what they were working on until then isn't written any more. */
let signOuts = 0;

/** Declares a record of the asynchronous store; without a lifetime (in milliseconds) it stays until it is removed. */
export function stored<Data>(key: string, scope: Scope, lifetime?: number): Stored<Data> {
  const owners: Partial<Record<Scope, () => string>> = { person: () => person, employee: () => employee };
  const at = (id = owners[scope]?.()): StoredRecord<Data> => {
    const [owner, since] = [person, signOuts];
    const file = [key, scope === 'unfinished' && owner, id].filter(Boolean).join('/');
    const loadSurely = async () => {
      const entry = await read(file);
      return entry && !isOver(entry) ? (entry.data as Data) : undefined;
    };
    return {
      load: () => attempt(loadSurely),
      loadSurely,
      save: async (data) =>
        (scope !== 'unfinished' || since === signOuts) &&
        (await write(file, { data, scope, owner, expires: lifetime && Date.now() + lifetime })),
      remove: () => erase(file),
    };
  };
  return {
    key,
    at,
    load: (id) => at(id).load(),
    loadSurely: (id) => at(id).loadSurely(),
    save: (data, id) => at(id).save(data),
    remove: (id) => at(id).remove(),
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
export function setting<Value>(
  name: string,
  scope: Exclude<Scope, 'employee' | 'unfinished'>,
  fallback: Value,
): Setting<Value> {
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
export function clearUnfinishedWork() {
  signOuts++;
  return eraseEntries(({ scope, owner }) => scope === 'unfinished' && owner === person);
}

/** Erases some records, and with them whatever has outlived its time. */
export async function eraseEntries(goes: (entry: Entry) => boolean) {
  for (const [id, entry] of memory) if (goes(entry)) remember(id);
  if (!database) return;
  const all = (await attempt(() => keys(database))) ?? [];
  const ids = all.filter((key) => typeof key === 'string');
  const found = (await attempt(() => getMany<Entry | undefined>(ids, database))) ?? [];
  const gone = ids.filter((_, index) => {
    const entry = found[index];
    return entry && (goes(entry) || isOver(entry));
  });
  await Promise.all(gone.map(erase));
  // Files whose record was never written: the page was lost before.
  const lost = new Set(all.flatMap((key) => (Array.isArray(key) ? [String(key[0])] : [])));
  for (const id of ids) lost.delete(id);
  for (const id of lost)
    if (!unwritten.has(id) && (await attempt(async () => !(await get(id, database))))) await erase(id);
}
