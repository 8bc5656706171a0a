/*
 * Checks the store of lent invoices without rendering any form: plain arrays stand in for the
 * forms, and each onChange writes back into them. What a test finds in them is therefore what the
 * forms were told.
 */
import { expect, it } from 'vitest';
import type { Invoice } from './invoice';
import { lentInvoices, withCorrected } from './savedInvoices';

/** Two claims stand open, each with invoices of its own. */
function twoClaims() {
  const invoices = lentInvoices();
  const forms: Record<string, Invoice[]> = { first: [{ id: 'a', number: '1' }], second: [{ id: 'b', number: '2' }] };
  for (const [claim, held] of Object.entries(forms)) {
    const onChange = (now: Invoice[]) => void Object.assign(forms, { [claim]: now });
    invoices.lend(claim, { invoices: held, onChange });
  }
  return { invoices, forms };
}

// The second change must build on the first: change lends its new list before it tells the form,
// so "d" lands after "c" although nothing was lent again. Once "second" is withdrawn, a change to
// it returns early, and its form keeps "b".
it('changes one claim, and leaves the others what they hold, also when one closes', () => {
  const { invoices, forms } = twoClaims();
  invoices.change('first', (held) => [...held, { id: 'c' }]);
  invoices.change('first', (held) => [...held, { id: 'd' }]);
  invoices.lend('second');
  invoices.change('second', () => []);
  expect(forms).toEqual({
    first: [{ id: 'a', number: '1' }, { id: 'c' }, { id: 'd' }],
    second: [{ id: 'b', number: '2' }],
  });
});

// Numbers are compared after NFKC and trimming, so " １" equals "1". An equal id exempts only the
// invoice itself.
it.each<[what: string, invoice: Invoice, isTaken: boolean]>([
  ['a new invoice', { number: '1' }, true],
  ['wide digits', { number: ' １' }, true],
  ['the same invoice', { id: 'a', number: '1' }, false],
  ['a corrected one', { id: 'x', number: '1' }, true],
  ['one of another claim', { number: '2' }, false],
])('knows a number that the claim has: %s', (_, invoice, isTaken) => {
  expect(twoClaims().invoices.isTaken('first', invoice)).toBe(isTaken);
});

it('puts a corrected invoice in its own place, also under a new id', () => {
  const held: Invoice[] = [{ id: 'a', number: '1' }, { id: 'b' }];
  const stored = [{ id: 'new', number: '2' }];
  expect(withCorrected(held, { stored, before: 'a' })).toEqual([stored[0], held[1]]);
  // Without a former id there is nothing to replace, and the very same array comes back, hence
  // toBe.
  expect(withCorrected(held, { stored })).toBe(held);
});
