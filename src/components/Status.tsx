const tones = {
  waiting: 'bg-[#fff0dc] text-warm',
  running: 'bg-picked text-link',
  done: 'bg-[#e3f5eb] text-good-deep',
  refused: 'bg-[#fdecec] text-alert-deep',
  withdrawn: 'bg-fill text-soft',
};
export type Tone = keyof typeof tones;

/** One tinted word for where a thing stands. */
export const Status = ({ tone, children }: { tone: Tone; children: string }) => (
  <span className={`type-13 inline-block flex-none rounded-s px-2 py-0.5 font-semibold ${tones[tone]}`}>
    {children}
  </span>
);
