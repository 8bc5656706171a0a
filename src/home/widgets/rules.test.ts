/*
 * Feeds plain values to two rules of the home's widgets, without rendering anything:
 * `taskProgress`, which words and measures what is left of a task, and `eachOnce`, which thins a
 * list of repeated widgets.
 */
import { expect, it } from 'vitest';
import type { DispatchedTask } from '@/api/DispatchApi';
import { eachOnce } from '../kept';
import { taskProgress } from './task';

// Percent is the share already done: 8 hours with 2 left give (8 - 2) / 8 = 75. A maximum of 0
// gives 0 instead of dividing by zero, and a missing `syNumber` counts as nothing left.
it.each([
  [
    { proType: 1, maxTime: 8, syTime: 2 },
    { left: '2 小时', percent: 75 },
  ],
  [
    { proType: 1, maxTime: 0, syTime: 2 },
    { left: '2 小时', percent: 0 },
  ],
  [
    { proType: 0, maxNumber: 200, syNumber: 150 },
    { left: '150 件', percent: 25 },
  ],
  [
    { proType: 0, maxNumber: 200 },
    { left: '0 件', percent: 100 },
  ],
  [
    { proType: 5, maxTime: 8, syTime: 2 },
    { left: '0 件', percent: 0 },
  ],
])('of the task %j remains %j', (task, progress) => {
  expect(taskProgress(task as DispatchedTask)).toEqual(progress);
});

// Widgets are the same by `code`, not by `id`: 3 takes the place of 1 because both have the code
// A.
it('each widget of a workbench stands once, at its first place, with its last contents', () => {
  const widget = (id: string, code = id) => ({ id, code, name: id });
  expect(eachOnce([widget('1', 'A'), widget('2', 'B'), widget('3', 'A')])).toEqual([
    widget('3', 'A'),
    widget('2', 'B'),
  ]);
});
