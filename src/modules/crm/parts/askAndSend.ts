import { ApiException } from '@/api/ApiException';

/**
 * Asks the user and sends the answer. What failed has been told; the question stands there again with what was answered,
 * so that nothing has to be entered twice. `unsure` says that it may have arrived all the same. False when the user gives
 * up.
 */
export async function askAndSend<Answer>(
  ask: (before?: Answer, unsure?: boolean) => Promise<Answer | undefined>,
  send: (answer: Answer) => Promise<unknown>,
): Promise<boolean> {
  let answer = await ask();
  while (answer !== undefined)
    try {
      await send(answer);
      return true;
    } catch (error) {
      if (!(error instanceof ApiException) || error.isOthers) throw error;
      answer = await ask(answer, error.mayHaveArrived);
    }
  return false;
}
