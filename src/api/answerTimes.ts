/** When the last answers to each question came, by the server's clock, so that a new one can tell how much time has passed. */
const known = new Map<string, { heard: number; times: number[] }>();
let heard = 0;

export function noteAnswer(question: string, date: string | null | undefined) {
  const times = known.get(question)?.times ?? [];
  // The newest stand last.
  known.delete(question);
  known.set(question, { heard: ++heard, times: [Date.parse(date ?? '') || Date.now(), ...times.slice(0, 9)] });
  if (known.size > 300) known.delete(known.keys().next().value ?? '');
}

/**
 * Asks, and answers with how many seconds have passed since the same was asked before: once for each time, as nobody knows
 * which of these answers somebody has read.
 */
export async function withTimePassed<Data>(load: () => Promise<Data>): Promise<[Data, passed: number[]]> {
  const before = heard;
  const data = await load();
  const asked = [...known.values()].filter((each) => each.heard > before);
  const passed = asked.flatMap(({ times: [now = 0, ...earlier] }) => earlier.map((time) => (now - time) / 1000));
  return [data, [...new Set(passed)]];
}
