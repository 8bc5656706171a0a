import { openFile } from '@/components/viewers/openFile';
import { push } from '@/navigation/NavigationService';
import { crmFile } from '../parts/pictures';
import type { CategoryNode, DocumentTreeAnswer, KnowledgeAsset, KnowledgeFile } from './records';

/** What the knowledge base's records mean: files, assets with files, categories with assets. */

const ending = /\.[a-z0-9]+$/i;
/** With its dot, in small letters; of the file's name, or else of its address. */
export const getFileSuffix = ({ file = '', fileUrl = '' }: KnowledgeFile) =>
  (ending.exec(file) ?? ending.exec(fileUrl.split('?')[0]!))?.[0].toLowerCase() ?? '';

const images = ['.jpg', '.jpeg', '.png', '.gif', '.webp', '.bmp', '.svg'];
const videos = ['.mp4', '.mov', '.m4v', '.webm', '.avi'];
export const isImageFile = (file: KnowledgeFile) => images.includes(getFileSuffix(file));
export const isVideoFile = (file: KnowledgeFile) => videos.includes(getFileSuffix(file));

const MB = 2 ** 20;
/** "PDF · 2.5MB". */
export function getKnowledgeFileMeta(file: KnowledgeFile): string {
  const size = Number(file.fileSize ?? file.size);
  const words = size >= MB ? `${(size / MB).toFixed(1)}MB` : `${Math.ceil(size / 1024)}KB`;
  return [getFileSuffix(file).slice(1).toUpperCase(), Number.isFinite(size) && size > 0 && words]
    .filter(Boolean)
    .join(' · ');
}

export const nameOf = ({ file }: KnowledgeFile) => file || '未命名资料';

/** Opens a file in the viewer that suits it; without an address there is nothing to open. */
export function openKnowledgeFile(file: KnowledgeFile, title = '知识库资料'): boolean {
  const url = crmFile(file.fileUrl);
  if (!url || file.recordType === 2) return false;
  const [name, suffix] = [file.file || title, getFileSuffix(file)];
  // No browser plays these: the preview hands them out.
  if (suffix === '.avi') void push('FilePreviewScreen', { fileUrl: url, fileName: name, fileType: suffix });
  else openFile({ url, name, suffix });
  return true;
}

/** The files that can be opened, with the name of what holds them. */
export const getAssetFiles = (asset?: KnowledgeAsset) =>
  (asset?.entries ?? [])
    .flatMap(({ entry, files }) => (files ?? []).map((file) => ({ ...file, entryName: entry })))
    .filter(({ recordType, fileUrl }) => recordType !== 2 && fileUrl);
export type AssetFile = ReturnType<typeof getAssetFiles>[number];

/** By their time; those without one count as the oldest, and of equal ones the order stays. */
export function sortedFiles(files: AssetFile[], newestFirst: boolean) {
  const time = ({ operateTime, createTime }: KnowledgeFile) =>
    Date.parse((operateTime ?? createTime ?? '').replace(' ', 'T')) || 0;
  return files.toSorted((a, b) => (newestFirst ? time(b) - time(a) : time(a) - time(b)));
}

/** The assets of a category and of all below it, each once. */
export function collectTreeAssets(node?: CategoryNode): KnowledgeAsset[] {
  const all = [...(node?.assets ?? []), ...(node?.children ?? []).flatMap(collectTreeAssets)];
  const seen = new Set<string>();
  return all.filter(({ id }) => !id || (!seen.has(id) && seen.add(id)));
}

/** As many assets as a category says that it has, or as one finds in it, whichever is more. */
export function getCategoryAssetCount(node: CategoryNode): number {
  const below = (node.children ?? []).reduce((sum, child) => sum + getCategoryAssetCount(child), 0);
  return Math.max(
    node.totalAssetCount ?? 0,
    (node.assetCount ?? node.assets?.length ?? 0) + below,
    collectTreeAssets(node).length,
  );
}

const normalized = (nodes: unknown, inherited?: number): CategoryNode[] =>
  (Array.isArray(nodes) ? (nodes as CategoryNode[]) : []).map((node) => {
    const assetScope = node.assetScope ?? inherited;
    return { ...node, assetScope, assets: node.assets ?? [], children: normalized(node.children, assetScope) };
  });
/** The categories as one list; what doesn't say for whom it is takes that from above. */
export const normalizeDocumentTree = (answer: DocumentTreeAnswer): CategoryNode[] =>
  Array.isArray(answer) ? normalized(answer) : [...normalized(answer?.internal, 0), ...normalized(answer?.external, 1)];

/** A category of the company's own documents and one of the public ones may share their id. */
export const findCategory = (nodes: CategoryNode[], id?: string, scope?: number): CategoryNode | undefined =>
  nodes.flatMap((node) =>
    node.categoryId === id && (scope === undefined || node.assetScope === scope)
      ? node
      : (findCategory(node.children ?? [], id, scope) ?? []),
  )[0];

export const scopeLabel = (scope?: number | null) =>
  scope === undefined || scope === null ? '' : scope === 1 ? '对外公开' : '内部使用';
