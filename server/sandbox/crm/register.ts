/*
 * Holds a small register of companies in memory, each entry worked out from a name, a number and a
 * few facts, with the owner's group and contacts where there are any.
 */
import type { Registration } from '../../../src/modules/crm/records';

interface Entry {
  name: string;
  keyNo: string;
  creditCode: string;
  /** Companies of one owner. */
  group?: string;
  registration: Registration;
}

/**
 * The number feeds the key, credit code, capital, staff range and bank account, so two companies
 * must not share one. Number 12 gives key-12, a capital of 900 and 120-169 people.
 */
const entry = (
  name: string,
  number: number,
  operName: string,
  scope: string,
  contacts: Registration['contactInfoPutDtos'] = [],
  group?: string,
): Entry => {
  // Padding to six digits keeps the code at 18 characters; a number of seven digits would make it
  // longer.
  const creditCode = `91320500MA1X${String(number).padStart(6, '0')}`;
  return {
    name,
    keyNo: `key-${number}`,
    creditCode,
    group,
    registration: {
      registeredCapital: 300 + number * 50,
      econKind: '有限责任公司',
      personScope: `${number * 10}-${number * 10 + 49}人`,
      scope,
      operName,
      contactInfoPutDtos: contacts,
      bankInfo: { bank: '苏州银行望星支行', bankAccount: `6228${String(40000000 + number * 777)}`, name, creditCode },
    },
  };
};

/** The public register of companies. Some are customers already, the others wait to be found. */
export const enterprises: Entry[] = [
  entry('新渡汽修中心', 5, '田文清', '汽车维修；汽车零部件销售', [
    { name: '田文清', phone: '13862145501', email: 'tian@xindu.example' },
    { name: '万小燕', phone: '13862145502' },
  ]),
  entry('新渡汽车零部件有限公司', 12, '田文清', '汽车零部件制造', [], 'xindu'),
  entry('东仓物流园', 20, '冯立新', '仓储服务；道路货物运输', [{ name: '冯立新', phone: '13862147720' }]),
  entry('启锐精密科技有限公司', 9, '贺敏', '精密零件加工；工业机器人销售'),
  entry('恒越机电有限公司', 15, '顾明远', '机电设备制造', [{ name: '顾明远', phone: '13915620000' }], 'hengyue'),
  entry('恒越自动化工程有限公司', 7, '顾明远', '自动化工程', [], 'hengyue'),
  entry('织云购物中心', 30, '梁静', '日用百货销售'),
];
