import { useEffect, useRef } from 'react';
import { quiet } from '@/api/Request';
import { useQuestion } from '@/components/useQuestion';
import { FollowUpApi, type SalesPerson, type SalesStatistics } from './api';

/** So many are asked for at once. */
const AT_ONCE = 5;

interface Known {
  /** By the people's ids; `null` is one that couldn't be had. */
  figures: Record<string, SalesStatistics | null>;
  /** Those who have been seen, in this order, and how many of them were asked about. */
  seen: string[];
  asked: number;
}
const nothing: Known = { figures: {}, seen: [], asked: 0 };

/** The figures of each salesperson, once `see` was told that they came into sight. */
export function useStatistics(people: SalesPerson[] | undefined, tenantId: string, day: string) {
  const [question, learn] = useQuestion<Known>([people, tenantId, day], nothing);
  const current = useRef<object>(undefined);
  useEffect(() => {
    current.current = question;
    return () => {
      current.current = undefined;
    };
  }, [question]);
  const askNext = async () => {
    const { seen, asked, figures } = question.known;
    const id = seen[asked];
    if (!id || asked - Object.keys(figures).length >= AT_ONCE) return;
    learn(question, { asked: asked + 1 });
    const answer = await FollowUpApi.GetSalesStatistics(tenantId, id, day, quiet).catch(() => null);
    learn(question, { figures: { ...question.known.figures, [id]: answer ?? null } });
    if (current.current === question) await askNext();
  };
  return {
    figures: question.known.figures,
    see({ operId }: SalesPerson) {
      if (!operId || question.known.seen.includes(operId)) return;
      learn(question, { seen: [...question.known.seen, operId] });
      void askNext();
    },
  };
}
