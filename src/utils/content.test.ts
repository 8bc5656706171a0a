import { expect, it } from 'vitest';
import { differences, merged } from './content';

const rice = { id: 'rice', price: 3 };
const soup = { id: 'soup', price: 5 };
const tea = { id: 'tea', price: 2 };

it.each([
  [
    'a colleague’s other field',
    { name: 'A', stage: 1 },
    { name: 'B', stage: 1 },
    { name: 'A', stage: 2 },
    { name: 'B', stage: 2 },
  ],
  ['one’s own word about the same field', { name: 'A' }, { name: 'B' }, { name: 'C' }, { name: 'B' }],
  [
    'what was emptied',
    { name: 'A', memo: 'x' },
    { name: 'A', memo: null },
    { name: 'B', memo: 'x' },
    { name: 'B', memo: null },
  ],
  [
    'what a colleague has emptied',
    { name: 'A', memo: 'x' },
    { name: 'B', memo: 'x' },
    { name: 'A' },
    { name: 'B', memo: undefined },
  ],
  [
    'another customer, whole',
    { id: 1, owner: 'A', town: 'X' },
    { id: 2, owner: 'B', town: 'X' },
    { id: 1, owner: 'A', town: 'Y' },
    { id: 2, owner: 'B', town: 'X' },
  ],
  ['a dish taken off meanwhile', [rice, soup], [rice, soup, tea], [soup], [soup, tea]],
  ['a dish added meanwhile', [rice], [{ ...rice, price: 4 }], [rice, soup], [{ ...rice, price: 4 }, soup]],
  ['a dish that one takes off oneself', [rice, soup], [soup], [rice, { ...soup, price: 6 }], [{ ...soup, price: 6 }]],
  [
    'a dish of one’s own without an id',
    [rice, soup],
    [rice, soup, { price: 1 }],
    [soup, tea],
    [soup, { price: 1 }, tea],
  ],
  [
    'what a colleague has counted for another of the team',
    [{ personId: 1 }, { personId: 2 }],
    [{ personId: 1, number: 8 }, { personId: 2 }],
    [{ personId: 1 }, { personId: 2, number: 5 }],
    [
      { personId: 1, number: 8 },
      { personId: 2, number: 5 },
    ],
  ],
  [
    'lines whose ids are new in each answer',
    [
      { id: 1, personId: 'a' },
      { id: 2, personId: 'b' },
    ],
    [
      { id: 1, personId: 'a', number: 8 },
      { id: 2, personId: 'b' },
    ],
    [
      { id: 4, personId: 'b', number: 5 },
      { id: 3, personId: 'a' },
    ],
    [
      { id: 3, personId: 'a', number: 8 },
      { id: 4, personId: 'b', number: 5 },
    ],
  ],
  [
    'such lines without another name',
    [
      { ...rice, id: 1 },
      { ...soup, id: 2 },
    ],
    [
      { ...rice, id: 1, price: 4 },
      { ...soup, id: 2 },
    ],
    [
      { ...rice, id: 3 },
      { ...soup, id: 4, price: 6 },
      { ...tea, id: 5 },
    ],
    [
      { ...rice, id: 3, price: 4 },
      { ...soup, id: 4, price: 6 },
      { ...tea, id: 5 },
    ],
  ],
  ['chosen words', ['a', 'b'], ['a'], ['a', 'b', 'c'], ['a', 'c']],
  [
    'a car added meanwhile',
    [{ car: 'A' }, { car: 'B' }],
    [{ car: 'A' }, { car: 'C' }],
    [{ car: 'A' }, { car: 'B' }, { car: 'D' }],
    [{ car: 'A' }, { car: 'C' }, { car: 'D' }],
  ],
  ['a list without names, whole', [{ n: 1 }], [{ n: 2 }], [{ n: 3 }], [{ n: 2 }]],
])('a change keeps %s', (_, before, mine, now, expected) => {
  expect(merged<unknown>(before, mine, now)).toEqual(expected);
});

it.each([
  [{ a: null, at: new Date(1) }, { at: new Date(1) }, []],
  [{ rows: [{ id: 1, sum: 2 }] }, { rows: [{ id: 1, sum: 3 }, {}] }, ['/rows/0/sum', '/rows/1']],
  [[new File(['a'], 'a.png', { lastModified: 1 })], [new File(['ab'], 'a.png', { lastModified: 1 })], ['/0']],
])('tells in what contents differ', (one, other, places) => {
  expect(differences(one, other)).toEqual(places);
});
