import { expect, it } from 'vitest';
import { withRow } from './withRow';

it('the list’s row tells only what the record leaves open, of the fields that were asked for', () => {
  const record: { id: string; state?: number; version?: number; memo?: string } = { id: '1', version: 3 };
  expect(withRow(record, { state: 0, version: 2, memo: 'emptied since' }, ['state', 'version'])).toEqual({
    id: '1',
    state: 0,
    version: 3,
  });
  expect(withRow(record, undefined as typeof record | undefined, ['state'])).toEqual(record);
});
