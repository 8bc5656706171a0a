import { useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { toastError } from '@/api/Request';
import { ToastUtils } from '@/utils/toast';

/**
 * Sends something that must not happen twice, over a network that may lose the answer. `mark` asks the server for a
 * text that the sending changes:
 *
 *     const { unsure, settle, send } = useSureSend(async () => (await lastSign())?.signTime ?? '');
 *     await (unsure ? settle() : send(() => KQApiService.AddAttendanceSignV2(form, { showError: false })));
 *
 * When no answer comes, the server is asked what became of it. `unsure` says that it couldn't tell yet: `settle` asks
 * again. Both resolve once it has happened; otherwise they fail, and the user has read why.
 */
export function useSureSend(mark: () => Promise<string>) {
  /** What the server said before the sending whose answer is missing. */
  const [before, setBefore] = useState<string>();

  const fail = (text: string): never => {
    ToastUtils.show(text, 3);
    throw new Error(text);
  };
  const settle = async (earlier = before) => {
    const now = await mark().catch(() => fail('网络中断，还不知道这次打卡有没有成功'));
    setBefore(undefined);
    if (now === earlier) fail('网络中断，这次打卡没有记录，请再打一次');
  };

  const send = async (request: () => Promise<unknown>) => {
    const earlier = await mark().catch(() => undefined);
    try {
      if (await request()) return;
    } catch (error) {
      if (!(error instanceof ApiException) || error.isRefusal) {
        toastError(error);
        throw error;
      }
      if (earlier === undefined) return fail('打卡失败，请检查网络后重试');
      setBefore(earlier);
      return settle(earlier);
    }
    fail('打卡没有成功，请再试一次');
  };
  return { unsure: before !== undefined, settle: () => settle(), send };
}
