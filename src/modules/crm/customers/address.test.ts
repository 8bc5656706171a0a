/*
 * Pins that the province drops out and that a region repeated in the street stands there only
 * once.
 */
import { expect, it } from 'vitest';
import { addressIn } from './address';

it.each([
  ['江苏省 苏州市 吴中区', '精工路 5 号', '苏州市吴中区精工路 5 号'],
  ['江苏省 苏州市 吴中区', '江苏省苏州市吴中区精工路 5 号', '苏州市吴中区精工路 5 号'],
  ['江苏省 苏州市 吴中区 长桥街道', '吴中区精工路 5 号', '苏州市吴中区长桥街道精工路 5 号'],
  [undefined, '精工路 5 号', '精工路 5 号'],
])('in %s at %s: %s', (area, address, words) => {
  expect(addressIn(area, address)).toBe(words);
});
