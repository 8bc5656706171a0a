import { shellModule, soon } from './shell';
import { stored } from './store';

/** Keeps secrets such as the account's password, out of reach of anybody who only copies the phone's storage. */
interface Credentials {
  get(name: string): Promise<string | undefined>;
  set(name: string, secret: string): Promise<void>;
  remove(name: string): Promise<void>;
}

const keys = stored<CryptoKey>('credentialKey', 'device');
const sealed = stored<{ iv: Uint8Array<ArrayBuffer>; text: ArrayBuffer }>('credential', 'device');

/** The key can seal and open, but never leaves the browser. */
async function key() {
  const known = await keys.loadSurely();
  if (known) return known;
  const made = await crypto.subtle.generateKey({ name: 'AES-GCM', length: 256 }, false, ['encrypt', 'decrypt']);
  await keys.save(made);
  return made;
}

/** A page that didn't come over a safe connection has no keys: then nothing is kept. */
const browser: Credentials = {
  async get(name) {
    const secret = await sealed.load(name);
    if (!secret || !crypto.subtle) return undefined;
    const text = await key()
      .then((own) => crypto.subtle.decrypt({ name: 'AES-GCM', iv: secret.iv }, own, secret.text))
      .catch(() => undefined);
    return text && new TextDecoder().decode(text);
  },
  async set(name, secret) {
    if (!crypto.subtle) return;
    const iv = crypto.getRandomValues(new Uint8Array(12));
    const text = await crypto.subtle.encrypt({ name: 'AES-GCM', iv }, await key(), new TextEncoder().encode(secret));
    await sealed.save({ iv, text }, name);
  },
  remove: (name) => sealed.remove(name),
};

const shell = shellModule<Credentials>('CredentialModule');
/** What the shell can't keep isn't remembered; nobody waits for it. */
export const credentials: Credentials = shell
  ? {
      get: (name) => soon(shell.get(name), undefined),
      set: (name, secret) => soon(shell.set(name, secret), undefined),
      remove: (name) => soon(shell.remove(name), undefined),
    }
  : browser;
