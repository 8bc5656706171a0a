import { type IdForms, NUMBER } from '@/utils/normalized';

/** How an operation wants the ids that it is sent: all of them, or those in the named fields. */
export type IdTypes = 'text' | 'number' | { readonly [field: string]: 'text' | 'number' };

/** What a back end has written since the page was loaded. */
interface Heard {
  /** Ids that came as they are read here, and those that came as numbers or in capitals. */
  same: Set<string>;
  other: Set<string>;
  /** Above 0 where its records' own `id` mostly comes otherwise. The last hundred count: a company may change them. */
  own: { guid: number; digits: number };
}
const backEnds = new Map<string, Heard>();

/** A page that the phone has dropped comes back with its screens, and may ask before any back end has answered. */
const placeOf = (name: string) => `ids/${name}`;
function keptOf(name: string): Heard['own'] {
  try {
    return JSON.parse(sessionStorage.getItem(placeOf(name)) ?? '');
  } catch {
    return { guid: 0, digits: 0 };
  }
}

function heardAt(name: string): Heard {
  const heard = backEnds.get(name) ?? { same: new Set(), other: new Set(), own: keptOf(name) };
  backEnds.set(name, heard);
  return heard;
}

function keep(name: string, { guid, digits }: Heard['own']) {
  // One answer to the contrary is then enough.
  const signs = { guid: Math.sign(guid), digits: Math.sign(digits) };
  try {
    sessionStorage.setItem(placeOf(name), JSON.stringify(signs));
  } catch {}
}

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
  const { same, other, own } = heardAt(name);
  return {
    hear(field, came, id) {
      const isOther = came !== id;
      (isOther ? other : same).add(id);
      if (!/^(id|guid)$/i.test(field)) return;
      const kind = kindOf(id);
      const before = Math.sign(own[kind]);
      own[kind] = own[kind] * 0.99 + (isOther ? 1 : -1);
      if (Math.sign(own[kind]) !== before) keep(name, own);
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
