/*
 * Serves the sales knowledge base: product material grouped by category, and a tree of company
 * documents split into internal and external. Both are built anew for each request from a few
 * sample files and drawn pictures, which appear under many names. Only then does the filter cut
 * them down, with finds deciding for both whether an asset stays. The product side relies on the
 * catalogue, whose first eight products name the entries that productFiles fills.
 */
import { readFileSync } from 'node:fs';
import dayjs from 'dayjs';
import type { CategoryNode, KnowledgeAsset, KnowledgeFile } from '../../../../src/modules/crm/knowledge/records';
import type { Company } from '../../base/company';
import { at, crm, holds } from '../backEnd';
import { worksPicture } from '../works';
import { products } from './products';

/** What salespeople can read, look at and show: of every product, and of the company. */
const kinds = { mp4: 'video/mp4', pdf: 'application/pdf', txt: 'text/plain;charset=utf-8' } as const;

/**
 * Stores a sample under its source name and shows it under another, so several entries may share
 * one URL. The display name is also the id.
 */
function sampleFile(company: Company, source: string, file: string, daysAgo: number): KnowledgeFile {
  // The path is relative to the working directory, so the server has to start where public/samples
  // lies; a file that isn't there throws.
  const bytes = readFileSync(`public/samples/${source}`);
  // The ending picks the content type, so a new sample needs an entry in kinds.
  const ending = source.split('.').at(-1) as keyof typeof kinds;
  const path = company.putFile(`knowledge/${source}`, new File([bytes], source, { type: kinds[ending] }));
  return { id: file, file, fileUrl: `files/${path}`, fileSize: bytes.length, operateTime: time(daysAgo) };
}
const time = (daysAgo: number) => dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD HH:mm');
/**
 * The size is made up and grows with the picture's number: picture 4 gives 250,780 bytes.
 */
const picture = (company: Company, number: number, file: string, daysAgo: number): KnowledgeFile => ({
  id: file,
  file,
  fileUrl: worksPicture(company, number),
  fileSize: 214_300 + number * 9120,
  operateTime: time(daysAgo),
});

/**
 * Prices turn from ten thousand yuan into yuan, 2.6 into 26,000, and the seventh product has none.
 * The files of an entry are found by its name, so the names in the catalogue and the keys of
 * productFiles have to stay the same.
 */
const hardware = (company: Company): KnowledgeAsset[] =>
  products.slice(0, 8).map(({ id, intangibleAssetName, categoryName, price, entries }, index) => ({
    id: `k-${id}`,
    intangibleAssetName,
    code: `ZC-${String(100 + index)}`,
    categoryName,
    price: index === 6 ? '' : price * 10_000,
    assetScope: index % 2,
    entries: (entries ?? []).map(({ entry = '' }) => ({
      entry,
      files: productFiles(company, intangibleAssetName ?? '', index)[entry],
    })),
  }));
const productFiles = (company: Company, name: string, index: number): Record<string, KnowledgeFile[]> => ({
  产品手册: [
    sampleFile(company, 'leave-rules.pdf', `${name}手册.pdf`, 20 + index),
    picture(company, index, `${name}外观.svg`, 12),
  ],
  演示: [sampleFile(company, 'packing.mp4', `${name}演示.mp4`, 5 + index)],
  销售话术: [sampleFile(company, 'shift-notes.txt', `${name}话术.txt`, 9)],
});

/** The company's own documents; a category may hold others. */
const documents = (company: Company) => {
  // A document has a single entry that bears its own name, so it fits the shape of a product with
  // several.
  const asset = (id: string, name: string, files: KnowledgeFile[]): KnowledgeAsset => ({
    id,
    intangibleAssetName: name,
    entries: [{ entry: name, files }],
  });
  // The spreadsheet has no sample of its own: it takes the URL of the text sample, while name,
  // size and time are written by hand.
  const rules = asset('d-rules', '销售管理制度', [
    sampleFile(company, 'leave-rules.pdf', '销售管理制度 2027 版.pdf', 3),
    sampleFile(company, 'shift-notes.txt', '修订说明.txt', 2),
    // An office document: a browser can't show it, but hands it out.
    {
      id: '报价单模板.xlsx',
      file: '报价单模板.xlsx',
      fileUrl: sampleFile(company, 'shift-notes.txt', '', 0).fileUrl,
      fileSize: 18_400,
      operateTime: time(40),
    },
  ]);
  const show = asset('d-show', '展会资料', [
    picture(company, 4, '展台效果图.svg', 9),
    picture(company, 5, '展台平面图.svg', 30),
    sampleFile(company, 'packing.mp4', '企业宣传片.mp4', 60),
  ]);
  const internal: CategoryNode[] = [
    {
      categoryId: 'kc1',
      categoryName: '制度与模板',
      assets: [rules],
      children: [
        {
          categoryId: 'kc11',
          categoryName: '合同模板',
          assets: [
            asset('d-contract', '年度供货合同', [sampleFile(company, 'leave-rules.pdf', '年度供货合同.pdf', 15)]),
          ],
        },
        { categoryId: 'kc12', categoryName: '培训', assets: [asset('d-course', '新人课程', [])] },
      ],
    },
    {
      categoryId: 'kc2',
      categoryName: '行业案例',
      assets: [asset('d-case', '恒越机电年度供货', [picture(company, 0, '现场照片.svg', 22)])],
    },
  ];
  const external: CategoryNode[] = [{ categoryId: 'kc3', categoryName: '宣传资料', assets: [show] }];
  return { internal, external };
};

/**
 * One matching file name keeps the whole asset, with its other files too.
 */
const finds = (filter: unknown) => (asset: KnowledgeAsset) =>
  holds(asset.intangibleAssetName, filter) ||
  (asset.entries ?? []).some(({ files }) => (files ?? []).some(({ file }) => holds(file, filter)));

crm.get(at('androidSales/hardwareCategoryAssets'), '', ({ company, args }) => {
  const found = hardware(company).filter(finds(args.filter));
  // Categories come from the assets found, in the order of first appearance, so none is empty. The
  // name doubles as the id.
  return [...new Set(found.map(({ categoryName }) => categoryName))].map((categoryName) => ({
    categoryId: categoryName,
    categoryName,
    assets: found.filter((asset) => asset.categoryName === categoryName),
  }));
});

/**
 * Children are narrowed before their parent is judged, so a match deep down keeps the path to it.
 * A filter that only 新人课程 meets leaves kc1 without assets, and kc12 below it. Category names
 * aren't searched, and without a filter empty categories stay.
 */
const narrowed = (nodes: CategoryNode[], filter: unknown): CategoryNode[] =>
  nodes
    .map((node) => ({
      ...node,
      assets: (node.assets ?? []).filter(finds(filter)),
      children: narrowed(node.children ?? [], filter),
    }))
    .filter(({ assets, children }) => !filter || assets.length || children.length);
crm.get(at('androidSales/documentCategoryAssetTree'), '', ({ company, args }) => {
  const { internal, external } = documents(company);
  return { internal: narrowed(internal, args.filter), external: narrowed(external, args.filter) };
});
