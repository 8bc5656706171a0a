/** Does something once the press that is going on has counted: rows that move before slip away under the finger. */
export function afterPress(work: () => void) {
  const counted = new AbortController();
  const end = () => {
    if (counted.signal.aborted) return;
    counted.abort();
    work();
  };
  addEventListener('click', end, { signal: counted.signal });
  // Whoever moves on by a key presses nothing.
  setTimeout(end, 500);
}
