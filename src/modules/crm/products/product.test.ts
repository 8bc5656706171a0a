import { expect, it } from 'vitest';
import { shareWords } from './product';

it.each([
  [
    { id: '1', intangibleAssetName: ' 法兰盘 ', productClass: '标准件', assetVersion: 'V1', description: ' 耐用 ' },
    '法兰盘\n标准件·V1\n耐用',
  ],
  [{ id: '1', intangibleAssetName: ' ', categoryName: '工装', productClass: '标准件' }, '未命名产品\n工装'],
  [{ id: '1', intangibleAssetName: '齿轮' }, '齿轮'],
])('%j is told in lines without empty ones', (product, words) => expect(shareWords(product)).toBe(words));
