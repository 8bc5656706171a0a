import { expect, it } from 'vitest';
import { newInView } from './inView';

const nothing = (pictures: number) => Array<string>(pictures).fill('');

it.each([
  ['held still', ['A', 'A', 'A'], 'A'],
  ['blurred for a moment', ['A', ...nothing(5), 'A'], 'A'],
  ['taken away and shown again', ['A', ...nothing(6), 'A'], 'A A'],
  ['another one in between', ['A', 'B', 'A'], 'A B'],
  ['two side by side', ['A,B', 'A,B'], 'A B'],
])('a code that is %s', (_, pictures, read) => {
  const inView = new Map<string, number>();
  const codes = pictures.flatMap((picture) => newInView(inView, picture.split(',').filter(Boolean)));
  expect(codes.join(' ')).toBe(read);
});
