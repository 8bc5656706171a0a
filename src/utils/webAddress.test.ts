import { expect, it } from 'vitest';
import { webAddress } from './webAddress';

// URL parsing drops the line break in "java\nscript:", so the protocol check still meets
// `javascript:` and refuses it.
it.each([
  ['https://velkor.example/a?b=1', 'https://velkor.example/a?b=1'],
  [' HTTP://velkor.example ', 'http://velkor.example/'],
  ['javascript:alert(1)', undefined],
  ['java\nscript:alert(1)', undefined],
  ['data:text/html,<p>', undefined],
  ['velkor://pay', undefined],
  ['www.velkor.example', undefined],
  ['工牌 20418', undefined],
])('%j opens as %j', (text, address) => {
  expect(webAddress(text)?.href).toBe(address);
});
