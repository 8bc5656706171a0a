import { type IdForms, NUMBER } from '@/utils/normalized';

/** How an operation wants the ids that it is sent: all of them, or those in the named fields. */
export type IdTypes = 'text' | 'number' | { readonly [field: string]: 'text' | 'number' };

/** What a back end has written since the start. */
interface Heard {
  /** Ids that came as they are read here, and those that came as numbers or in capitals. */
  same: Set<string>;
  other: Set<string>;
  /** Above 0 where its records' own `id` mostly comes otherwise. The last hundred count: a company may change them. */
  own: { guid: number; digits: number };
}
const backEnds = new Map<string, Heard>();
/** Begins anew, as each test does. */
export const forgetIds = () => backEnds.clear();

const kindOf = (id: string) => (id.includes('-') ? 'guid' : 'digits');

/**
 * Here ids are texts, and GUIDs in small letters, so that `===`, Map and Set tell them apart. Some back ends write numbers or
 * capitals, and find nothing in any other form. So **an id goes out as its back end always writes it; one that it writes in
 * both ways, or has never written, as it writes the `id` of its records.** Where an operation says what it wants, that wins.
 */
export function idsOf(address: string, wanted: IdTypes = {}): IdForms {
  const [name = ''] = address.replace(/^https?:\/\/[^/]*/, '').match(/[^/?]+/) ?? [];
  const heard = backEnds.get(name) ?? { same: new Set(), other: new Set(), own: { guid: 0, digits: 0 } };
  backEnds.set(name, heard);
  const { same, other, own } = heard;
  return {
    hear(field, came, id) {
      const isOther = came !== id;
      (isOther ? other : same).add(id);
      if (/^(id|guid)$/i.test(field)) own[kindOf(id)] = own[kindOf(id)] * 0.99 + (isOther ? 1 : -1);
    },
    write(field, id) {
      const isOther = same.has(id) === other.has(id) ? own[kindOf(id)] > 0 : other.has(id);
      if (kindOf(id) === 'guid') return isOther ? id.toUpperCase() : id;
      const type = typeof wanted === 'string' ? wanted : wanted[field];
      return (type ? type === 'number' : isOther) ? NUMBER + id : id;
    },
  };
}

const GUIDS = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/g;

/** An address with its GUIDs as the back end at `service` writes them. */
export const writtenBy = (service: string, address: string) =>
  address.replace(GUIDS, (id) => idsOf(service).write('', id));
