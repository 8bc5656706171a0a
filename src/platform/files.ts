const isApple = /iP(hone|ad|od)/.test(globalThis.navigator?.userAgent ?? '');

/**
 * Keeps what stands at an address on the phone: in the downloads, or by the share sheet of iOS, which leads to the
 * album too. Fails when the server doesn't hand it out.
 */
export async function saveFile(address: string, name = address.split(/[?#]/)[0]!.split('/').pop() || 'file') {
  const link = Object.assign(document.createElement('a'), { href: address, download: decodeURIComponent(name) });
  if (/^https?:/.test(link.href)) {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`${answer.status} ${address}`);
    const content = await answer.blob();
    const file = new File([content], link.download, { type: content.type });
    if (isApple && navigator.canShare?.({ files: [file] })) return navigator.share({ files: [file] });
    link.href = URL.createObjectURL(file);
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  }
  link.click();
}
