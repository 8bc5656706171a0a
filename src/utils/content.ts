import { AS_IT_CAME } from './normalized';

type Fields = Record<string, unknown>;

const isPlain = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && [Object.prototype, null].includes(Object.getPrototypeOf(value));

const fileMark = ({ name, size, type, lastModified }: File) => `${name}/${size}/${type}/${lastModified}`;

/** What a value says: `undefined` for what says nothing, such as an empty field or a function. */
function said(value: unknown): unknown {
  if (value === null || typeof value === 'function') return undefined;
  if (value instanceof File) return fileMark(value);
  if (value instanceof Map) return Object.fromEntries(value);
  // Days and times.
  return typeof value === 'object' && 'toJSON' in value ? String(value) : value;
}

/** The places in which two contents differ, as paths. A field that is left out says the same as one without a value. */
export function differences(one: unknown, other: unknown, path = ''): string[] {
  const [here, there] = [said(one), said(other)];
  if (Object.is(here, there)) return [];
  const isSameKind = Array.isArray(here) ? Array.isArray(there) : isPlain(here) && isPlain(there);
  if (!isSameKind) return [path];
  const names = new Set([...Object.keys(here as Fields), ...Object.keys(there as Fields)]);
  names.delete(AS_IT_CAME);
  return [...names].flatMap((name) => differences((here as Fields)[name], (there as Fields)[name], `${path}/${name}`));
}

export const isSameContent = (one: unknown, other: unknown) => !differences(one, other).length;

/** The id of a list's entry: the lines of a team have a `personId`. */
const keyOf = (entry: unknown) => (isPlain(entry) ? (entry.id ?? entry.personId) : said(entry));

/** What tells the entries of a list apart: their id, or else all that they say. */
const nameOf = (entry: unknown) => keyOf(entry) ?? JSON.stringify(entry, (_, value) => value ?? undefined);

/** The entries of a list by `nameOf`; nothing where two share a name. */
function byName(list: unknown[]) {
  const entries = new Map(list.map((entry) => [nameOf(entry), entry]));
  const isClear = entries.size === list.length && ![...entries.keys()].some(isPlain);
  return isClear ? entries : undefined;
}

/** Another field that tells the lines apart, such as their person: each line has a different id in it. */
function otherNameOf(before: Fields[], now: Fields[]) {
  const isClear = (list: Fields[], name: string) => new Set(list.map((entry) => entry[name])).size === list.length;
  const names = Object.keys(before[0] ?? {}).filter((name) => /\w(Id|ID|Guid)$/.test(name) && before[0]?.[name]);
  return names.find(
    (name) =>
      isClear(before, name) && isClear(now, name) && now.some((each) => before.some((one) => one[name] === each[name])),
  );
}

/**
 * Some back ends give the lines of a record new ids in each answer. Answers which line of `now` each id of `before` means
 * then, so that no line is taken for a new one.
 */
function newIds(before: unknown[], now: unknown[]): Map<unknown, unknown> {
  const [old, theirs] = [before, now].map((list) => list.filter(isPlain).filter(({ id }) => id !== undefined));
  const known = new Set(old?.map(({ id }) => id));
  if (!old?.length || !theirs?.length || theirs.some(({ id }) => known.has(id))) return new Map();
  const name = otherNameOf(old, theirs);
  const left = new Set(theirs);
  const pairs = new Map<unknown, unknown>();
  const pair = (isSame: (one: Fields, other: Fields) => boolean) => {
    for (const one of old) {
      const other = !pairs.has(one.id) && [...left].find((each) => isSame(one, each));
      if (!other) continue;
      pairs.set(one.id, other.id);
      left.delete(other);
    }
  };
  if (name) pair((one, other) => one[name] === other[name]);
  else {
    pair((one, other) => isSameContent({ ...one, id: 0 }, { ...other, id: 0 }));
    // What is left has changed where it stands.
    if (old.length === theirs.length) pair(() => true);
  }
  return pairs;
}

function mergedList(given: unknown[], entered: unknown[], now: unknown[]) {
  const ids = newIds(given, now);
  const [before, mine] = [given, entered].map((list) =>
    list.map((entry) => (isPlain(entry) && ids.has(entry.id) ? { ...entry, id: ids.get(entry.id) } : entry)),
  ) as [unknown[], unknown[]];
  const [old, theirs] = [before, now].map(byName);
  if (!old || !theirs) return mine;
  const own = new Set(mine.map(nameOf));
  // What one has just added gets its id only once it is saved.
  const isNew = (entry: unknown) => isPlain(entry) && keyOf(entry) === undefined && !old.has(nameOf(entry));
  // An entry without an id that both have changed would stand there twice.
  const isTorn = [...old].some(([name, entry]) => keyOf(entry) === undefined && !own.has(name) && !theirs.has(name));
  if (isTorn || !byName(mine.filter((entry) => !isNew(entry)))) return mine;
  const kept = mine.flatMap((entry) => {
    const name = nameOf(entry);
    if (isNew(entry)) return [entry];
    if (theirs.has(name)) return [merged(old.get(name), entry, theirs.get(name))];
    const isGone = old.has(name) && isSameContent(old.get(name), entry);
    return isGone ? [] : [entry];
  });
  const added = [...theirs].filter(([name]) => !old.has(name) && !own.has(name)).map(([, entry]) => entry);
  return [...kept, ...added];
}

/**
 * What somebody has changed, `before` into `mine`, laid onto what stands there `now`: a colleague's work on other fields,
 * or on other entries of a list, isn't put back.
 */
export function merged<Content>(before: Content | undefined, mine: Content, now: Content | undefined): Content {
  if (isSameContent(before, mine)) return now as Content;
  if (isSameContent(before, now)) return mine;
  if (Array.isArray(before) && Array.isArray(mine) && Array.isArray(now))
    return mergedList(before, mine, now) as Content;
  if (!isPlain(before) || !isPlain(mine) || !isPlain(now)) return mine;
  // Another record was chosen: nothing of the one goes into the other.
  if (!Object.is(keyOf(mine), keyOf(now))) return mine;
  const names = new Set([...Object.keys(now), ...Object.keys(mine)]);
  return Object.fromEntries([...names].map((name) => [name, merged(before[name], mine[name], now[name])])) as Content;
}
