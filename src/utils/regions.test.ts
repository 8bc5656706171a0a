/*
 * Runs the lookups of `regions` on the table that `loadDivisions` brings, so the expected names
 * depend on the package's data. The cases centre on provinces that are cities by themselves, whose
 * second name may be the province's own, "市辖区" or "县".
 */
import { expect, it } from 'vitest';
import {
  asAddressed,
  citiesIn,
  divisionsBelow,
  knownRegion,
  loadDivisions,
  namesIn,
  regionFault,
  storedNames,
} from './regions';

const table = await loadDivisions();

// A name the table lacks ends the result there. In "江苏省 江苏省 吴中区" the second name is no city of the
// province, so the one holding 吴中区 is looked up and gives 苏州市.
it.each([
  ['江苏省 苏州市 吴中区', '江苏省 苏州市 吴中区'],
  ['江苏省 吴中区', '江苏省'],
  ['北京市 北京市 东城区', '北京市 北京市 东城区'],
  ['北京市 市辖区 东城区', '北京市 北京市 东城区'],
  ['重庆市 县 城口县', '重庆市 重庆市 城口县'],
  ['江苏省 苏州市 没有区', '江苏省 苏州市'],
  ['江苏省 江苏省 吴中区', '江苏省 苏州市 吴中区'],
  ['江苏省 江苏省 没有区', '江苏省'],
  ['没有省 苏州市', ''],
])('finds "%s" in the table', (text, known) => {
  expect(knownRegion(table, text.split(' ')).join(' ')).toBe(known);
});

// Level 3 only counts names. At level 2 上海市 alone is complete, since `citiesIn` leaves nothing
// below it.
it.each([
  [[], 2, '请选择城市'],
  [['江苏省'], 2, '请选择城市'],
  [['江苏省', '苏州市'], 2, undefined],
  [['上海市'], 2, undefined],
  [['江苏省', '苏州市'], 3, '请完整选择省市区'],
  [['江苏省', '苏州市', '吴中区'], 3, undefined],
])('%s, asked for down to level %i: %s', (names, levels, fault) => {
  expect(regionFault(levels === 2 ? citiesIn(table) : table, names, levels)).toBe(fault);
});

it('offers nothing below a district', () => {
  expect(divisionsBelow(table, ['江苏省', '苏州市', '吴中区'])).toEqual([]);
});

it.each([
  ['江苏省', '苏州市', true],
  ['湖北省', '仙桃市', true],
  ['上海市', '上海市', false],
])('of the cities of %s %s is one: %s', (province, city, isOne) => {
  expect(divisionsBelow(citiesIn(table), [province]).includes(city)).toBe(isOne);
});

it.each([
  ['上海市 市辖区 浦东新区', '上海市 上海市 浦东新区'],
  ['重庆市，县,城口县', '重庆市 重庆市 城口县'],
  ['江苏省 苏州市 吴中区 木渎镇', '江苏省 苏州市 吴中区 木渎镇'],
])('%s stands in addresses as %s', (region, addressed) => {
  expect(asAddressed(namesIn(region)).join(' ')).toBe(addressed);
});

it.each([
  ['上海市 上海市 浦东新区', ['上海市 上海市 浦东新区', '上海市 市辖区 浦东新区', '上海市 县 浦东新区']],
  ['江苏省 苏州市', ['江苏省 苏州市']],
  ['上海市', ['上海市']],
])('%s may be stored as any of %j', (region, stored) => {
  expect(storedNames(namesIn(region)).map((names) => names.join(' '))).toEqual(stored);
});
