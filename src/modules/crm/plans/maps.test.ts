import { expect, it, vi } from 'vitest';
import { links } from './maps';

it.each([
  ['iPhone', 'iPhone; CPU iPhone OS 17_4 like Mac OS X', 'iosamap:', 'baidumap:', 'https:'],
  ['Android phone', 'Linux; Android 14', 'androidamap:', 'baidumap:'],
])('a browser on an %s offers the maps of that phone', (_, phone, ...schemes) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 (${phone}) AppleWebKit/605.1.15`);
  const offered = links('', { latitude: 31.2, longitude: 120.6 });
  expect(offered.map(({ link }) => new URL(link).protocol)).toEqual(schemes);
});
