/*
 * Checks how the map service's answer becomes an address record, first with handwritten answers to
 * `normalizeHuaweiAddress`, then through the two lookups against the sandbox. The lookups differ
 * in failure: `reverseGeocode` resolves with a record that carries the error,
 * `getAddressFromCoordinates` rejects.
 */
import { expect, it } from 'vitest';
import { setMood, signIn } from '@/test/sandbox';
import { getAddressFromCoordinates, normalizeHuaweiAddress, reverseGeocode } from './address';

const full = '江苏省苏州市望星区启衡路51号';

// Sources are ranked. In the fourth case the nested `detail` overrides the city beside it, while
// the province, listed nowhere, is read from the written text. A null site is skipped.
it.each<[string, object, object]>([
  [
    'an area that holds the point comes first',
    {
      sites: [
        { name: '咖啡馆', formatAddress: full },
        { name: '启衡精密', formatAddress: full, aoiFlag: true },
      ],
    },
    { address: `${full}启衡精密`, title: '启衡精密', province: '江苏省', city: '苏州市', district: '望星区' },
  ],
  [
    'a name that the address contains is not said twice',
    { returnCode: 0, sites: [{ name: '启衡路', formatAddress: full }] },
    { address: full, standard_address: full },
  ],
  [
    'a municipality is province and city',
    { sites: [{ formatAddress: '上海市黄浦区人民大道1号' }] },
    { province: '上海市', city: '上海市', district: '黄浦区', title: '' },
  ],
  [
    'the listed parts win over the written address',
    {
      sites: [{ formatAddress: full, address: { detail: { city: '昆山市' }, city: '苏州市', subLocality: '玉山镇' } }],
    },
    { city: '昆山市', district: '玉山镇', province: '江苏省' },
  ],
  ['a name alone will do', { sites: [null, { name: ' 码头 ' }] }, { address: '码头', standard_address: '码头' }],
])('reads an address: %s', (_, answer, expected) => {
  // Compares only the fields a case names; the others may hold anything.
  expect(normalizeHuaweiAddress(answer)).toMatchObject(expected);
});

// A code other than 0 refuses the answer even though it has a usable site. A blank name counts as
// no name.
it.each([
  [{ returnCode: '010010', sites: [{ name: '码头' }] }, '地址解析服务返回失败'],
  [{ sites: [{ name: ' ' }] }, '未获取到当前位置的地址'],
  [null, '未获取到当前位置的地址'],
])('refuses an answer without an address', (answer, message) => {
  expect(() => normalizeHuaweiAddress(answer)).toThrow(message);
});

it('gives an address, or a record that says there is none', async () => {
  const works = { latitude: 31.29702, longitude: 120.58967 };
  expect(await reverseGeocode(works)).toMatchObject({ title: '启衡精密', city: '苏州市' });
  setMood('error');
  // The same position as before, so the error must not be hidden by an earlier answer.
  expect(await reverseGeocode(works)).toMatchObject({
    address: '无法获取地址信息',
    city: '',
    addressError: expect.any(Error),
  });
});

it("asks the back end's own location service with the sign-in", async () => {
  await signIn();
  expect(await getAddressFromCoordinates(31.29702, 120.58967)).toMatchObject({ title: '启衡精密', city: '苏州市' });
  setMood('refuse');
  await expect(getAddressFromCoordinates(31.29702, 120.58967)).rejects.toMatchObject({ message: expect.any(String) });
});
