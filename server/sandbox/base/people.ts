import type { Person, Role } from './company';

/** The password of every sample account. */
export const PASSWORD = 'Office#2027';

const guid = (number: number) => `a0b1c2d3-0000-4000-8000-${String(number).padStart(12, '0')}`;

type Line = [number: string, name: string, department: string, position: string, role?: Role, tenants?: number[]];

const named: Line[] = [
  ['20418', '林晓梅', 'D11', '装配工'],
  ['20107', '周建国', 'D11', '车间主任', 'leader'],
  ['10001', '沈静', 'D3', '人事经理', 'administrator', [1, 2]],
  ['20419', '马秀兰', 'D11', '装配工'],
  ['20420', '赵海涛', 'D12', '设备工程师'],
  ['20421', '吴丽萍', 'D12', '采购员'],
  ['20108', '郑卫东', 'D12', '车间主任', 'leader'],
  ['30211', '陈志远', 'D2', '销售代表'],
  ['30212', '黄嘉怡', 'D2', '销售代表'],
  ['30213', '罗文斌', 'D2', '销售代表'],
  ['30101', '许曼', 'D2', '销售主管', 'leader'],
  ['40310', '孙雨桐', 'D3', '行政专员'],
  ['50417', '何俊', 'D4', '检验员'],
];

const surnames = [
  ...'王李张刘杨黄吴徐朱胡郭高梁宋唐韩冯董程曹袁邓傅曾彭吕苏卢蒋蔡贾丁魏薛叶余潘杜戴夏钟汪田任姜范方石姚谭',
];
const givenNames = [
  '伟',
  '芳',
  '娜',
  '敏',
  '强',
  '磊',
  '洋',
  '艳',
  '勇',
  '杰',
  '涛',
  '超',
  '霞',
  '平',
  '桂英',
  '建华',
  '志强',
  '海燕',
  '晓东',
  '雪梅',
];

/** The sample company's people: some that the stories name, and a large workshop. */
export function people(): Person[] {
  const crowd = Array.from({ length: 500 - named.length }, (_, index): Line => {
    const name = surnames[(index * 7) % surnames.length]! + givenNames[(index * 3) % givenNames.length]!;
    return [String(21000 + index), name, index < 6 ? 'D11' : 'D12', '操作工'];
  });
  return [...named, ...crowd].map(
    ([number, realName, departmentId, position, role = 'employee', tenants = [1]], index) => ({
      userGuid: guid(index + 1),
      number,
      realName,
      phoneNumber: `138${String(12906000 + index)}`,
      departmentId,
      position,
      role,
      tenants,
      password: PASSWORD,
    }),
  );
}
