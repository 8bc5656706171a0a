import { expect, it } from 'vitest';
import { regions } from './regions';

it('leads from a province over its city to the district, and from a municipality straight to it', async () => {
  const provinces = await regions();
  const below = (...names: string[]) =>
    names.reduce(
      (level, name) => level?.find(({ value }) => value === name)?.children,
      provinces as typeof provinces | undefined,
    );
  expect(provinces).toHaveLength(31);
  expect(below('河北省', '石家庄市')?.map(({ label }) => label)).toContain('长安区');
  expect(below('重庆市')?.map(({ label }) => label)).toEqual(expect.arrayContaining(['万州区', '城口县']));
  expect(below('重庆市', '万州区')).toBeUndefined();
});
