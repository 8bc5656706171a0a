/**
 * Maps each state to a pale ground with matching text colour, which the label below looks up by
 * its `tone`.
 */
const tones = {
  waiting: 'bg-warm-pale text-warm',
  running: 'bg-picked text-link',
  done: 'bg-good-pale text-good',
  refused: 'bg-alert-pale text-alert',
  withdrawn: 'bg-fill text-soft',
};
/**
 * Follows the table's keys.
 */
export type Tone = keyof typeof tones;

/** One tinted word for where a thing stands. */
export const Status = ({ tone, children }: { tone: Tone; children: string }) => (
  <span className={`type-13 inline-block flex-none rounded-s px-2 py-0.5 font-semibold ${tones[tone]}`}>
    {children}
  </span>
);
