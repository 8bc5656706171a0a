const isApple = /iP(hone|ad|od)/.test(globalThis.navigator?.userAgent ?? '');

/** What an address calls its file. */
function nameIn(address: string) {
  const name = address.split(/[?#]/)[0]!.split('/').pop() || 'file';
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

/**
 * Keeps what stands at an address on the phone: in the downloads, or by the share sheet of iOS, which leads to the
 * album too. False when the user closed that sheet; fails when the server doesn't hand it out.
 */
export async function saveFile(address: string, name = nameIn(address)): Promise<boolean> {
  const link = Object.assign(document.createElement('a'), { href: address, download: name });
  if (/^(https?|blob):/.test(link.href)) {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`${answer.status} ${address}`);
    const content = await answer.blob();
    const file = new File([content], name, { type: content.type });
    if (isApple && navigator.canShare?.({ files: [file] }))
      try {
        await navigator.share({ files: [file] });
        return true;
      } catch (error) {
        if ((error as Error).name === 'AbortError') return false;
        // After a long download the phone no longer takes it for the user's wish: then it goes to the downloads.
      }
    link.href = URL.createObjectURL(file);
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  }
  link.click();
  return true;
}
