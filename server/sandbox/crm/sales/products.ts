/*
 * Holds the product catalogue, who is certified to sell what, and the forecast that each
 * salesperson makes for a year. The catalogue is generated once on loading, and its order matters:
 * certified people get the first so many products. Its price stays out of the product lists and
 * leaves only through asAsset, together with a commission. Reading, saving and expectedIncome find
 * a forecast through targetOf, by person and year.
 */
import type { CertifiedAsset, SalesProduct, YearTarget } from '../../../../src/modules/crm/products/records';
import { collection, pageOf } from '../../base/collection';
import type { Company, Person } from '../../base/company';
import { refuse } from '../../base/sandbox';
import { at, crm, holds } from '../backEnd';

/** What the company sells, who may sell it, and how much of it they expect to sell this year. */
const lines = [
  ['F-210 精密法兰盘', '端面跳动 0.01 mm，适合高速主轴，支持来图定制。', 2.6],
  ['P-80 齿轮组', '玻纤增强尼龙，运转噪声低于 45 分贝。', 1.5],
  ['GB-210 减速箱', '斜齿硬齿面，免维护五年，接口与旧型号一致。', 12.8],
  ['TL-40 传送线', '模块化拼装，三天装好，速度每分钟 4 至 40 米。', 26],
  ['QS-6 检测夹具', '一次装夹六件，重复精度 0.005 mm。', 3.4],
] as const;
/**
 * The first name isn't reached through the index, since index % 4 being 0 leaves category
 * undefined; categoryName then falls back to the same word.
 */
const categoryNames = ['工装', '传动件', '传动件', '成套设备'];
const industries = ['机械制造', '电子设备', '包装', '食品机械', '汽车零部件', '医疗器械', '仓储物流'];
const classes = ['标准件', '定制件', '成套设备'];

/**
 * Five lines repeat until there are 46 products, s1 to s46. The first five bear the plain name,
 * each later round a letter: index 7 is the third line in round A, with the id s8.
 */
export const products = Array.from({ length: 46 }, (_, index): SalesProduct & { price: number } => {
  const [name, description, price] = lines[index % 5]!;
  // The first five draw on three industries only, the rest on all seven.
  const industry = industries[index % (index < 5 ? 3 : 7)]!;
  const category = index % 4 ? categoryNames[index % 4] : undefined;
  return {
    id: `s${index + 1}`,
    intangibleAssetName: index < 5 ? name : `${name} ${String.fromCharCode(64 + Math.floor(index / 5))} 型`,
    category,
    categoryName: category ?? '工装',
    productClass: classes[index % 11 ? 0 : 2],
    productVersionName: index % 3 ? '标准版' : '加强版',
    assetVersion: `V${1 + (index % 4)}.${index % 7}`,
    description,
    industry,
    industryName: industry,
    productGrounding: index % 9 === 8 ? 0 : 1,
    tags:
      index % 3 === 0
        ? [
            { id: 't1', name: '主推' },
            { id: 't2', name: '现货' },
          ]
        : [],
    // The knowledge base holds files for each of these.
    entries: ['产品手册', '演示', '销售话术']
      .slice(0, index < 8 ? 2 + ((index + 1) % 2) : 0)
      .map((entry, place) => ({ id: `s${index + 1}-${place + 1}`, entry })),
    price,
  };
});
const finds = (filter: unknown) => (product: SalesProduct) => holds(product.intangibleAssetName, filter);

crm.get(at('production/getProductionPaged'), '', ({ args }) => {
  // Takes the price off, so it doesn't go out with the product.
  const found = products.filter(finds(args.filter)).map(({ price, ...product }) => product);
  // The text 'true' switches paging off and returns everything found.
  return args.pagingSearchClose === 'true' ? { rows: found, total: found.length } : pageOf(found, args);
});

/** Everybody in sales has learned some of the products; newer colleagues fewer. */
export const certified = ({ number }: Person) => {
  // How many products from the start of the catalogue: whoever has 9 can sell a part of what the
  // one with 24 can. Other numbers have none.
  const learned: Record<string, number> = { '30211': 24, '30212': 9, '30213': 4, '30101': 12 };
  return products.slice(0, learned[number] ?? 0);
};
crm.get(at('androidSales/mySellableProducts'), 'Page Rows', ({ me, args }) =>
  pageOf(
    certified(me)
      .filter(finds(args.Filter))
      .map(({ price, ...product }) => product),
    args,
  ),
);

