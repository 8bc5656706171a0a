/** A path as the most obliging back end reads it: whatever is forbidden at one spelling is so at all of them. */
export function plainPath(path: string): string {
  const read = path.replace(/%([0-9a-f]{2})/gi, (_, hex) => String.fromCharCode(Number.parseInt(hex, 16)));
  if (read !== path) return plainPath(read);
  const parts = read.split(/[\\/]+/).map((part) => part.split(';')[0]);
  return parts.join('/').replace(/\/$/, '').toLowerCase();
}

/** Whether some back end would leave its folder by a path. A plain ".." never comes here: it is worked out before. */
export const leadsOut = (path: string) => plainPath(path).split('/').includes('..');
