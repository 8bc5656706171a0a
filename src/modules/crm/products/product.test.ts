/*
 * Pins down the words with which a product is shared and the choice of its asset in the knowledge
 * base.
 */
import { expect, it } from 'vitest';
import { assetOf, shareWords } from './product';

// Blanks around a text are cut, a blank name gets a substitute, and categoryName goes before
// productClass.
it.each([
  [
    { id: '1', intangibleAssetName: ' 法兰盘 ', productClass: '标准件', assetVersion: 'V1', description: ' 耐用 ' },
    '法兰盘\n标准件·V1\n耐用',
  ],
  [{ id: '1', intangibleAssetName: ' ', categoryName: '工装', productClass: '标准件' }, '未命名产品\n工装'],
  [{ id: '1', intangibleAssetName: '齿轮' }, '齿轮'],
])('%j is told in lines without empty ones', (product, words) => expect(shareWords(product)).toBe(words));

it.each([
  ['its own version', { assetVersion: 'V2' }, 'b'],
  ['none of another version', { assetVersion: 'V3' }, undefined],
  ['the first where the product doesn’t tell', {}, 'a'],
  ['the one under its id', { id: 'c' }, 'c'],
])('reads of a product %s', (_, more, found) => {
  // The third has another name, so only its id can lead to it; the first two differ just in
  // version.
  const assets = [
    { id: 'a', intangibleAssetName: '齿轮', assetVersion: 'V1' },
    { id: 'b', intangibleAssetName: '齿轮', assetVersion: 'V2' },
    { id: 'c', intangibleAssetName: '齿轮组' },
  ];
  expect(assetOf({ id: 's1', intangibleAssetName: '齿轮', ...more }, assets)?.id).toBe(found);
});
