import { expect, it } from 'vitest';
import { figure, figureWords } from './figures';

it.each([
  ['1,280.5000', '1280.5', '1,280.5万元'],
  [0, '', undefined],
  ['500万元人民币', '500万元人民币', '500万元人民币'],
  // What names another unit isn't one of tens of thousands.
  ['5000000元', '5000000元', '5000000元'],
])('%s stands in the form as "%s", and reads %s', (stored, typed, words) => {
  expect([figure(stored), figureWords(stored, '万元')]).toEqual([typed, words]);
});
