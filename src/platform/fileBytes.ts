/** A file, or a piece of sound that has no name, as its bytes: Safari stores nothing else in private browsing. */
export interface FileBytes {
  bytes: ArrayBuffer;
  type: string;
  name?: string;
  lastModified?: number;
}

export async function bytesOf(file: Blob): Promise<FileBytes> {
  const { type } = file;
  const own = file instanceof File ? { name: file.name, lastModified: file.lastModified } : {};
  return { bytes: await file.arrayBuffer(), type, ...own };
}

export const fileOf = ({ bytes, name, ...options }: FileBytes): Blob =>
  name === undefined ? new Blob([bytes], options) : new File([bytes], name, options);

/** Stands in a stored record in the place of a file. */
interface FileMark {
  storedFile: string;
}
const marks = new WeakMap<Blob, string>();
const isMark = (value: object): value is FileMark => 'storedFile' in value;

/** The same record with some of its values in place of others. */
function swapped(value: unknown, swap: (value: object) => object | undefined): unknown {
  if (!value || typeof value !== 'object') return value;
  const other = swap(value);
  if (other !== value) return other;
  if (Array.isArray(value))
    return value.flatMap((each) => {
      const next = swapped(each, swap);
      return next === undefined && each ? [] : [next];
    });
  if (Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, swapped(each, swap)]));
}

/** A record without its files, and these by the marks that stand in their places. */
export function withoutFiles(record: unknown) {
  const files = new Map<string, Blob>();
  const rest = swapped(record, (value): object => {
    if (!(value instanceof Blob)) return value;
    const mark = marks.get(value) ?? Math.random().toString(36).slice(2);
    marks.set(value, mark);
    files.set(mark, value);
    return { storedFile: mark };
  });
  return { rest, files };
}

/** The record with its files again, without those that are lost. */
export function withFiles(rest: unknown, files: Map<string, Blob>): unknown {
  for (const [mark, file] of files) marks.set(file, mark);
  return swapped(rest, (value) => (isMark(value) ? files.get(value.storedFile) : value));
}
