/*
 * Checks that a place written as message text can be read back, and that texts with more or fewer
 * parts are read too.
 */
import { expect, it } from 'vitest';
import { placeText, readPlace } from './place';

it.each([
  [
    { name: '注塑车间', address: '启衡路 8 号' },
    { name: '注塑车间', address: '启衡路 8 号' },
  ],
  [
    { name: 'A&B 仓库', address: 'C&D 路' },
    { name: 'A＆B 仓库', address: 'C＆D 路' },
  ],
  [
    { name: '所选位置', address: '' },
    { name: '所选位置', address: '' },
  ],
])('a place %o comes back whole', (place, read) => expect(readPlace(placeText(place))).toEqual(read));

// toEqual ignores undefined properties, so a missing address matches an expectation without one.
it.each([
  ['东门', { name: '东门' }],
  ['东门&启衡路&8 号', { name: '东门', address: '启衡路' }],
  [null, { name: '' }],
])('reads what others wrote: %s', (content, place) => expect(readPlace(content)).toEqual(place));
