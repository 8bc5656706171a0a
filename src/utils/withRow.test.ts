/*
 * Checks how `withRow` fills a record's gaps from its list row, and that `asItCame` can still give
 * back the original values afterwards.
 */
import { expect, it } from 'vitest';
import { asItCame, normalized } from './normalized';
import { withRow } from './withRow';

it('the list’s row tells only what the record leaves open, of the fields that were asked for', () => {
  const record: { id: string; state?: number; version?: number; memo?: string } = { id: '1', version: 3 };
  // State 0 is taken over because only undefined, null and '' count as silence; version 3 beats
  // the row's 2, and memo isn't among the names.
  expect(withRow(record, { state: 0, version: 2, memo: 'emptied since' }, ['state', 'version'])).toEqual({
    id: '1',
    state: 0,
    version: 3,
  });
  expect(withRow(record, undefined as typeof record | undefined, ['state'])).toEqual(record);
});

it('what it has told goes back as it came', () => {
  const read = (record: object) => normalized(record) as { id: string; planTime?: string };
  const row = read({ id: 7, planTime: '2027-03-08T16:00:00Z' });
  expect(asItCame(withRow(read({ id: 7, planTime: null }), row, ['planTime']))).toEqual({
    id: 7,
    planTime: '2027-03-08T16:00:00Z',
  });
});
