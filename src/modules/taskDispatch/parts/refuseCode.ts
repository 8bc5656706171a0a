import { refusal } from '@/api/ApiException';
import { tellFailure } from '@/api/failures';

/** Says that there is nothing behind a code, and fails: the camera goes on, and a code that was typed stays for another try. */
export function refuseCode(words: string): never {
  const none = refusal(words);
  tellFailure(none);
  throw none;
}
