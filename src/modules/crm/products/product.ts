import { tell } from '@/components/overlay/dialogs';
import { shareSheet } from '@/platform/share';
import { CopyToClipboard } from '@/utils/ComUtils';
import type { KnowledgeAsset } from '../knowledge/records';
import type { SalesProduct } from './records';

export const productName = ({ intangibleAssetName }: SalesProduct) => intangibleAssetName?.trim() || '未命名产品';

/** "传动件·标准版·V3.2". */
export const productKind = ({ categoryName, productClass, productVersionName, assetVersion }: SalesProduct) =>
  [categoryName || productClass, productVersionName, assetVersion].filter(Boolean).join('·');

/** What the knowledge base has of a product: under its id, or else under its name, but not of another version. */
export function assetOf(product: SalesProduct, assets: KnowledgeAsset[]): KnowledgeAsset | undefined {
  const isSame = (field: 'productVersionName' | 'assetVersion', asset: KnowledgeAsset) =>
    !asset[field] || !product[field] || asset[field] === product[field];
  return (
    assets.find(({ id }) => id === product.id) ??
    assets.find(
      (asset) =>
        asset.intangibleAssetName === product.intangibleAssetName &&
        isSame('productVersionName', asset) &&
        isSame('assetVersion', asset),
    )
  );
}

/** What is told of a product: name, kind and description, each on its line. */
export const shareWords = (product: SalesProduct) =>
  [productName(product), productKind(product), product.description?.trim()].filter(Boolean).join('\n');

/** Hands a product's words on, with the address of this application. */
export async function shareProduct(product: SalesProduct) {
  const [title, text, url] = [productName(product), shareWords(product), location.origin];
  try {
    if (!(await shareSheet({ title, text, url }))) await CopyToClipboard(`${text}\n${url}`, '产品介绍已复制');
  } catch {
    await tell('分享失败', { fact: '暂时无法分享产品，请稍后重试' });
  }
}

const groundings: Record<number, string> = { 0: '未上架', 1: '销售中', 2: '已下架' };
export const groundingLabel = ({ productGrounding }: SalesProduct) => groundings[productGrounding ?? -1] ?? '状态未知';
