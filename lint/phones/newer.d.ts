/**
 * What only newer phones have, or only some. Whoever uses it asks first whether it is there, which its type says here:
 * everything else that the oldest phones lack (Safari 16.4, Chrome 111) is refused.
 */
interface Navigator {
  setAppBadge?(count: number): Promise<void>;
  clearAppBadge?(): Promise<void>;
}

interface PopStateEvent {
  hasUAVisualTransition?: boolean;
}

interface Permissions {
  query(permission: { name: 'camera' | 'microphone' }): Promise<PermissionStatus>;
}

interface Navigation {
  currentEntry?: { index: number };
  entries(): { key: string }[];
  traverseTo(key: string): { committed?: Promise<unknown>; finished?: Promise<unknown> };
}

/** The server's own; some files are read by both. */
declare const process: { env: Record<string, string | undefined> };
