/*
 * Checks that documentIn reads back what codeOf writes, and tells a damaged code from a text that
 * is no document's code.
 */
import { expect, it } from 'vitest';
import { codeOf, documentIn } from './documentCode';

const code = codeOf({ id: '7', auditStatus: 1 });

// Most variants are cut or altered from the one good code above, so they keep its prefix.
it.each([
  ['as it was shown', code, { id: '7', auditStatus: 1 }],
  ['an approver’s', codeOf({ id: '7' }), { id: '7' }],
  ['its state as a text', code.replace('1}', '"1"}'), { id: '7', auditStatus: 1 }],
  // Other clients write ids as numbers, longer than JavaScript holds them.
  ['its id as a number', code.replace('"7"', '1858312345678901234'), { id: '1858312345678901234', auditStatus: 1 }],
  ['cut off', code.slice(0, -3), 'broken'],
  ['without a document', code.replace(/{.*/, 'null'), 'broken'],
  ['a web address', 'https://example.com', undefined],
])('reads a code: %s', (_, text, named) => {
  expect(documentIn(text)).toEqual(named);
});
