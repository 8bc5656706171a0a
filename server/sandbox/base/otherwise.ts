import { createHash } from 'node:crypto';
import { isDeepStrictEqual } from 'node:util';
import { MARK, withExactNumbers } from '../../json';
import type { Company } from './company';

/**
 * How another company's services would say the same. Between the features and the wire it puts what they answer into other
 * forms, and understands these when they come back. Which form it is depends on the back end, the operation and the field's
 * name alone, so whatever fails fails again.
 *
 * Companies whose name begins with "other-" answer like this. `other-ids-times-1` uses only these of the `habits`, to find
 * out which one a screen can't stand.
 */
const habits = ['ids', 'lines', 'times', 'figures', 'fields', 'pages', 'empties', 'changes', 'refusals'] as const;
type Habit = (typeof habits)[number];

/** Those that answer records. Maps, pictures, identities and files are other makers' services, the same for everybody. */
const services = ['main', 'dispatch', 'contact', 'kanban', 'crm', 'erp', 'project', 'cost', 'salary'];

type Fields = Record<string, unknown>;
const isRecord = (value: unknown): value is Fields =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** One of several, always the same one for the same words. */
function pick<Choice>(choices: readonly Choice[], ...words: string[]): Choice {
  let hash = 2166136261;
  for (const letter of words.join(' ')) hash = Math.imul(hash ^ letter.charCodeAt(0), 16777619) >>> 0;
  return choices[((hash ^ (hash >>> 15)) >>> 0) % choices.length] as Choice;
}

// ---- ids

/** The number of somebody's identity card is none. */
const ID = /^(?!realID$)(id|guid|(.*[a-z_])?(I[dD]|G(uid|uID|UID)))(s|List)?$/;
const GUID = /^[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}$/i;
/** How some write an id that names nobody. */
const NOBODY = '00000000-0000-0000-0000-000000000000';
/** Their ids are numbers, those of the others texts. Each is strictly typed, and takes nothing else. */
const numeric = ['main', 'dispatch', 'kanban', 'project', 'salary'];
/** A hosted page asks these: in its hands numbers of so many digits are texts. */
const HOSTED = /\/AddOperatorReturnWork$/;
/** Other ids get 19 digits. "0" names nobody; what has capitals is a code that people read or scan. */
const OWN = /^(?!0*$)[a-z-]*\d[a-z\d-]*$/;
function longId(id: string) {
  const digits = /^\d{1,9}$/.test(id) ? id : String(createHash('sha1').update(id).digest().readUIntBE(0, 6));
  return `88${digits.padStart(17, '0')}`;
}

/** Lists whose lines are written anew with their record, and have other ids each time. */
const LINES = /^(visitorRecordMembers|.+GuarantDetailList)$/;
let lines = 0;

// ---- times

const TIME = /^(\d{4}-\d\d-\d\d)[ T](\d\d:\d\d)(:\d\d)?$/;
const instant = (time: string) => Date.parse(`${time}+08:00`);
const timeForms: ((time: string) => unknown)[] = [
  (time) => time,
  (time) => new Date(instant(time)).toISOString().replace('.000', ''),
  (time) => `${time}+08:00`,
  (time) => new Date(instant(time)).toISOString().replace('.000Z', '+0000'),
  instant,
];

// ---- figures

const FIGURE = /(price|amount|money|balance|mileage|cost|salary|fee|quantity|qty|hours?)$/i;
const figureForms: ((figure: number) => unknown)[] = [
  (figure) => figure,
  (figure) => figure.toFixed(Math.max(2, (String(figure).split('.')[1] ?? '').length)),
  (figure) => (figure ? figure * (1 + 2 ** -49) : figure),
  (figure) => figure.toLocaleString('en-US', { minimumFractionDigits: 2, maximumFractionDigits: 8 }),
];

// ---- further and missing fields

/** Only the sample company's own services tell these. */
const ownFields = ['absenteeismList', 'canteenName', 'isEvaluated', 'isFree', 'isRegistered', 'mayOpen', 'usedFor'];

/** What never stands still: it goes on by itself, and no clock runs the same way twice. */
const moving = () => {
  const now = Date.now();
  return {
    remainSeconds: 90_000 - (Math.floor(now / 1000) % 86_400),
    waitedMinutes: Math.floor(now / 60_000) % 1440,
    lastReadAt: new Date(now).toISOString(),
    sealUrl: `https://files.example.com/seal.png?Expires=${Math.floor(now / 1000) + 600}&Signature=${now.toString(36)}`,
  };
};
/** What a stored record holds beside what anybody reads. Whoever sends the record back sends these as they were. */
const standing = (prefix: string): Fields => ({
  rowVersion: `${prefix}:7`,
  remark1: null,
  enteredTime: pick(timeForms, prefix, 'enteredTime')('2026-03-09T07:30:00'),
  setupPrice: '16.0000',
  keeper: { name: null, shelf: 3 },
});
/** Columns that repeat the record's id in the other type, or as a text. Nobody reads them. */
const repeated = (id: unknown) => {
  const text = String(id).replace(MARK, '');
  return { recordId: text === id && /^\d+$/.test(text) ? MARK + text : text, updateBy: text, shelfCode: text };
};
const further = Object.keys({ ...moving(), ...standing(''), ...repeated('') });

