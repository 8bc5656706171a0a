import dayjs from 'dayjs';
import type { Company } from './company';
import { refuse } from './sandbox';

// biome-ignore lint/suspicious/noExplicitAny: a query is whatever its back end calls it
type Query = Record<string, any>;

/** The records of one kind in one company. */
export interface Collection<Row extends { id: string }> {
  all: Row[];
  /** The record, or the server's refusal when there is none. */
  get(id: string): Row;
  find(id: string): Row | undefined;
  /** Adds a record in front, with an id of its own. */
  add(row: Omit<Row, 'id'>): Row;
  change(id: string, change: Partial<Row>): Row;
  remove(...ids: string[]): void;
  /** One page of those that pass, as `{ rows, total }`; page number and size are read in every usual spelling. */
  page(query: Query, passes?: (row: Row) => unknown): { rows: Row[]; total: number };
}

const today = () => dayjs().format('YYYY-MM-DD');

/** Cuts the page that a query asks for out of a list. */
export function pageOf<Row>(list: Row[], query: Query): { rows: Row[]; total: number } {
  const page = Number(query.page ?? query.Page ?? query.pageNum ?? query.pageIndex ?? 1);
  const size = Number(query.rows ?? query.Rows ?? query.pageSize ?? 20);
  return { rows: list.slice((page - 1) * size, page * size), total: list.length };
}

/**
 * Declares the records that a feature keeps. Each company gets its own, made by `seed` when they are first asked for:
 *
 *     const notices = collection('notice', (company) => [{ id: '1', title: '放假安排' }]);
 *     notices(company).add({ title });
 *
 * What hangs on days would soon lie in the past: `eachDay` brings what a new day adds, also for days on which nobody asked.
 */
export function collection<Row extends { id: string }>(
  name: string,
  seed: (company: Company) => Row[],
  eachDay?: (company: Company, day: string) => Row[],
) {
  return (company: Company): Collection<Row> => {
    const all = company.state(name, () => seed(company));
    const until = company.state(`${name} until`, () => ({ day: today() }));
    while (eachDay && until.day < today()) {
      // Whatever it asks finds this day done.
      until.day = dayjs(until.day).add(1, 'day').format('YYYY-MM-DD');
      const known = new Set(all.map(({ id }) => id));
      all.push(...eachDay(company, until.day).filter(({ id }) => !known.has(id)));
    }
    const find = (id: string) => all.find((row) => row.id === String(id));
    const get = (id: string) => find(id) ?? refuse('记录不存在或已被删除');
    return {
      all,
      find,
      get,
      add(row) {
        const added = { ...row, id: company.nextId() } as Row;
        all.unshift(added);
        return added;
      },
      change: (id, change) => Object.assign(get(id), change),
      remove(...ids) {
        for (const id of ids) {
          const place = all.findIndex((row) => row.id === String(id));
          if (place >= 0) all.splice(place, 1);
        }
      },
      page: (query, passes = () => true) => pageOf(all.filter(passes), query),
    };
  };
}
