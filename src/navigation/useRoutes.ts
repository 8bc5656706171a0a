import { openByName, useRoutes } from './NavigationService';

export { useRoutes };

/** Opens a screen whose name is data. Nothing unless this build has it, so that nobody is offered what can't be opened. */
export function useOpener(name: string) {
  const exists = useRoutes()?.has(name);
  return exists ? (params?: object) => void openByName(name, params) : undefined;
}
