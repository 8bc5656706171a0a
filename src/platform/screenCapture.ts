import { shellModule } from './shell';

interface FlagSecure {
  setFlag(): void;
  clearFlag(): void;
}

/** Keeps what the window shows out of screenshots until the returned function runs. A browser can't do that. */
export function hideFromScreenshots(): () => void {
  const window = shellModule<FlagSecure>('FlagSecure');
  window?.setFlag();
  return () => window?.clearFlag();
}
