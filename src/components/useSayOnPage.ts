import { failureWords, sayOnPage, tellFailure } from '@/api/failures';
import { useStillOpen } from './useStillOpen';

/** The words of a failure, for a page that says them itself. To whoever has left it meanwhile a toast says them. */
export function useSayOnPage() {
  const isOpen = useStillOpen();
  return (error: unknown) => {
    if (isOpen()) return sayOnPage(error);
    tellFailure(error);
    return failureWords(error);
  };
}
