import { shellModule } from './shell';

interface SharedStore {
  setItem(key: string, value: string | null, group: string): unknown;
}

/** Hands the sign-in to the application's extensions on iOS; null takes it back. */
export const shareToken = (token: string | null, group: string) =>
  shellModule<SharedStore>('SharedGroupPreferences')?.setItem('token', token, group);