/** The field of a stored record that came back inside another one, and not to the letter as it was handed out. */
function rewritten(record: Fields) {
  const { rowVersion } = record;
  if (typeof rowVersion !== 'string') return undefined;
  const stored = standing(rowVersion.split(':')[0] ?? '');
  const name = Object.keys(stored).find((each) => !isDeepStrictEqual(record[each], stored[each]));
  return name && `与保存的记录不一致：${name} ${JSON.stringify(record[name])}`;
}

// ---- pages, changes, refusals

const ROWS = ['rows', 'records', 'items', 'list'];
const SIZE = /^(rows|size|pageSize|limit|maxResultCount)$/i;
/** Only these take a question for more than 50 rows. */
const LARGE = /\/(MyCouponeList|AppGetCafeteriaMenuListByPaged|GetOperatorReturnWorkPageListDto)$/;
/** Without a list these say that nothing is new. */
const KEEPS = /\/contract\/mobile\/instance\/page$/;
const besideRows = [
  { skipCount: 0, orders: [] },
  { startRow: 1, traceId: '7c1e0a', isAsc: false },
  { navigatePages: [1], orderBy: null },
];

/** To a change whose answer says nothing. */
const done: [status: number, data: unknown][] = [
  [200, null],
  [200, 1],
  [200, '操作成功'],
  [200, '8800000000000009998'],
  [200, { id: '8800000000000009999', state: 1 }],
  [201, null],
];

const refusals = (message: string): [status: number, body: object][] => [
  [200, { success: false, data: null, message }],
  [400, { message }],
  [409, { message, status: 409 }],
  [500, { success: false, data: null, message }],
];

interface Question {
  company: Company;
  prefix: string;
  method: string;
  path: string;
  /** Needs no signed-in user. */
  isOpen: boolean;
}

