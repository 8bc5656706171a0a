import { expect, it } from 'vitest';
import { isThere } from './having';
import { normalized } from './normalized';

it.each([
  [{ id: '00000000-0000-0000-0000-000000000000', lines: [], createTime: '0001-01-01T00:00:00' }, false],
  [{ id: null, lines: null, name: '' }, false],
  [{ id: 7, lines: [] }, true],
])('whether %j is a record', (answer, is) => expect(isThere(normalized(answer) as object)).toBe(is));
