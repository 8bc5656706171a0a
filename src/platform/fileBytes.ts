/** A file as its bytes. */
interface FileBytes {
  fileBytes: ArrayBuffer;
  name: string;
  options: FilePropertyBag;
}
const isBytes = (value: object): value is FileBytes => 'fileBytes' in value;

/** The same record with some of its values in place of others. */
function swapped(value: unknown, swap: (value: object) => object): unknown {
  if (!value || typeof value !== 'object') return value;
  const other = swap(value);
  if (other !== value) return other;
  if (Array.isArray(value)) return value.map((each) => swapped(each, swap));
  if (Object.getPrototypeOf(value) !== Object.prototype) return value;
  return Object.fromEntries(Object.entries(value).map(([name, each]) => [name, swapped(each, swap)]));
}

export function filesIn(record: unknown): File[] {
  const files = new Set<File>();
  swapped(record, (value) => {
    if (value instanceof File) files.add(value);
    return value;
  });
  return [...files];
}

/** The record with the bytes of these files in their place. */
export async function withBytes(record: unknown, files: File[]): Promise<unknown> {
  const bytes = new Map<object, FileBytes>();
  for (const file of files) {
    const { name, type, lastModified } = file;
    bytes.set(file, { fileBytes: await file.arrayBuffer(), name, options: { type, lastModified } });
  }
  return swapped(record, (value) => bytes.get(value) ?? value);
}

export const withFiles = (record: unknown): unknown =>
  swapped(record, (value) => (isBytes(value) ? new File([value.fileBytes], value.name, value.options) : value));
