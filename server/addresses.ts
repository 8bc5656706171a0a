import { type BackEnd, env } from './backEnds';

/** Where a path of a back end really is: no path can lead to another host. `base` is what stands before it there. */
export function targetOf(backEnd: BackEnd, path: string, search = '') {
  const { address, folder, parts = {}, query } = backEnd;
  const [, part] = Object.entries(parts).find(([start]) => path.startsWith(start)) ?? [];
  const target = new URL((part && env(part.address)) || env(address));
  // Some servers take a file's name as a field: their address ends with "?id=".
  const isField = target.search.endsWith('=');
  const base = target.pathname.replace(/\/$/, '') + (folder?.() ?? '');
  if (isField) target.search += path.slice(1);
  else {
    target.pathname = base + path;
    if (search || target.search) target.search = search;
  }
  const keys = part ? { key: env(part.key) } : (query?.() ?? {});
  for (const [name, value] of Object.entries(keys)) target.searchParams.set(name, value);
  return { target, base, keyNames: Object.keys(keys) };
}

/** An address as it may leave this server: without the fields that hold keys. */
export function withoutKeyFields(address: URL, names: string[]) {
  for (const name of names) if (address.searchParams.has(name)) address.searchParams.delete(name);
  return address;
}

/** A back end's own address as the phones know it; nothing where it is another one's. */
export function ownAddress(address: URL, prefix: string, { target, base }: { target: URL; base: string }) {
  if (address.host !== target.host || !address.pathname.startsWith(`${base}/`)) return undefined;
  return `/${prefix}${address.pathname.slice(base.length)}${address.search}${address.hash}`;
}
