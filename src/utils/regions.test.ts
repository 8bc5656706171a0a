import { expect, it } from 'vitest';
import { citiesIn, divisionsBelow, knownRegion, loadDivisions, regionFault } from './regions';

const table = await loadDivisions();
const towns = await loadDivisions(true);

it.each([
  ['江苏省 苏州市 吴中区', '江苏省 苏州市 吴中区'],
  ['江苏省 吴中区', '江苏省'],
  ['北京市 北京市 东城区', '北京市 市辖区 东城区'],
  ['重庆市 重庆市 城口县', '重庆市 县 城口县'],
  ['江苏省 苏州市 没有区', '江苏省 苏州市'],
  ['没有省 苏州市', ''],
])('finds "%s" in the table', (text, known) => {
  expect(knownRegion(table, text.split(' ')).join(' ')).toBe(known);
});

it.each([
  [['江苏省', '苏州市'], false, '请完整选择省市区'],
  [['江苏省', '苏州市', '吴中区'], false, undefined],
  [['江苏省', '苏州市', '吴中区'], true, '请选择乡镇/街道'],
  [['江苏省', '苏州市', '吴中区', '木渎镇'], true, undefined],
])('%s, with towns %s: %s', (names, withTowns, fault) => {
  expect(regionFault(towns, names, withTowns)).toBe(fault);
});

it('offers nothing below a district without towns', () => {
  expect(divisionsBelow(table, ['江苏省', '苏州市', '吴中区'])).toEqual([]);
});

it.each([
  ['江苏省', '苏州市', true],
  ['湖北省', '仙桃市', true],
  ['上海市', '市辖区', false],
])('of the cities of %s %s is one: %s', (province, city, isOne) => {
  expect(divisionsBelow(citiesIn(table), [province]).includes(city)).toBe(isOne);
});
