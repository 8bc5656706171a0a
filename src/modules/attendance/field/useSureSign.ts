import { refusal, taken } from '@/api/ApiException';
import { type Fate, useSureSend } from '@/components/useSureSend';
import { punchNotes } from '../clock/usePunch';

/**
 * Sends a field sign-in once, and none for whoever has left its screen. `settle` and `send` resolve when it has happened,
 * and otherwise fail with the reason.
 */
export function useSureSign(mark: () => Promise<string>) {
  const { unsure, settle, send } = useSureSend(mark);
  const orFail = (fate: Fate) => {
    if (fate !== 'done') throw refusal(punchNotes[fate]!);
  };
  return {
    unsure,
    settle: async () => orFail(await settle()),
    send: async (sign: () => Promise<unknown>) =>
      orFail(await send(async () => taken(await sign(), '打卡没有成功，请再试一次'))),
  };
}
