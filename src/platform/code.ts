import { ToastUtils } from '@/utils/toast';
import { setting } from './store';

/** When a page of each build was last loaded anew for a missing file. */
const reloaded = setting<Record<string, number>>('reloadedForMissingFiles', 'device', {});
const MINUTE = 60_000;

/**
 * Code didn't come. The build that this page is from may be gone from the server: one reload brings the new one, or
 * another server's, where a load balancer stands before two of them. Where the server can't be reached at all, a reload
 * would lose the page.
 */
export async function reloadOnce() {
  const now = Date.now();
  const build = document.querySelector<HTMLScriptElement>('script[type=module]')?.src ?? '';
  const lately = Object.entries(reloaded.get()).filter(([, at]) => now - at < MINUTE);
  if (lately.some(([each]) => each === build)) return false;
  const reached = await fetch('/', { method: 'HEAD', cache: 'no-store' }).catch(() => undefined);
  if (!reached?.ok) return false;
  reloaded.set({ ...Object.fromEntries(lately), [build]: now });
  location.reload();
  return true;
}

/** Fetches code that the application can't do without: a lost connection only delays it. */
export async function insist<Code>(fetchCode: () => Promise<Code>): Promise<Code> {
  try {
    return await fetchCode();
  } catch {
    await reloadOnce();
    await new Promise((resume) => setTimeout(resume, 3000));
    return insist(fetchCode);
  }
}

/**
 * Fetches code that a press needs: `await pressed(() => import('./printLabel'))`. After an update of the server the page
 * loads anew, with what was typed, and the press is made once more; without a connection the person hears of it.
 */
export async function pressed<Code>(fetchCode: () => Promise<Code>): Promise<Code> {
  try {
    return await fetchCode();
  } catch (error) {
    if (await reloadOnce()) return new Promise<never>(() => {});
    ToastUtils.fail('没有加载出来，请检查网络后再试');
    throw error;
  }
}
