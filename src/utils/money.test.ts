import { expect, it } from 'vitest';
import { grouped } from './money';

it.each([
  [0, '0'],
  [2142, '2,142'],
  [1000000.126, '1,000,000.13'],
  [-5000, '-5,000'],
  [-0.001, '0'],
  ['2500.5', '2,500.5'],
  ['1E+2', '100'],
  ['12.', '12'],
  ['.5', '0.5'],
  ['08', '8'],
  ['.', '--'],
  ['1,23', '--'],
  ['abc', '--'],
  ['', '--'],
  [undefined, '--'],
])('%s reads %s', (figure, words) => expect(grouped(figure)).toBe(words));

it('keeps as many decimals as are asked for', () => {
  expect(grouped(268_000, { least: 2 })).toBe('268,000.00');
  expect(grouped(12_345.6789, { most: 3 })).toBe('12,345.679');
  expect(grouped(999.96, { most: 1 })).toBe('1,000');
});
