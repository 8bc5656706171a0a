import { inTime, READING, shellModule, soon } from './shell';
import { setting } from './store';

/** The phone's own check of its owner (finger, face, or the code of its lock screen), and the application's key for it. */
interface Biometrics {
  isAvailable(): Promise<boolean>;
  keysExist(): Promise<boolean>;
  /** Makes the key pair and answers its public half. */
  createKeys(): Promise<string>;
  /** False when there was none. */
  deleteKeys(): Promise<boolean>;
  /** Shows the system's prompt; false when the user gives up or isn't recognised. */
  prompt(message: string, cancelText: string): Promise<boolean>;
}

const base64 = (bytes: ArrayBuffer) => btoa(String.fromCharCode(...new Uint8Array(bytes)));
const bytes = (text: string) => Uint8Array.from(atob(text), (each) => each.charCodeAt(0));
const challenge = () => crypto.getRandomValues(new Uint8Array(32));

/** The id of the key that the browser's authenticator holds. */
const keyId = setting('biometricKey', 'device', '');

const browser: Biometrics = {
  isAvailable: async () =>
    (await globalThis.PublicKeyCredential?.isUserVerifyingPlatformAuthenticatorAvailable().catch(() => false)) ?? false,
  keysExist: async () => !!keyId.get(),
  async createKeys() {
    const made = (await navigator.credentials.create({
      publicKey: {
        challenge: challenge(),
        rp: { name: document.title },
        user: { id: challenge(), name: document.title, displayName: document.title },
        pubKeyCredParams: [
          { type: 'public-key', alg: -7 },
          { type: 'public-key', alg: -257 },
        ],
        authenticatorSelection: {
          authenticatorAttachment: 'platform',
          userVerification: 'required',
          residentKey: 'discouraged',
        },
      },
    })) as PublicKeyCredential;
    keyId.set(base64(made.rawId));
    return base64((made.response as AuthenticatorAttestationResponse).getPublicKey() ?? new ArrayBuffer());
  },
  async deleteKeys() {
    const existed = !!keyId.get();
    keyId.delete();
    return existed;
  },
  async prompt() {
    try {
      const allowCredentials = [{ type: 'public-key' as const, id: bytes(keyId.get()) }];
      return !!(await navigator.credentials.get({
        publicKey: { challenge: challenge(), allowCredentials, userVerification: 'required' },
      }));
    } catch (error) {
      if (error instanceof DOMException && error.name === 'NotAllowedError') return false;
      throw error;
    }
  },
};

const shell = shellModule<Biometrics>('BiometricModule');
/** A shell that doesn't say is one that can't. */
export const biometrics: Biometrics = shell
  ? {
      isAvailable: () => soon(shell.isAvailable(), false),
      keysExist: () => soon(shell.keysExist(), false),
      createKeys: () => inTime(shell.createKeys(), READING),
      deleteKeys: () => inTime(shell.deleteKeys()),
      prompt: (message, cancelText) => inTime(shell.prompt(message, cancelText), READING),
    }
  : browser;

/** Whether the prompt can be shown: the system's own needs no key, a browser's does. */
export const canPrompt = async () => !!shell || browser.keysExist();
