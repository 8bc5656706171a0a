/*
 * Checks the functions that read the knowledge base's records, on small literal objects: suffixes,
 * words for sizes, counts, inherited scopes, order and lookup. The tables pair an input with its
 * expected result, and nothing is fetched or drawn.
 */
import { expect, it } from 'vitest';
import {
  findCategory,
  getCategoryAssetCount,
  getFileSuffix,
  getKnowledgeFileMeta,
  normalizeDocumentTree,
  sortedFiles,
} from './files';

// A name without a suffix falls back to the address, whose query is cut off first; otherwise `.2`
// would be the ending.
it.each([
  [{ file: 'report.PDF' }, '.pdf'],
  [{ file: '合同', fileUrl: '/docs/a.docx?x=1.2' }, '.docx'],
  [{ file: 'a.tar.gz' }, '.gz'],
  [{}, ''],
])('%j ends in %s', (file, suffix) => expect(getFileSuffix(file)).toBe(suffix));

// Kilobytes are rounded up, so one byte below a megabyte still reads 1024KB. Zero and words that
// aren't a number leave the size out.
it.each([
  [1_048_576, 'PDF · 1.0MB'],
  [1_048_575, 'PDF · 1024KB'],
  ['1', 'PDF · 1KB'],
  [0, 'PDF'],
  ['viel', 'PDF'],
])('%s bytes read %s', (fileSize, words) => expect(getKnowledgeFileMeta({ file: 'a.pdf', fileSize })).toBe(words));

const assets = (...ids: string[]) => ids.map((id) => ({ id }));
// In the second case `b` lies in two categories: the sum 2 + 1 beats the 2 distinct assets.
it.each([
  [{ totalAssetCount: 3, assets: assets('a', 'b'), children: [{ assets: assets('c', 'd', 'e') }] }, 5],
  [{ assets: assets('a', 'b'), children: [{ assets: assets('b') }] }, 3],
  [{ assetCount: 7 }, 7],
  [{ totalAssetCount: 9, assets: assets('a') }, 9],
])('counts the assets of %j', (node, count) => expect(getCategoryAssetCount(node)).toBe(count));

it('hands the scope down to what has none of its own', () => {
  // `a` takes 1 from being external, `b` keeps its own 0, and `c` takes that 0 from `b`.
  const external = [
    { categoryId: 'a', children: [{ categoryId: 'b', assetScope: 0, children: [{ categoryId: 'c' }] }] },
  ];
  const [top] = normalizeDocumentTree({ external });
  expect([top, top?.children?.[0], top?.children?.[0]?.children?.[0]].map((node) => node?.assetScope)).toEqual([
    1, 0, 0,
  ]);
});

it('sorts by time, those without one as the oldest', () => {
  const files = [
    { file: 'old', operateTime: '2026-01-01 10:00', entryName: '' },
    { file: 'none', entryName: '' },
    { file: 'new', createTime: '2027-01-01 10:00', entryName: '' },
  ];
  expect([true, false].map((newest) => sortedFiles(files, newest).map(({ file }) => file))).toEqual([
    ['new', 'old', 'none'],
    ['none', 'old', 'new'],
  ]);
});

it('tells the company’s own documents from the public ones of the same id', () => {
  const tree = normalizeDocumentTree({
    internal: [{ categoryId: '1', categoryName: '制度' }],
    external: [{ categoryId: '1', categoryName: '宣传' }],
  });
  expect([findCategory(tree, '1', 1), findCategory(tree, '1')].map((node) => node?.categoryName)).toEqual([
    '宣传',
    '制度',
  ]);
});
