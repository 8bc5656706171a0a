/*
 * Drives useStatistics with a mocked request whose promises the tests settle by hand. This lets
 * them see which calls are open at any moment, and what an answer, a failure or a change of day
 * sets off.
 */
import { act, renderHook } from '@testing-library/react';
import { beforeEach, expect, it, vi } from 'vitest';
import { FollowUpApi, type SalesPerson, type SalesStatistics } from './api';
import { useStatistics } from './useStatistics';

/**
 * The calls still open, in the order they were made; whoever settles one takes it out.
 */
const asked: {
  id: string;
  day: string;
  answer: (statistics: SalesStatistics) => void;
  fail: (error: Error) => void;
}[] = [];
beforeEach(() => {
  asked.length = 0;
  vi.spyOn(FollowUpApi, 'GetSalesStatistics').mockImplementation(
    (_tenant, id, day) => new Promise((answer, fail) => asked.push({ id, day, answer, fail })),
  );
});
/**
 * Index 3 has no id and must be skipped, which leaves eleven people to ask about.
 */
const people = Array.from({ length: 12 }, (_, index) => ({ operId: index === 3 ? '' : String(index) }));
const answerAll = async () => {
  // Emptied before answering, so that asked afterwards holds just the calls which the answers set
  // off.
  const waiting = asked.splice(0);
  await act(async () => {
    for (const { answer } of waiting) answer({ dealCount: 1 });
  });
};

const seeAll = (see: (person: SalesPerson) => void) => act(async () => people.forEach(see));

it('asks for five at a time of those who were seen, each once, and goes on past a failure', async () => {
  const { result } = renderHook(() => useStatistics(people, '1', '2027-03-09'));
  expect(asked).toEqual([]);
  await seeAll(result.current.see);
  await seeAll(result.current.see);
  expect(asked.map(({ id }) => id)).toEqual(['0', '1', '2', '4', '5']);
  // The failure counts as an answer of null and frees one of the five places, which goes to '6'.
  await act(async () => asked.shift()!.fail(new Error()));
  expect(result.current.figures).toEqual({ 0: null });
  expect(asked.map(({ id }) => id)).toEqual(['1', '2', '4', '5', '6']);
  await answerAll();
  expect(result.current.figures).toMatchObject({ 1: { dealCount: 1 } });
  // Five answers free five places, and the last five people fill them.
  expect(asked.map(({ id }) => id)).toEqual(['7', '8', '9', '10', '11']);
});

it('drops what comes late for another day', async () => {
  const { result, rerender } = renderHook(({ day }) => useStatistics(people, '1', day), {
    initialProps: { day: '2027-03-09' },
  });
  await seeAll(result.current.see);
  // Kept aside to be answered only after the day has changed.
  const late = asked.splice(0);
  rerender({ day: '2027-03-10' });
  await act(async () => {
    for (const { answer } of late) answer({ dealCount: 9 });
  });
  expect(result.current.figures).toEqual({});
  await seeAll(result.current.see);
  expect(asked.at(-1)).toMatchObject({ day: '2027-03-10' });
});
