import { act, renderHook, waitFor } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { BossKanbanService, type SalesStatistics } from './api';
import { useStatistics } from './useStatistics';

const asked: {
  id: string;
  day: string;
  answer: (statistics: SalesStatistics) => void;
  fail: (error: Error) => void;
}[] = [];
beforeEach(() => {
  asked.length = 0;
  vi.spyOn(BossKanbanService, 'GetSalesStatistics').mockImplementation(
    (_tenant, id, day) => new Promise((answer, fail) => asked.push({ id, day, answer, fail })),
  );
});
const people = Array.from({ length: 12 }, (_, index) => ({ operId: index === 3 ? '' : String(index) }));
const answerAll = async () => {
  const waiting = asked.splice(0);
  await act(async () => {
    for (const { answer } of waiting) answer({ dealCount: 1 });
  });
};

it('asks for five at a time, and goes on past a failure', async () => {
  const { result } = renderHook(() => useStatistics(people, 1, '2027-03-09'));
  expect(asked.map(({ id }) => id)).toEqual(['0', '1', '2', '4', '5']);
  await act(async () => asked[0]!.fail(new Error()));
  expect(result.current).toEqual({});
  await answerAll();
  expect(result.current).toMatchObject({ 0: null, 1: { dealCount: 1 } });
  await waitFor(() => expect(asked.map(({ id }) => id)).toEqual(['6', '7', '8', '9', '10']));
  await answerAll();
  await waitFor(() => expect(asked.map(({ id }) => id)).toEqual(['11']));
});

it('drops what comes late for another day', async () => {
  const { result, rerender } = renderHook(({ day }) => useStatistics(people, 1, day), {
    initialProps: { day: '2027-03-09' },
  });
  const late = asked.splice(0);
  rerender({ day: '2027-03-10' });
  await act(async () => {
    for (const { answer } of late) answer({ dealCount: 9 });
  });
  expect(result.current).toEqual({});
  expect(new Set(asked.map(({ day }) => day))).toEqual(new Set(['2027-03-10']));
});
