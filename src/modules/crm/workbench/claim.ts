import { goOnAfter } from '@/api/ApiException';

/** Claims customers one after another, and says what became of them: one refused doesn't stop the others. */
export async function claimAll(ids: readonly string[], claim: (id: string) => Promise<unknown>) {
  const failed: { id: string; reason?: string }[] = [];
  for (const id of ids)
    try {
      await claim(id);
    } catch (error) {
      goOnAfter(error);
      failed.push({ id, reason: (error as Error).message });
    }
  const claimed = ids.length - failed.length;
  const words = failed.length
    ? `${claimed ? `已认领 ${claimed} 家，` : ''}${failed.length} 家认领失败${failed[0]?.reason ? `：${failed[0].reason}` : '，请重试'}`
    : '';
  return { claimed, failed: failed.map(({ id }) => id), words };
}
