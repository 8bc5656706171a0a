/** The address in a text, if it is one that may be opened: only http and https are. A path needs the site it is on. */
export function webAddress(text: string | undefined, site?: string): URL | undefined {
  try {
    const address = text ? new URL(text, site) : undefined;
    return address && /^https?:$/.test(address.protocol) ? address : undefined;
  } catch {
    return undefined;
  }
}
