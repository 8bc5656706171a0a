import { useSyncExternalStore } from 'react';
import { knownRoutes, onRoutes, openByName } from './NavigationService';

/** The names of the screens that this build has; nothing until they are registered, soon after the first frame. */
export const useRoutes = () => useSyncExternalStore(onRoutes, knownRoutes);

/** Opens a screen whose name is data. Nothing unless this build has it, so that nobody is offered what can't be opened. */
export function useOpener(name: string) {
  const exists = useRoutes()?.has(name);
  return exists ? (params?: object) => void openByName(name, params) : undefined;
}
