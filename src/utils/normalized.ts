import { wallClock } from './companyTime';
import { figureIn } from './figure';
import { someId } from './someId';

/** What a field's name says of its value. Codes, names and whatever people type stay to the letter. */
type Kind = 'id' | 'moment' | 'figure' | 'text';

/** Currencies are codes, phones and their requests have names of their own. A way to follow a customer up is an id. */
const ID =
  /(?<!currency|code|device|mobile|Request)(Id|ID|Guid|GuID)(s|List)?$|^(id|guid|tid)(s|List)?$|(user|customer|operator|tenant)(id|guid)$|^recentlyFollowWay$/;
/** Fields that nobody types a text into. A mark of a record's state, such as a time stamp, goes back to the letter. */
const MOMENT = /(?<!^route)(time|date|day|begin|end|start)s?$|At$/i;
const FIGURE =
  /((?<!ac)count|quantity|qty|limit|total|price|amount|score|mileage|progress|rate|percent(age)?|hours?|minutes?|balance|money|income|yuan|cost|length|distance(km)?|latitude|longitude|lat|lng|(sy|max|used|all|over|ave|bad)number|(sy|max)time)$/i;
/** Tokens, codes and the names of phones are compared letter by letter: these are never rewritten. */
const PROOF = /token|secret|verification|hashid|code(id)?$|^(device|mobile)id$|mac$|^terminalno$/i;

const kinds = new Map<string, Kind>();
function kindOf(name: string): Kind {
  const known = kinds.get(name);
  if (known) return known;
  const kind = ID.test(name) ? 'id' : FIGURE.test(name) ? 'figure' : MOMENT.test(name) ? 'moment' : 'text';
  // Where ids are names of fields, these would never end.
  if (kinds.size > 5000) kinds.clear();
  kinds.set(name, kind);
  return kind;
}

/** Marks a string that goes out as a number: some ids have more digits than JavaScript's numbers hold. */
export const NUMBER = '\uE000';

/** One, or several in one text, between commas. */
const GUIDS = /^([\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}(,(?=.)|$))+$/i;

/** Whether a value is an id of a back end. Of digits only the field's name can tell: a code may have the same. */
const isId = (name: string, value: unknown): value is string =>
  typeof value === 'string' &&
  (value.length % 37 === 36
    ? GUIDS.test(value) && !PROOF.test(name)
    : (!name || kindOf(name) === 'id') && /^[1-9]\d*$/.test(value));

/** One value in the form in which everything here reads it; nothing for what stands for none. */
function readValue(name: string, value: unknown): unknown {
  const kind = kindOf(name);
  if (typeof value === 'number') {
    // 0 stands for no record.
    if (kind === 'id') return value > 0 ? String(value) : value;
    return kind === 'moment' && value >= 1e9 ? readMoment(name, value) : figureIn(value);
  }
  if (typeof value !== 'string' || !value) return value;
  if (value.startsWith(NUMBER)) return value.slice(1);
  // Sums of texts would be wrong without a word: "4" and "5" make "45".
  if (kind === 'figure') return figureIn(value) ?? value;
  if (kind === 'moment') return readMoment(name, value);
  // An empty id may have come as one of zeros.
  return isId(name, value) ? someId(value.toLowerCase()) : value;
}

function readMoment(name: string, told: string | number) {
  const time = wallClock(told);
  // A plural such as "days" may hold a count.
  if (time === told && /s$/i.test(name)) return figureIn(told) ?? told;
  const isDay = time.length === 19 && time.endsWith('00:00:00') && /(date|day)s?$/i.test(name);
  return (isDay ? time.slice(0, 10) : time) || undefined;
}

/**
 * Under this name a record carries what `normalized` has changed in it, as it came. A plain field stays with the record
 * where it is spread into another one, kept on the phone, merged with a colleague's changes, or handed to a screen.
 */
export const AS_IT_CAME = '~';

type Fields = Record<string, unknown>;

/** How a back end writes its ids: `api/ids.ts`. */
export interface IdForms {
  /** Hears of an id as it came. */
  hear: (name: string, came: unknown, id: string) => void;
  /** An id as the back end writes it. */
  write: (name: string, id: string) => string;
}

/**
 * An answer in the form in which everything here reads it. Figures are numbers, times are the company's wall clock, ids are
 * texts, GUIDs in small letters. Fields without a value are left out: some send `null` for them, others nothing. `except`
 * names those whose `null` says something. Values in a list keep their places, such as those of a chart, while a list of
 * records is one shorter for each that is missing. What goes back unchanged is sent as it came: see `asSent`.
 */
