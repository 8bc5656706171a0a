import { ApiException } from '@/api/ApiException';

/** What the server answers, or nothing where it refuses just that. */
export async function unlessRefused<Answer>(asked: Promise<Answer>): Promise<Answer | undefined> {
  try {
    return await asked;
  } catch (error) {
    if (error instanceof ApiException && error.isRefusal && !error.tokenRefused && !error.isOthers) return undefined;
    throw error;
  }
}
