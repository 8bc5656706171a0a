import { setting } from '@/platform/store';
import { type IdForms, NUMBER } from '@/utils/normalized';

/**
 * In the application ids are strings, and GUIDs in small letters, so that `===`, Map and Set tell them apart. Some back ends
 * write GUIDs in capitals, or ids as numbers, and find them in no other form. Their answers show it, which is kept for the next
 * start: "crm " stands for capitals, "cost taskId" for numbers in that field.
 */
const manners = setting<string[]>('idManners', 'device', []);
const known = new Set(manners.get());
function note(manner: string) {
  if (!known.has(manner)) manners.set([...known.add(manner)]);
}

/** What a back end has told since the start. */
interface Told {
  /** The same for `userId`, `userIds` and `userIdList`. */
  fieldOf: (name: string) => string;
  /** Fields whose ids came as texts, and ids in either form: where it mixes them, each is written as it came. */
  textFields: Set<string>;
  texts: Set<string>;
  numbers: Set<string>;
  capitalIds: Set<string>;
}
const services = new Map<string, Told>();

function toldBy(service: string): Told {
  const told = services.get(service);
  if (told) return told;
  const fields = new Map<string, string>();
  const fieldOf = (name: string) => {
    const known = fields.get(name);
    // The sign-in has a short name for the tenant's id.
    const field =
      known ??
      `${service} ${name
        .toLowerCase()
        .replace(/(s|list)$/, '')
        .replace(/^tid$/, 'tenantid')}`;
    if (!known && fields.size < 1000) fields.set(name, field);
    return field;
  };
  const next = {
    fieldOf,
    textFields: new Set<string>(),
    texts: new Set<string>(),
    numbers: new Set<string>(),
    capitalIds: new Set<string>(),
  };
  services.set(service, next);
  return next;
}

/** Begins anew, as each test does: its back ends may write otherwise than those of the last one. */
export function forgetManners() {
  known.clear();
  services.clear();
}

/** How the back end at an address writes its ids. */
export function idsOf(address: string): IdForms {
  const [service = ''] = address.replace(/^https?:\/\/[^/]*/, '').match(/[^/?]+/) ?? [];
  const { fieldOf, textFields, texts, numbers, capitalIds } = toldBy(service);
  const capitals = `${service} `;
  const write = (name: string, id: string) => {
    const isText = texts.has(id);
    if (id[8] === '-') {
      const isCapital = isText === capitalIds.has(id) ? known.has(capitals) : !isText;
      return isCapital ? id.toUpperCase() : id;
    }
    if (/^0\d/.test(id)) return id;
    const field = fieldOf(name);
    // Ids without a field, such as a body that is a list of them, are told by themselves.
    const isNumber = !!name && known.has(field);
    return (isNumber !== textFields.has(field) ? isNumber : numbers.has(id) && !isText) ? NUMBER + id : id;
  };
  return {
    write,
    learn(name, came, id) {
      if (id[8] === '-') {
        if (came === id) texts.add(id);
        else {
          note(capitals);
          capitalIds.add(id);
        }
        return write(name, id) !== came;
      }
      if (came === id) {
        if (name) textFields.add(fieldOf(name));
        texts.add(id);
      } else {
        if (name) note(fieldOf(name));
        numbers.add(id);
      }
      return write(name, id) !== (typeof came === 'number' ? NUMBER + came : came);
    },
  };
}

const GUIDS = /[\da-f]{8}(-[\da-f]{4}){3}-[\da-f]{12}/g;

/** An address with its GUIDs as the back end at `service` writes them. */
export const writtenBy = (service: string, address: string) =>
  address.replace(GUIDS, (id) => idsOf(service).write('', id));
