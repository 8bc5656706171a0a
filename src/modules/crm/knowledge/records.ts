/** What the company knows, as the CRM keeps it: files of assets, in a tree of categories. */

export interface KnowledgeFile {
  id?: string;
  /** Its name, with the suffix. */
  file?: string;
  /** A whole address, or a path of the CRM's. */
  fileUrl?: string;
  fileSize?: number | string;
  size?: number | string;
  /** Files of type 2 aren't shown. */
  recordType?: number;
  operateTime?: string;
  createTime?: string;
}
export interface KnowledgeAsset {
  id?: string;
  intangibleAssetName?: string;
  code?: string;
  productVersionName?: string;
  assetVersion?: string;
  categoryName?: string;
  price?: number | string | null;
  /** 0 for the company only, 1 for everybody. */
  assetScope?: number;
  entries?: { entry?: string; files?: KnowledgeFile[] | null }[] | null;
}
export interface HardwareGroup {
  categoryId?: string;
  categoryName?: string;
  assets?: KnowledgeAsset[] | null;
}
export interface CategoryNode extends HardwareGroup {
  assetScope?: number;
  children?: CategoryNode[] | null;
  assetCount?: number;
  totalAssetCount?: number;
}
export type DocumentTreeAnswer = CategoryNode[] | { internal?: CategoryNode[]; external?: CategoryNode[] } | null;
