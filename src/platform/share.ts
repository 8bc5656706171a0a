interface Shared {
  title: string;
  text: string;
  url: string;
}

/**
 * Offers the phone's share sheet. True also when the person gave up there; false where there is none, so that something
 * else can be offered.
 */
export async function shareSheet(shared: Shared): Promise<boolean> {
  if (!navigator.share) return false;
  try {
    await navigator.share(shared);
  } catch (error) {
    if ((error as Error).name !== 'AbortError') throw error;
  }
  return true;
}
