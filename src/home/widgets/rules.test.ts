import { describe, expect, it } from 'vitest';
import type { DispatchedTask } from '@/api/PGApiService';
import { arrange, rearranged } from '@/modules/management/public';
import { taskProgress } from './task';

it.each([
  [
    { proType: 1, maxTime: 8, syTime: 2 },
    { left: 2, percent: 75 },
  ],
  [
    { proType: 1, maxTime: 0, syTime: 2 },
    { left: 2, percent: 0 },
  ],
  [
    { proType: 0, maxNumber: 200, syNumber: 150 },
    { left: 150, percent: 25 },
  ],
  [
    { proType: 5, maxTime: 8, syTime: 2 },
    { left: 0, percent: 0 },
  ],
])('of the task %j remains %j', (task, progress) => {
  expect(taskProgress(task as DispatchedTask)).toEqual(progress);
});

describe('the widgets of a workbench', () => {
  const widget = (id: string, code = id) => ({ id, code, name: id });
  const ids = (widgets: { id: string }[]) => widgets.map(({ id }) => id).join('');

  it('stand once each, at the first place, with the last contents', () => {
    expect(arrange([widget('1', 'A'), widget('2', 'B'), widget('3', 'A')])).toEqual([
      widget('3', 'A'),
      widget('2', 'B'),
    ]);
  });

  it.each([
    ['reordered', 'CAB', 'CABD'],
    ['taken away', 'AC', 'ACD'],
    ['all taken away', '', 'D'],
  ])('follow the person who has them %s, and later gifts come last', (_, shown, home) => {
    const before = { shown: [...'ABC'].map((id) => widget(id)), removed: [] };
    const personal = rearranged(
      before,
      [...shown].map((id) => widget(id)),
    );
    expect(
      ids(
        arrange(
          [...'ABCD'].map((id) => widget(id)),
          personal,
        ),
      ),
    ).toBe(home);
  });

  it('come back when they are added again', () => {
    const without = rearranged({ shown: [widget('A'), widget('B')], removed: [] }, [widget('A')]);
    expect(rearranged(without, [widget('A'), widget('B')]).removed).toEqual([]);
  });
});
