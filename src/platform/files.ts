import { base64Of } from '@/utils/base64';
import { isApple, platform, shellModule, soon } from './shell';

/** What an address calls its file. */
function nameIn(address: string) {
  const name = address.split(/[?#]/)[0]!.split('/').pop() || 'file';
  try {
    return decodeURIComponent(name);
  } catch {
    return name;
  }
}

interface FileModule {
  /** Keeps a picture or film in the album, anything else in the downloads. False when that wasn't allowed. */
  save(name: string, type: string, base64: string): Promise<boolean>;
}

/** Where a file has gone. What somebody did on the share sheet of iOS, only they know. */
export type FilePlace = 'album' | 'downloads' | 'shared';

/** The shell's page has no downloads of its own: a module takes the bytes, and only its answer says that they are kept. */
async function keepInShell(file: File): Promise<FilePlace> {
  const module = shellModule<FileModule>('FileModule');
  if (!module) throw new Error('the shell keeps no files');
  const saving = module.save(file.name, file.type, await base64Of(file));
  if (!(await soon(saving, false, 20_000))) throw new Error('not kept');
  return /^(image|video)\//.test(file.type) ? 'album' : 'downloads';
}

/**
 * Keeps what stands at an address on the phone: in the downloads, or by the share sheet of iOS, which leads to the
 * album too. Nothing when the user closed that sheet; fails when the server doesn't hand it out.
 */
export async function saveFile(address: string, name = nameIn(address)): Promise<FilePlace | undefined> {
  const link = Object.assign(document.createElement('a'), { href: address, download: name });
  if (/^(https?|blob):/.test(link.href)) {
    const answer = await fetch(address);
    if (!answer.ok) throw new Error(`${answer.status} ${address}`);
    const content = await answer.blob();
    const file = new File([content], name, { type: content.type });
    if (isApple() && navigator.canShare?.({ files: [file] }))
      try {
        await navigator.share({ files: [file] });
        return 'shared';
      } catch (error) {
        if ((error as Error).name === 'AbortError') return undefined;
        // After a long download the phone no longer takes it for the user's wish: then it goes to the downloads.
      }
    if (platform() !== 'web') return keepInShell(file);
    link.href = URL.createObjectURL(file);
    setTimeout(() => URL.revokeObjectURL(link.href), 60_000);
  }
  link.click();
  return 'downloads';
}
