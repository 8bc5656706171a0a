/** Stands where a part of a screen wasn't loaded; the rest of the screen stays. */
export const RetryRow = ({ text, onRetry }: { text: string; onRetry: () => void }) => (
  <button type="button" onClick={onRetry} className="type-15 min-h-11 w-full text-center text-link">
    {text}
  </button>
);
