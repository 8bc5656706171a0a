/*
 * Checks how modes and cars become rows, and that an answer leads back to the public transport it
 * was made from.
 */
import { expect, it } from 'vitest';
import { chosenPublicModes, travelChoice, travelOptions } from './travel';

/**
 * The ids follow the position: m1 is 高铁, m4 is 个人车辆 and m5 is 地铁. The mixed order shows that the
 * rows do not simply follow the input.
 */
const modes = ['公司车辆', '高铁', '同行搭乘', '轮渡', '个人车辆', '地铁'].map((title, index) => ({
  id: `m${index}`,
  title,
  allowMultipleSelection: ['高铁', '地铁'].includes(title),
}));

it.each([
  [[], '个人车辆 同行搭乘 公司车辆【E1】 公司车辆【E2】- 轮渡'],
  [[{ id: '9', carLicense: 'E9' }], '个人车辆【E9】 同行搭乘 公司车辆【E1】 公司车辆【E2】- 轮渡'],
])('with the own cars %o one can come by %s', (own, rows) => {
  const company = [
    { id: '1', carLicense: 'E1' },
    { id: '2', carLicense: 'E2', isInUse: true },
  ];
  const { vehicles } = travelOptions(modes, own, company);
  // A trailing '-' marks a disabled row, here the company car in use.
  expect(vehicles.map(({ text, disabled }) => text + (disabled ? '-' : '')).join(' ')).toBe(rows);
});

it('a car and public transport make one answer, by which the choice is found again', () => {
  const { vehicles, publicModes } = travelOptions(modes, [{ id: '9', carLicense: 'E9' }], []);
  const answer = travelChoice(vehicles[0]!, publicModes);
  expect(answer).toMatchObject({
    id: '9,m1,m5',
    text: '个人车辆【E9】、高铁、地铁',
    travelModeIds: ['m4', 'm1', 'm5'],
    vehicle: '9',
    vehicleType: 'personal',
    carLicense: 'E9',
  });
  expect(chosenPublicModes(answer)).toEqual(['m1', 'm5']);
  // Without publicModes the ids come from travelModeIds, less the vehicle's own m4.
  expect(chosenPublicModes({ ...answer, publicModes: [] })).toEqual(['m1', 'm5']);
});