export function normalized(answer: unknown, except: readonly string[] = [], ids?: IdForms): unknown {
  /** Whether a value, read as `now`, has to be kept as it came. All ids are: elsewhere they may be written otherwise. */
  const differs = (name: string, came: unknown, now: unknown) => now !== came || (!!ids && isId(name, now));
  const read = (name: string, value: unknown): unknown => {
    if (typeof value !== 'object' || value === null) {
      const now = readValue(name, value);
      if (ids && name && isId(name, now)) ids.hear(name, value, now);
      return now;
    }
    if (Array.isArray(value)) {
      const parts = value.map((each) => read(name, each));
      return parts.some((each) => typeof each === 'object' && each !== null)
        ? parts.filter((each) => each !== null)
        : parts;
    }
    // Built anew: deleting fields makes records slow, which thousands of rows would feel.
    const filled: Fields = {};
    let came: Fields | undefined;
    let isEmpty = true;
    for (const [name, each] of Object.entries(value)) {
      if (name === '__proto__' || name === AS_IT_CAME) continue;
      // Most fields, and nothing to do with them.
      if (typeof each === 'boolean' || (typeof each === 'string' && each.length < 16 && kindOf(name) === 'text')) {
        filled[name] = each;
        isEmpty = false;
        continue;
      }
      const now = each === null && !except.includes(name) ? undefined : read(name, each);
      const isList = Array.isArray(each) && !isRecords(each);
      if (
        isList
          ? each.some((one, at) => differs(name, one, (now as unknown[])[at]))
          : !isObject(each) && differs(name, each, now)
      ) {
        came ??= {};
        came[name] = each;
      }
      if (now === undefined) continue;
      filled[name] = now;
      isEmpty = false;
    }
    // A record without any value is none, whatever its back end calls the fields.
    if (came && !isEmpty) filled[AS_IT_CAME] = came;
    return filled;
  };
  // A text by itself may be a key or a code: it stays to the letter.
  return typeof answer === 'string' ? answer.replace(NUMBER, '') : read('', answer);
}

const isObject = (value: unknown): value is object => typeof value === 'object' && value !== null;
const isRecords = (list: unknown[]) => list.some(isObject);

/** Whether a field still says what it said when it came. Forms hold figures as texts. */
function isUnchanged(name: string, came: unknown, now: unknown) {
  if (!Array.isArray(came)) {
    const read = came === null ? undefined : readValue(name, came);
    return read === now || (typeof read === 'number' && String(read) === now);
  }
  return Array.isArray(now) && came.length === now.length && came.every((one, at) => readValue(name, one) === now[at]);
}

/** A record to the letter as it came, but for what was changed in it since. */
export function asItCame<Content extends object>(record: Content): Content {
  if (!(AS_IT_CAME in record)) return record;
  const { [AS_IT_CAME]: came, ...now } = record as Fields;
  for (const [name, each] of Object.entries(came as Fields)) if (isUnchanged(name, each, now[name])) now[name] = each;
  return now as Content;
}

/** What isn't ours to read, such as a captcha's result or a scanned code: it goes out to the letter. */
export const toTheLetter = <Content extends object>(content: Content): Content => ({
  ...content,
  [AS_IT_CAME]: content,
});

/** Lists of ids whose name doesn't say so. */
const BARE_IDS = /^(args|clients|list|tags)$/;
/** Such a field has a list, or several ids in one text: "12,13". There a single one is a text, too. */
const SEVERAL = /Ids$/;

/** What goes to a back end: stored records as they came, and ids as it writes them. */
export function asSent(content: unknown, write: IdForms['write'] = (_, id) => id, name = ''): unknown {
  if (isId(name, content))
    return SEVERAL.test(name) && !content.includes('-') ? content : content.replace(/[^,]+/g, (id) => write(name, id));
  if (Array.isArray(content)) {
    const each = BARE_IDS.test(name) ? '' : name.replace(SEVERAL, 'Id');
    return content.map((one) => asSent(one, write, each));
  }
  // Days and times say themselves how they are written.
  if (!isObject(content) || 'toJSON' in content) return content;
  const came = (content as Fields)[AS_IT_CAME] as Fields | undefined;
  return Object.fromEntries(
    Object.entries(asItCame(content)).map(([name, each]) => [
      name,
      came && name in came && each === came[name] ? each : asSent(each, write, name),
    ]),
  );
}
