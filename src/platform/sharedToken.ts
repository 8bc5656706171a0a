import { shellModule } from './shell';

interface SharedStore {
  setItem(key: string, value: string, group: string): unknown;
}

/** Hands the sign-in to the application's extensions on iOS; an empty text takes it back. */
export const shareToken = (token: string, group: string) =>
  shellModule<SharedStore>('SharedGroupPreferences')?.setItem('token', token, group);
