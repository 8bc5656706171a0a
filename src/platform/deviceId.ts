import { calledBack, platform, shellModule, shellModuleNames, soon } from './shell';
import { setting } from './store';

const log = (...words: unknown[]) => console.warn('[DeviceIdService]', ...words);

/** In a browser the phone is known by a random id, as long as nobody clears the browser's data. */
const own = setting('deviceId', 'device', '');
function browserId() {
  if (!own.get()) {
    const bytes = crypto.getRandomValues(new Uint8Array(16));
    own.set([...bytes].map((byte) => byte.toString(16).padStart(2, '0')).join(''));
  }
  return own.get();
}

async function androidId() {
  const module = shellModule<{ getDeviceId(): Promise<string | null> }>('DeviceIdModule');
  if (!module) {
    log('ERROR: DeviceIdModule 未注册！NativeModules 中找不到 DeviceIdModule', shellModuleNames());
    return null;
  }
  const started = Date.now();
  const id = module.getDeviceId().catch((error: unknown) => {
    log('Android 原生异常', `${Date.now() - started} ms`, error);
    return null;
  });
  return soon(id, null);
}

/** The id that the shell keeps in the phone's keychain. */
async function iosId() {
  const module = shellModule<{ RNTransferIOSWithCallBack(answer: (id: string) => void): void }>('NativeInteraction');
  return module ? soon<string | null>(calledBack(module.RNTransferIOSWithCallBack), null) : null;
}

const sources = { android: androidId, ios: iosId, web: browserId };
let cached = '';

/** The id by which the back ends know this phone. It is asked for once a run; signing out doesn't change it. */
export const DeviceIdService = {
  /** The id, or null when none can be had; never rejects. */
  async getDeviceId(): Promise<string | null> {
    if (cached) return cached;
    const id = await sources[platform()]();
    if (!id) log('WARNING: deviceId 为空！');
    cached = id ?? '';
    return id;
  },
  /** The next call asks the phone again. */
  clearCache() {
    cached = '';
  },
};
