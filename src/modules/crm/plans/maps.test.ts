import { expect, it, vi } from 'vitest';
import { choose } from '@/components/overlay/dialogs';
import { openWorkPlanNavigation } from './maps';

vi.mock('@/components/overlay/dialogs', () => ({ choose: vi.fn() }));

it.each([
  ['iPhone', 'iPhone; CPU iPhone OS 17_4 like Mac OS X', 'iosamap:', 'baidumap:', 'https:'],
  ['Android phone', 'Linux; Android 14', 'androidamap:', 'baidumap:'],
])('a browser on an %s offers the maps of that phone', async (_, phone, ...schemes) => {
  vi.spyOn(navigator, 'userAgent', 'get').mockReturnValue(`Mozilla/5.0 (${phone}) AppleWebKit/605.1.15`);
  await openWorkPlanNavigation({ name: '恒越机电', latitude: 31.2, longitude: 120.6 });
  const offered = vi.mocked(choose).mock.lastCall?.[0] as unknown as { value: { link: string } }[];
  expect(offered.map(({ value }) => new URL(value.link).protocol)).toEqual(schemes);
});
