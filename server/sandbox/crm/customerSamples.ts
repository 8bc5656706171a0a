/*
 * Makes up the customers with which the CRM starts: seven written out by hand and 96 computed from
 * word lists, 103 in all. Nothing is random: names, owners and ids follow from the index, while
 * times are counted back from the current moment. customerSamples turns each tuple into a customer
 * and its main contact, numbered alike, so that c1 goes with p1. A tuple's place therefore fixes
 * its id, and a row put in before others renumbers those after it.
 */
import dayjs from 'dayjs';
import type { Company } from '../base/company';
import { categories, industries, positions, sources, tagsOf } from './choices';
import type { CustomerRecord } from './customers';
import { lastVisits } from './plans/rounds';
import { worksPicture } from './works';

type Sample = [
  name: string,
  /** The owner's account; "blue" and "public" are the pools. */
  owner: string,
  status: number,
  contact: string,
  area: string,
  address: string,
  at: [latitude: number, longitude: number],
  /** Days since somebody spoke with them. */
  followed: number,
  tags?: string[],
];

const TOWN = '江苏省 苏州市 望星区';
const samples: Sample[] = [
  ['恒越机电有限公司', '30211', 5, '顾明远', TOWN, '启衡路97号', [31.3085, 120.5921], 0, ['重点', '长期合作']],
  ['远岸模具有限公司', '30211', 5, '夏勇', TOWN, '织云路112号', [31.3041, 120.5972], 1, ['交期急']],
  ['蓝湾包装厂', '30211', 5, '姜洋', TOWN, '北塘路109号', [31.3112, 120.5968], 2, ['价格敏感']],
  ['天衡电子有限公司', '30211', 5, '潘建华', TOWN, '河滨路89号', [31.2897, 120.5917], 3],
  ['瑞禾五金商行', '30211', 5, '田敏', TOWN, '启衡路42号', [31.2948, 120.5871], 4, ['普通']],
  ['华阳模具', '30211', 5, '邓超', '江苏省 苏州市 吴中区', '横泾工业园12幢', [31.1882, 120.5471], 33, ['重点']],
  ['澄江泵业', '30212', 5, '苏芳', '江苏省 无锡市 江阴市', '澄江东路318号', [31.9203, 120.2852], 36, ['要求定制']],
];

const towns: [area: string, road: string, at: [number, number]][] = [
  [TOWN, '精工路', [31.2952, 120.578]],
  [TOWN, '青石街', [31.3062, 120.582]],
  ['江苏省 苏州市 吴中区', '东方大道', [31.2633, 120.6319]],
  ['江苏省 苏州市 昆山市', '晨丰路', [31.3856, 120.9808]],
  ['江苏省 苏州市 太仓市', '滨江大道', [31.4584, 121.1308]],
  ['江苏省 无锡市 惠山区', '惠山大道', [31.6809, 120.2985]],
];
const first = [
  '宏泰',
  '启明',
  '德盛',
  '金澜',
  '嘉禾',
  '云帆',
  '立达',
  '盛景',
  '博远',
  '新科',
  '永昌',
  '中恒',
  '海拓',
  '百川',
];
const second = ['机械', '电气', '塑胶', '精密', '五金', '自动化'];
/** For the last ones, when every pair of the words above has been used. */
const third = '仪表';
const surnames = '周吴郑王冯陈褚卫蒋沈韩杨朱秦尤许何吕施张';
const owners = ['30211', '30212', 'blue', '30213', 'public', '30211', 'public', '30212', 'public', '30101'];
const statuses = [0, 0, 10, 0, 15, 0, 0];

/**
 * The lists have different lengths and are each read with a remainder, so owners, statuses and
 * towns mix instead of repeating in one short pattern.
 */
const crowd = Array.from({ length: 96 }, (_, index): Sample => {
  const [area, road, [latitude, longitude]] = towns[index % towns.length]!;
  const round = Math.floor(index / first.length);
  // Each round of 14 first words moves the trade on by 71 places, which is 5 modulo 6, so six
  // rounds give a first word six different trades. Index 14, for example, is round 1 and gets (70
  // + 1) % 6 = 5, 自动化. Round 6, from index 84 on, takes the third word, and no name occurs twice.
  const trade = round < second.length ? second[(index * 5 + round) % second.length] : third;
  const name = `${first[index % first.length]}${trade}有限公司`;
  return [
    name,
    index % 24 === 8 ? '10001' : owners[index % owners.length]!,
    statuses[index % statuses.length]!,
    `${surnames[index % surnames.length]}${['经理', '工', '主任'][index % 3]}`,
    area,
    `${road}${10 + index * 3}号`,
    [latitude + (index % 7) * 0.0011, longitude + (index % 5) * 0.0013],
    5 + index,
  ];
});

/** Whom a company's salespeople know, each with a main contact. */
export const customerSamples = (company: Company, visits = lastVisits()) =>
  [...samples, ...crowd].map(
    ([name, owner, status, contact, area, address, [latitude, longitude], followed, tags], index) => {
      // Finds nobody for "blue" and "public"; the customer then has no owner and gets a pool
      // instead.
      const person = company.people.find(({ number }) => number === owner);
      // The first ones were spoken with this month, whichever day it is.
      const days = followed < 5 ? Math.min(followed, dayjs().date() - 1) : followed;
      const category = categories[index % categories.length]!;
      // The hour runs from 9 to 16. On the 2nd of a month a followed of 4 has become one day, so
      // the date stays within the month.
      const spoken = dayjs()
        .subtract(days, 'day')
        .hour(9 + (index % 8))
        .minute(index % 2 ? 10 : 40);
      const source = sources[index % sources.length]!;
      const industry = industries[0]!.children![index % 4]!;
      const position = positions[(index + 1) % positions.length]!;
      const id = `c${index + 1}`;
      // A time later today would lie in the future, so it is cut back to now.
      const followedAt = (spoken.isAfter(dayjs()) ? dayjs() : spoken).format('YYYY-MM-DD HH:mm');
      // Times are written year first, so sorting them as text puts the later one last:
      // finalFollowTime is the last visit or the made-up talk, whichever is later. A customer
      // without a visit contributes an empty text, which sorts first.
      const customer: CustomerRecord = {
        id,
        code: `KH-${String(1001 + index)}`,
        name,
        shortName: name.replace(/有限公司|商行/, ''),
        intentionStatus: status,
        categoryId: category.id,
        categoryName: category.text,
        sourceId: source.id,
        sourceName: source.text,
        industryCode: industry.code,
        industryName: industry.name,
        area,
        address,
        latitude: String(latitude),
        longitude: String(longitude),
        tags: tagsOf(...(tags ?? [])),
        dept: person?.departmentId,
        deptName: person && company.departmentName(person),
        chargeId: person?.userGuid,
        chargeName: person?.realName,
        pool: person ? undefined : owner === 'blue' ? 'blue' : 'public',
        picUrl: index < 12 ? worksPicture(company, index) : undefined,
        finalFollowTime: [visits.get(id) ?? '', followedAt].sort().at(-1),
        creationTime: dayjs()
          .subtract(200 + index * 3, 'day')
          .format('YYYY-MM-DD HH:mm'),
      };
      const main = {
        id: `p${index + 1}`,
        customerId: customer.id,
        name: contact,
        positionDictCode: position.code,
        positionDictName: position.text,
        phone: `139${String(15620000 + index * 137)}`,
        wechat: index % 3 ? undefined : `wx_${1000 + index}`,
        isMain: true,
      };
      return { customer, main };
    },
  );
