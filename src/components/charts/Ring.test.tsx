/*
 * Renders a ring with one share and reads its dash length, the first number of stroke-dasharray,
 * which pathLength 100 makes a percentage.
 */
import { render } from '@testing-library/react';
import { expect, it } from 'vitest';
import { Ring } from './Ring';

it.each([
  [488, 500, 97.6],
  [0, 0, 0],
  [3, 0, 100],
])('%i of %i fill %d per cent of the ring', (value, whole, percent) => {
  const { container } = render(<Ring shares={[{ label: '实到', value, colour: 'text-select' }]} whole={whole} />);
  const length = container.querySelector('[pathLength]')?.getAttribute('stroke-dasharray')?.split(' ')[0];
  expect(Number(length)).toBeCloseTo(percent);
});
