/*
 * Lists the open posts under one total, the sum of their gaps. Each post shows its priority as a
 * coloured status and two figures, which `people` writes from a number or, failing that, from the
 * text of an older answer.
 */
import { Fold } from '@/components/Fold';
import { Status, type Tone } from '@/components/Status';
import type { Vacancy } from './api';

const tones: Record<string, Tone> = { 紧急: 'refused', 重要: 'waiting', 常规: 'withdrawn' };
/**
 * Tests for a number rather than for truth, so that 0 reads "0人" and doesn't fall back to the
 * text.
 */
const people = (count: number | null | undefined, words?: string) => (typeof count === 'number' ? `${count}人` : words);

/** Whom the company looks for, and how far it has come. */
export const Vacancies = ({ vacancies }: { vacancies?: Vacancy[] }) => {
  // Gaps of 3, null and 2 add up to 5. An empty list gives 0, but without a list the sum stays
  // undefined and the title shows "--".
  const gap = vacancies?.reduce((sum, { gapCount }) => sum + (gapCount ?? 0), 0);
  return (
    <Fold title="招聘缺口" figure={gap ?? '--'} unit="人">
      {vacancies?.map((vacancy, place) => {
        // `||` also passes over empty texts. A priority that `tones` doesn't know keeps its own
        // word and takes the tone of 常规.
        const priority = vacancy.priorityLevel || vacancy.urgency || '常规';
        return (
          <div key={place} className="type-15 flex flex-wrap items-center gap-x-3 gap-y-1 py-2">
            <span className="min-w-0 flex-1 basis-[8em] font-semibold wrap-anywhere">
              {vacancy.positionName || vacancy.title} <Status tone={tones[priority] ?? 'withdrawn'}>{priority}</Status>
            </span>
            <span className="text-soft">
              招聘人数 <b className="font-semibold text-ink">{people(vacancy.gapCount, vacancy.recruit)}</b>
            </span>
            <span className="text-soft">
              已面 <b className="font-semibold text-ink">{people(vacancy.interviewedCount, vacancy.interviewed)}</b>
            </span>
          </div>
        );
      })}
    </Fold>
  );
};