/** The other forms of one request and its answer; nothing where the company speaks as the features do. */
export function otherwise({ company, prefix, method, path, isOpen }: Question) {
  if (isOpen || !company.name.startsWith('other-') || !services.includes(prefix)) return undefined;
  const named = habits.filter((habit) => company.name.split('-').includes(habit));
  const has = (habit: Habit) => !named.length || named.includes(habit);

  /** What each form that went out means here. */
  const meanings = company.state('meanings', () => new Map<string, unknown>());
  const said = (form: unknown, meaning: unknown) => {
    if (form !== meaning) meanings.set(String(form).replace(MARK, ''), meaning);
    return form;
  };

  const idForm = (id: string, name: string): unknown => {
    if (GUID.test(id)) return said(prefix === 'main' ? id : pick([id, id.toUpperCase()], prefix), id);
    if (id.includes(','))
      return id
        .split(',')
        .map((each) => idForm(each, ''))
        .join();
    if (!OWN.test(id)) return id;
    const long = longId(id);
    return said(name && numeric.includes(prefix) ? MARK + long : long, id);
  };

  function valueForm(value: unknown, name: string): unknown {
    if (value === null && ID.test(name) && has('ids')) return pick([null, NOBODY], prefix, name);
    // Numbers are codes.
    if (ID.test(name)) return has('ids') && typeof value === 'string' && value ? idForm(value, name) : value;
    if (typeof value === 'number' && FIGURE.test(name) && has('figures'))
      return said(pick(figureForms, prefix, name)(value), value);
    const [, day, hour, second = ':00'] = (typeof value === 'string' && has('times') && TIME.exec(value)) || [];
    return day ? said(pick(timeForms, prefix, name)(`${day}T${hour}${second}`), value) : value;
  }

  const withNewId = (line: unknown, { id }: Fields) =>
    id ? { ...(line as Fields), id: said(`89${String(++lines).padStart(17, '0')}`, id) } : line;

  function formOf(value: unknown, name: string, isRow = false): unknown {
    if (Array.isArray(value) && !value.length && has('empties'))
      return pick(KEEPS.test(path) ? [null, []] : [null, [], undefined], prefix, path, name);
    if (Array.isArray(value)) {
      const rows = value.map((each) => formOf(each, name, true));
      return LINES.test(name) && has('lines') ? rows.map((row, place) => withNewId(row, value[place])) : rows;
    }
    if (!isRecord(value)) return valueForm(value, name);
    // A map, such as the table of all regions, has keys and no fields.
    const names = Object.keys(value);
    if (!names.length || names.some((each) => !/^[a-z_]\w*$/i.test(each))) return value;
    const told = Object.entries(value).filter(([each]) => !has('fields') || !ownFields.includes(each));
    const fields = Object.fromEntries(told.map(([each, one]) => [each, formOf(one, each)]));
    if (!isRow || !has('fields')) return fields;
    return { ...fields, ...moving(), ...standing(prefix), ...(fields.id ? repeated(fields.id) : {}) };
  }

  /** Whoever asks for so few rows asks how many there are. */
  let wantsTotal = false;
  /** What it won't take: a stored record that came back rewritten, or an id of the wrong type. */
  let fault: string | undefined;
  /** What a value of the request means here. */
  function meaningOf(value: unknown, name: string, isText: boolean): unknown {
    if (Array.isArray(value)) return value.map((each) => meaningOf(each, name, isText));
    if (isRecord(value)) {
      if (!isText) fault ??= rewritten(value);
      return understood(value, isText);
    }
    if (typeof value !== 'string' && typeof value !== 'number') return value;
    const text = String(value);
    if (text === NOBODY) return null;
    if (GUID.test(text)) return text.toLowerCase();
    if (/^[[{]/.test(text))
      try {
        return JSON.stringify(meaningOf(JSON.parse(withExactNumbers(text)), name, false));
      } catch (error) {
        if (error instanceof SyntaxError) return value;
        throw error;
      }
    const meaning = meanings.get(text);
    // A figure in any other field is what somebody has typed.
    if (typeof meaning === 'number' && !FIGURE.test(name)) return value;
    if (meaning !== undefined) return isText ? String(meaning) : meaning;
    const parts = text.split(',');
    return parts.some((part) => meanings.has(part)) ? parts.map((part) => meanings.get(part) ?? part).join() : value;
  }

  function understood(fields: Fields, isText: boolean) {
    for (const [name, value] of Object.entries(fields))
      if (further.includes(name)) delete fields[name];
      else fields[name] = meaningOf(value, name, isText);
    return fields;
  }

  return {
    /** Takes a value of a JSON body, where numbers are marked. Several ids in one text are a text, and so are codes. */
    take(value: unknown, name: string, isListed: boolean) {
      if (typeof value !== 'string' || further.includes(name)) return value;
      const text = value.replace(MARK, '');
      const isNumber = numeric.includes(prefix) && (isListed || (ID.test(name) && !/Ids$|hashid/.test(name)));
      const isMistyped = /^8[89]\d{17}$/.test(text) && meanings.has(text) && (value !== text) !== isNumber;
      if (isMistyped && !HOSTED.test(path)) fault ??= `${name} ${isNumber ? '应为数字' : '应为文本'}`;
      return text;
    },

    /** Puts the fields of a request into the forms that the features know. Answers what it won't take. */
    hear(args: Fields, isText: boolean): string | undefined {
      understood(args, isText);
      if (fault) return fault;
      if (!has('pages')) return undefined;
      const sizes = Object.keys(args).filter((each) => SIZE.test(each));
      if (!LARGE.test(path) && sizes.some((name) => Number(args[name]) > 50)) return '每页最多 50 条';
      const isPage = Object.keys(args).some((name) => /^page(Num|Index|No)?$/i.test(name));
      for (const name of isPage ? sizes : []) {
        wantsTotal = Number(args[name]) < 10;
        if (Number(args[name]) > 10) args[name] = 10;
      }
      return undefined;
    },

    /** The status of a success, and its data in the other forms. */
    say(answer: unknown): [status: number, data: unknown] {
      if (answer === undefined && method !== 'GET' && has('changes')) return pick(done, prefix, path);
      // The id of what was added comes as a text.
      if (typeof answer === 'string' && method !== 'GET' && has('ids')) return [200, idForm(answer, '')];
      const data: unknown = JSON.parse(JSON.stringify(answer ?? null));
      const rows = isRecord(data) && ROWS.find((name) => Array.isArray(data[name]));
      if (!rows) return [200, formOf(data, '', true) ?? null];
      const { total, ...page } = formOf(data, '') as Fields;
      const tellsTotal = wantsTotal || !has('pages') || pick([true, true, false], prefix, path);
      return [
        200,
        { ...page, ...(tellsTotal ? { total } : {}), ...(has('pages') ? pick(besideRows, prefix, path) : {}) },
      ];
    },

    /** The status and the body of a "no" in words. */
    refuse: (message: string) => (has('refusals') ? pick(refusals(message), prefix, path) : undefined),
  };
}
