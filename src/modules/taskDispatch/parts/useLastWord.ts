import { useState } from 'react';
import { ApiException } from '@/api/ApiException';
import { decided } from '../events';

/**
 * For what ends a task, and can be done once. Where the server refuses it, a colleague was faster, and the record doesn't
 * tell: `isSaid` then takes the key away.
 */
export function useLastWord() {
  const [isSaid, setSaid] = useState(false);
  const say = async (sent: Promise<unknown>) => {
    try {
      return await decided(sent);
    } catch (error) {
      if (error instanceof ApiException && error.isRefusal) setSaid(true);
      throw error;
    }
  };
  return { isSaid, say };
}