/**
 * A price above 10 earns 3 percent, any other 5. Despite its name salesPriceYuan passes the price
 * on as it is, in units of ten thousand yuan, and expectedIncome relies on that.
 */
const asAsset = ({ id, intangibleAssetName, productClass, industry, price }: (typeof products)[number]) => ({
  intangibleAssetId: id,
  intangibleAssetName,
  productClass,
  industry,
  salesPriceYuan: price,
  commissionRate: price > 10 ? 3 : 5,
});
crm.get(at('androidSales/personalCertifiedAssetList'), '', ({ me }): CertifiedAsset[] =>
  certified(me).slice(0, 10).map(asAsset),
);

interface TargetRecord extends YearTarget {
  id: string;
  userId: string;
  year: number;
  itemlist: { intangibleAssetId: string; salesQuantity: number }[];
}
const yearTargets = collection<TargetRecord>('crmYearTarget', (company) =>
  ['30211', '30212', '30213'].map((number, index) => ({
    id: `yt${index + 1}`,
    userId: company.guidOf(number),
    year: new Date().getFullYear(),
    memo: '年初预推',
    itemlist: [
      { intangibleAssetId: 's1', salesQuantity: 60 - index * 15 },
      { intangibleAssetId: 's3', salesQuantity: 20 - index * 4 },
      // Nobody is certified for this one any more.
      { intangibleAssetId: 's40', salesQuantity: 5 },
    ],
  })),
);
/**
 * The year may come as text, hence Number. Undefined means that this person has no forecast for
 * it.
 */
const targetOf = (company: Company, me: Person, year: unknown) =>
  yearTargets(company).all.find((target) => target.userId === me.userGuid && target.year === Number(year));

/** What somebody's forecast earns them, in units of ten thousand yuan. */
export const expectedIncome = (company: Company, person: Person, year: unknown) =>
  (targetOf(company, person, year)?.itemlist ?? []).reduce((sum, { intangibleAssetId, salesQuantity }) => {
    const { salesPriceYuan, commissionRate } = asAsset(products.find(({ id }) => id === intangibleAssetId)!);
    // The rate is a percentage, and each item is rounded to two decimals: 60 of s1 at 2.6 and 5
    // percent give 7.8, 20 of s3 at 12.8 and 3 percent give 7.68, and 5 of s40 give 0.85, together
    // 16.33.
    return sum + Math.round(salesPriceYuan * salesQuantity * commissionRate) / 100;
  }, 0);

crm.get(at('androidSales/personalYearSalesTarget'), 'year', ({ company, me, args }) => {
  const target = targetOf(company, me, args.year);
  // No forecast yet is an ordinary answer, not a refusal.
  if (!target) return null;
  const itemlist = target.itemlist.map((item) => ({
    ...asAsset(products.find(({ id }) => id === item.intangibleAssetId)!),
    ...item,
  }));
  return { id: target.id, memo: target.memo, itemlist };
});
crm.post(at('androidSales/savePersonalYearSalesTarget'), 'year itemlist', ({ company, me, args }) => {
  const before = targetOf(company, me, args.year);
  // An id that no longer matches means that the form was opened on another state of the forecast.
  // Without an id the check is skipped.
  if (args.id && args.id !== before?.id) refuse('年度预推已被修改，请重新打开');
  // Products already in the forecast stay allowed, so one whose certificate has gone, like s40 in
  // the samples, doesn't block saving the others.
  const may = new Set([
    ...certified(me).map(({ id }) => id),
    ...(before?.itemlist ?? []).map((item) => item.intangibleAssetId),
  ]);
  const items = args.itemlist as TargetRecord['itemlist'];
  if (items.some(({ intangibleAssetId }) => !may.has(intangibleAssetId))) refuse('只能预推已认证的产品');
  // Also refuses text that isn't a number, because NaN > 0 is false.
  if (items.some(({ salesQuantity }) => !(Number(salesQuantity) > 0))) refuse('预推数量不正确');
  const record = { userId: me.userGuid, year: Number(args.year), memo: args.memo, itemlist: items };
  // Changing the record found keeps one forecast for each person and year, which targetOf depends
  // on.
  if (before) yearTargets(company).change(before.id, record);
  else yearTargets(company).add(record);
});
