import { render, screen } from '@testing-library/react';
import { expect, it } from 'vitest';
import { useShiftGuard } from './useShiftGuard';

const Rows = ({ rows, tab }: { rows: string; tab: string }) => (
  <div ref={useShiftGuard([...rows], (row) => row, { about: tab })} data-testid="rows" />
);

it.each([
  ['after one above them has gone', 'abc', 'bc', true],
  ['after one has come above them', 'ab', 'xab', true],
  ['where none has moved', 'abc', 'ab', false],
  ['that were there before more came', 'ab', 'abc', false],
  ['that somebody has put in another order', 'abc', 'cab', false],
  ['of another tab', 'abc', 'bcd', false, 'done'],
])('rows %s: from %s to %s they take no press at first: %s', (_, before, after, wait, tab = 'open') => {
  const { rerender } = render(<Rows rows={before} tab="open" />);
  rerender(<Rows rows={after} tab={tab} />);
  expect(screen.getByTestId('rows').style.pointerEvents).toBe(wait ? 'none' : '');
});
