/*
 * Keeps a test page's log and shows it in a scrolling card. The page calls the hook, writes with
 * `log` and passes the rest to `TestLog`.
 */
import { useEffect, useRef, useState } from 'react';
import { Card } from '@/components/Card';

/** The lines that a test page writes while it is open. */
export function useTestLog() {
  // Lines are added at the end or all removed together, so a line's index can serve as its React
  // key.
  const [lines, setLines] = useState<string[]>([]);
  // The updater works on the newest lines, so several calls before a render lose none, and a `log`
  // kept from the first render goes on working.
  const log = (tag: string, text: string) =>
    setLines((before) => [...before, `[${new Date().toLocaleTimeString()}] [${tag}] ${text}`]);
  return { lines, log, clear: () => setLines([]) };
}

type TestLogProps = Omit<ReturnType<typeof useTestLog>, 'log'> & { empty: string };

/** The newest line stays in view. */
export function TestLog({ lines, clear, empty }: TestLogProps) {
  const box = useRef<HTMLOListElement>(null);
  useEffect(() => {
    // Each change starts the 50 ms anew, so a burst of lines scrolls once. With no lines the list
    // is not rendered and `box.current` is null.
    const timer = setTimeout(() => box.current?.scrollTo({ top: box.current.scrollHeight }), 50);
    return () => clearTimeout(timer);
  }, [lines]);
  return (
    <Card
      title="日志"
      extra={
        <button type="button" onClick={clear} className="type-15 -my-3 min-h-11 px-2 text-link">
          清空
        </button>
      }
    >
      {lines.length ? (
        <ol
          ref={box}
          // biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, by the keyboard too
          tabIndex={0}
          aria-label="日志"
          className="type-13 max-h-50 overflow-y-auto rounded-m bg-page p-3 font-mono break-all"
        >
          {lines.map((line, index) => (
            <li key={index}>{line}</li>
          ))}
        </ol>
      ) : (
        <p className="type-15 text-mute">{empty}</p>
      )}
    </Card>
  );
}
