/*
 * Answers the executives' questions about what the company owns, lends and rents. Fixed assets are
 * a stored collection that takes in the machines known to maintenance and adds vehicles, office
 * devices and a building with drawn prices and dates. Intangible and lent assets are put together
 * afresh for each call from fixed tables. The handlers are declared through `dashboard`, which
 * refuses callers without the right to it, so they make no check of their own.
 */
import dayjs from 'dayjs';
import { draw } from '../attendance/attendance';
import { collection, pageOf } from '../base/collection';
import type { Company } from '../base/company';
import { equipment } from '../maintenance/equipment';
import { dashboard, recordsOf } from './backEnd';

const day = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

/**
 * The id is the asset's code as well. `nature` is the word by which lists are asked for.
 */
interface FixedAsset {
  id: string;
  nature: string;
  assetName: string;
  assetCategoryName: string;
  originValue: number;
  buyDate: string;
}
const office = ['笔记本电脑', '激光打印机', '会议室投影仪', '文件柜', '考勤机'];
const fixedAssets = collection<FixedAsset>('fixedAsset', (company) => {
  // `about` is a middling price. A draw of 0.5 gives exactly that, 160000 for a machine, and a
  // purchase 1400 days ago. Price and day use different keys, so they are drawn separately.
  const asset = (nature: string, assetCategoryName: string, code: string, assetName: string, about: number) => ({
    id: code,
    nature,
    assetCategoryName,
    assetName,
    originValue: Math.round(about * (0.6 + draw(code) * 0.8)),
    buyDate: day(-Math.round(200 + draw(`${code} bought`) * 2400)),
  });
  // Office devices run from BG-0001 to BG-0046 and go round the five names, so BG-0006 is a laptop
  // again. Machines come from the equipment list as it is when this collection is built.
  return [
    ...equipment(company).all.map(({ code, name }) => asset('MACHINE', '生产设备', code, name, 160_000)),
    asset('VEHICLE', '货车', 'CL-0001', '厢式货车 苏E·7K219', 186_000),
    asset('VEHICLE', '叉车', 'CL-0002', '电动叉车 2 号', 92_000),
    ...Array.from({ length: 46 }, (_, index) =>
      asset('OFFICE', '办公设备', `BG-${String(index + 1).padStart(4, '0')}`, office[index % office.length]!, 4800),
    ),
    asset('BUILDING', '厂房', 'FW-0001', '二厂装配厂房', 18_600_000),
  ];
});

dashboard.get('GetFixedAssetStatistics', '', ({ company }) => {
  const { all } = fixedAssets(company);
  return { totalCount: all.length, totalValue: all.reduce((sum, { originValue }) => sum + originValue, 0) };
});
dashboard.get('GetAssetListByNature', 'type pageNum pageSize', ({ company, args }) => {
  // Filtered before paging, so the pages count within one nature. An unknown type gives an empty
  // list.
  const own = fixedAssets(company).all.filter(({ nature }) => nature === args.type);
  const page = pageOf(own, args);
  // One code goes out under two names, assetId and assetCode, and the nature is dropped because
  // the caller asked for it. With 46 office devices and 20 to a page there are 3 pages.
  return {
    records: page.rows.map(({ id, nature, ...asset }) => ({ ...asset, assetId: id, assetCode: id })),
    current: Number(args.pageNum),
    totalPages: Math.ceil(own.length / Number(args.pageSize)),
  };
});

/**
 * Each asset is name, industry, grade and price, read by position further down, so the order must
 * hold. A price may be undefined. `as const` keeps these as tuples for the types.
 */
const intangible = [
  {
    categoryId: '1',
    categoryName: '专利',
    assets: [
      ['减速箱端盖的快换夹具', '机械制造', '实用新型', 320_000],
      ['三段式装配输送线', '机械制造', '发明专利', 2_500_000],
      ['齿面油膜检测方法', '检测仪器', '发明专利', 1_180_000],
    ],
  },
  { categoryId: '2', categoryName: '商标', assets: [['启衡', '机械制造', '注册商标', 860_000]] },
  {
    categoryId: '3',
    categoryName: '软件著作权',
    assets: [['产线节拍分析软件', '工业软件', '软件著作权', undefined]],
  },
] as const;
/**
 * Ids join the category and the place in it: the third patent is 1-3. Reordering the assets
 * changes them.
 */
const intangibleAssets = () =>
  intangible.map(({ assets, ...category }) => ({
    ...category,
    assets: assets.map(([name, industryName, grade, price], index) => ({
      id: `${category.categoryId}-${index + 1}`,
      name,
      industryName,
      owner: '启衡精密',
      grade,
      price,
    })),
  }));
dashboard.get('GetIntangibleAssetsByCategory', '', () => ({ data: intangibleAssets() }));
// Counts over all categories together: 3, 1 and 1 make 5.
dashboard.get('GetIntangibleAssetCount', '', () => ({
  data: intangibleAssets().flatMap(({ assets }) => assets).length,
}));

/**
 * Built for each call, so the days move along with today: the measuring arm is due back in 18 days
 * whenever it is asked for.
 */
const lentAssets = (company: Company) => {
  const applicant = (number: string) => {
    const person = company.person(company.guidOf(number));
    // A number that belongs to nobody leaves both fields undefined instead of failing.
    return { applicant: person?.realName, department: person && company.departmentName(person) };
  };
  // The keys are the words that callers send as `kind`. Only the rented entries have a monthly
  // rent, a quantity and a contact.
  return {
    BORROW_IN: [
      {
        id: '1',
        assetName: '三坐标测量臂',
        ...applicant('50417'),
        operationTime: day(-12),
        expectedReturnDate: day(18),
        remark: '向苏州博远借用，用于首件测量',
      },
    ],
    BORROW_OUT: [
      {
        id: '2',
        assetName: '红外热像仪',
        ...applicant('20420'),
        operationTime: day(-3),
        expectedReturnDate: day(4),
        remark: '巡检配电柜',
      },
      { id: '3', assetName: '笔记本电脑', ...applicant('30211'), operationTime: day(-40), expectedReturnDate: day(50) },
    ],
    RENT_IN: [
      {
        id: '4',
        assetName: '高空作业车',
        monthlyRent: 6800,
        quantity: 1,
        ...applicant('20420'),
        operationTime: day(-20),
        expectedReturnDate: day(10),
        contactPerson: '金鑫租赁 潘经理',
      },
    ],
    RENT_OUT: [
      {
        id: '5',
        assetName: '东侧仓库',
        monthlyRent: 24_000,
        quantity: 1,
        ...applicant('10001'),
        operationTime: day(-200),
        expectedReturnDate: day(165),
        contactPerson: '启衡物流 傅磊',
      },
    ],
  };
};
// The cast only satisfies the types. Another kind works if it is a key, and one that isn't gives
// an empty page.
dashboard.get('GetLentAssets', 'kind pageNum pageSize', ({ company, args }) =>
  recordsOf(pageOf(lentAssets(company)[args.kind as 'BORROW_IN'] ?? [], args)),
);
