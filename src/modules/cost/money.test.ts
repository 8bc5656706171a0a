/*
 * Pins down how expenses become yuan: conversion in whole cents, totals, and amounts that lack a
 * rate.
 */
import { expect, it } from 'vitest';
import { amountOf, baseAmount, sumOf } from './money';

it.each([
  ['yuan, whatever rate stands there', '200', 'CNY', 7, 20000],
  ['written otherwise', 0.07, ' rmb ', undefined, 7],
  ['an amount without a currency', '3', '', undefined, 300],
  ['dollars, to the nearest cent', '1.00', 'USD', '6.7010', 670],
  ['half a cent goes up', '0.50', 'USD', 1.01, 51],
  ['without a rate', '45', 'GBP', null, undefined],
  ['with a rate that can be none', '45', 'GBP', 100_001, undefined],
])('converts %s', (_, totalAmount, currencyCode, exchangeRate, cents) => {
  expect(baseAmount({ totalAmount, currencyCode, exchangeRate })).toBe(cents);
});

it('leaves out of a total what has no rate, and shows it in its own currency', () => {
  const foreign = { totalAmount: 45, currencyCode: 'GBP', exchangeRate: '' };
  // Adding 10 and 20 cents gives exactly 0.3, which adding the fractions 0.1 and 0.2 would not.
  expect(sumOf([{ totalAmount: 0.1 }, { totalAmount: 0.2 }, foreign])).toBe(0.3);
  expect(amountOf(foreign)).toBe('GBP 45.00');
});

it.each(['CNY', 'GBP'])('knows no amount in %s that nobody has told', (currencyCode) =>
  expect(amountOf({ totalAmount: undefined as never, currencyCode })).toBeUndefined(),
);
