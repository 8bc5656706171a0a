import { ApiException } from '@/api/ApiException';

/**
 * Asks the user and sends the answer. What the server refuses has been told; the question stands there again with what
 * was answered, so that nothing has to be entered twice. False when the user gives up.
 */
export async function askAndSend<Answer>(
  ask: (before?: Answer) => Promise<Answer | undefined>,
  send: (answer: Answer) => Promise<unknown>,
): Promise<boolean> {
  for (let answer = await ask(); answer !== undefined; answer = await ask(answer))
    try {
      await send(answer);
      return true;
    } catch (error) {
      if (!(error instanceof ApiException)) throw error;
    }
  return false;
}
