import { expect, it } from 'vitest';
import { type SavedInvoiceStore, savedInvoiceStore } from './savedInvoices';

type Held = { id?: string; number?: string };
const one = { id: 'a', number: '1' };
const two = { id: 'b', number: '2' };
const loose = { number: '3' };
const both = [one, two];

it.each<[what: string, act: (store: SavedInvoiceStore<Held>) => unknown, answer: unknown, left: Held[]]>([
  ['adds an invoice', (store) => store.addSingleInvoice(loose), false, [...both, loose]],
  ['adds none twice', (store) => store.addSingleInvoice({ id: 'a', number: '9' }), true, both],
  ['adds several', (store) => store.addMultipleInvoices([loose, { id: 'c' }]), [], [...both, loose, { id: 'c' }]],
  ['adds none of them if one is there', (store) => store.addMultipleInvoices([loose, two]), ['b'], both],
  ['knows a number', (store) => store.handleUploadInvoice({ number: '2' }), true, both],
  ['lets an invoice keep its own number', (store) => store.handleUploadInvoice(two), false, both],
  ['knows the number of another', (store) => store.handleUploadInvoice({ id: 'a', number: '2' }), true, both],
  [
    'replaces by id',
    (store) => store.handleUploadInvoice2({ id: 'a', number: '2' }),
    false,
    [{ ...two, id: 'a' }, two],
  ],
  ['replaces nothing unknown', (store) => store.handleUploadInvoice2({ id: 'c' }), false, both],
  ['refuses a new one with a known number', (store) => store.handleUploadInvoice2({ number: '2' }), true, both],
  ['updates in place', (store) => store.updateInvoiceByUUID({ id: 'b' }), undefined, [one, { id: 'b' }]],
  ['updates several', (store) => store.updateInvoicesByUUID([{ id: 'b' }, { id: 'c' }]), undefined, [one, { id: 'b' }]],
  ['removes by number', (store) => store.deleteInvoiceItem('1'), undefined, [two]],
  ['empties', (store) => store.clearInvoices(), undefined, []],
])('%s', (_, act, answer, left) => {
  const store = savedInvoiceStore<Held>();
  store.setState({ savedInvoices: both });
  expect(act(store.getState())).toEqual(answer);
  expect(store.getState().savedInvoices).toEqual(left);
});
