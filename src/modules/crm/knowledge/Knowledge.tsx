/*
 * Draws the knowledge base as tiles and cards: categories with a count, single files as small
 * pictures, and assets with their files. Both asset components take their files from
 * getAssetFiles, which leaves out files without an address and those of recordType 2, and hand
 * them to KnowledgeFileCard. That card decides what a press does: it runs `onPreview` if it has
 * one, or else opens the file directly. KnowledgeAssetGroup gives the preview the same sorted
 * array that it draws, so an index means the same file in both.
 */
import { ArrowDownWideNarrow, ArrowUpNarrowWide, FileText, Play } from 'lucide-react';
import { useState } from 'react';
import { Fold } from '@/components/Fold';
import { MyImage } from '@/components/MyImage';
import { show } from '@/components/overlay/overlay';
import { Status } from '@/components/Status';
import { grouped, isTold } from '@/utils/money';
import { crmFile } from '../parts/pictures';
import {
  type AssetFile,
  getAssetFiles,
  getCategoryAssetCount,
  getKnowledgeFileMeta,
  isImageFile,
  isVideoFile,
  nameOf,
  openKnowledgeFile,
  scopeLabel,
  sortedFiles,
} from './files';
import { KnowledgeFilePreview } from './KnowledgeFilePreview';
import type { CategoryNode, KnowledgeAsset } from './records';

/**
 * Draws nothing for an absent scope, as scopeLabel then gives no words. Scope 1 gets the tone
 * 'done' and any other number 'running', so 0 reads 内部使用 in that tone.
 */
const Scope = ({ scope }: { scope?: number | null }) => {
  const label = scopeLabel(scope);
  return label ? <Status tone={scope === 1 ? 'done' : 'running'}>{label}</Status> : null;
};
/**
 * Columns are at least 130px times --font-scale wide, so larger type leads to fewer columns and
 * not to narrower ones. With a gap of 8px, 420px hold three columns at scale 1 (406px) but two at
 * 1.5 (398px).
 */
const grid = 'grid grid-cols-[repeat(auto-fill,minmax(calc(130px*var(--font-scale)),1fr))] gap-2';
export const KnowledgeGrid = ({ children }: { children: React.ReactNode }) => <div className={grid}>{children}</div>;

/** A category with how much there is in it. */
export const KnowledgeCategoryTile = ({ node, onPress }: { node: CategoryNode; onPress: () => unknown }) => {
  const name = node.categoryName || '未命名分类';
  // The highest of three figures, since what the server says and what was loaded may differ: a
  // category that states 3 but holds 2 assets and 3 more below shows 5.
  const count = getCategoryAssetCount(node);
  return (
    <button
      type="button"
      aria-label={`${name}，${count}份资料，${scopeLabel(node.assetScope)}`}
      onClick={() => void onPress()}
      className="flex flex-col items-start gap-1 rounded-m bg-page p-3 text-left shadow-edge active:opacity-60"
    >
      <span className="type-22 leading-none font-semibold">
        {count}
        <span className="type-13 ml-0.5 font-normal text-soft">份</span>
      </span>
      <span className="type-15 line-clamp-2 font-semibold">{name}</span>
      <Scope scope={node.assetScope} />
    </button>
  );
};

/** A file as a small picture with its name; a press opens it, or the preview among its neighbours. */
export const KnowledgeFileCard = ({ file, onPreview }: { file: AssetFile; onPreview?: () => unknown }) => {
  // Decides two things: without an address the button is disabled, and an image falls back to the
  // sign, so MyImage isn't drawn without a source.
  const address = crmFile(file.fileUrl);
  // Empty when neither a suffix nor a size above zero is known; the last line of the card then
  // shows the kind instead.
  const meta = getKnowledgeFileMeta(file);
  // Goes by the suffix of the name, or of the address if the name has none. What is neither image
  // nor video counts as 文档, also a file without a suffix.
  const kind = isImageFile(file) ? '图片' : isVideoFile(file) ? '视频' : '文档';
  const Sign = kind === '视频' ? Play : FileText;
  return (
    <button
      type="button"
      aria-label={`预览${file.file ?? '资料'}`}
      disabled={!address}
      onClick={() => (onPreview ? onPreview() : openKnowledgeFile(file))}
      className="flex min-w-0 flex-col gap-1 text-left active:opacity-60 disabled:opacity-45"
    >
      <span className="tint tile hue-sales grid aspect-[1.34] w-full place-items-center overflow-hidden rounded-m">
        {kind === '图片' && address ? (
          <MyImage source={address} className="size-full object-cover" />
        ) : (
          <Sign aria-hidden className="box-40" strokeWidth={1.6} />
        )}
      </span>
      <span className="type-13 line-clamp-2 font-semibold wrap-anywhere">
        {file.file || file.entryName || nameOf(file)}
      </span>
      <span className="type-13 text-mute">{meta || kind}</span>
    </button>
  );
};

/**
 * Gives undefined for a price that isTold rejects, so that the card leaves out the words and the ¥
 * along with the figure.
 */
const priceOf = ({ price }: KnowledgeAsset) =>
  isTold(price) ? `标准售价 ¥${grouped(price, { least: 2 })}` : undefined;

/** A product with its first files and its price. */
export const KnowledgeAssetCard = ({ asset }: { asset: KnowledgeAsset }) => {
  // The first two in the order of the asset's entries, not the newest. The filter in getAssetFiles
  // has run before the cut, so a file without an address doesn't use up one of the two places.
  const files = getAssetFiles(asset).slice(0, 2);
  const price = priceOf(asset);
  return (
    <div>
      <p className="type-15 font-semibold">{asset.intangibleAssetName || '未命名资料'}</p>
      <p className="type-13 mb-2 text-soft">{[asset.code, asset.categoryName].filter(Boolean).join(' · ')}</p>
      <KnowledgeGrid>
        {files.map((file, index) => (
          <KnowledgeFileCard key={file.id ?? index} file={file} />
        ))}
      </KnowledgeGrid>
      <p className="type-13 mt-2 flex flex-wrap justify-between gap-x-2 text-soft">
        <span>{!files.length && '暂无可预览文件'}</span>
        {price && <span className="font-semibold text-ink">{price}</span>}
      </p>
    </div>
  );
};

interface KnowledgeAssetGroupProps {
  asset: KnowledgeAsset;
  /**
   * Either this or `searching` is enough for Fold to be given `open`.
   */
  initiallyExpanded?: boolean;
  /** While somebody searches, what was found lies open. */
  searching?: boolean;
}
/** An asset that opens to show its files, newest or oldest first. */
export const KnowledgeAssetGroup = ({
  asset,
  initiallyExpanded = false,
  searching = false,
}: KnowledgeAssetGroupProps) => {
  // Held by each group for itself, so turning the order of one asset leaves the others as they
  // are.
  const [newestFirst, setNewestFirst] = useState(true);
  // Sorted anew on each render into a new array; the asset's own order stays untouched. Files
  // without a time stand last with the newest first, and first the other way round.
  const files = sortedFiles(getAssetFiles(asset), newestFirst);
  const Sort = newestFirst ? ArrowDownWideNarrow : ArrowUpNarrowWide;
  // The overlay keeps the array of the render in which the card was pressed, so `index` goes on
  // pointing at the pressed file. The spread `props` bring `visible` and `answer`, which the
  // preview needs to fade and to close.
  const preview = (index: number) =>
    show<void>((props) => <KnowledgeFilePreview {...props} files={files} initialIndex={index} />);
  // The sort button needs at least two files, as a single one has no order to turn.
  return (
    <Fold
      title={asset.intangibleAssetName || '未命名资料'}
      figure={files.length}
      unit="个"
      open={initiallyExpanded || searching}
    >
      <div className="pb-3">
        <div className="type-13 flex items-center justify-between text-soft">
          <span>{files.length ? `共 ${files.length} 个资料` : '暂无可预览文件'}</span>
          {files.length > 1 && (
            <button
              type="button"
              aria-label="切换文件排序"
              onClick={() => setNewestFirst(!newestFirst)}
              className="flex min-h-11 items-center gap-1 px-1 text-link"
            >
              {newestFirst ? '最新' : '最早'}
              <Sort aria-hidden className="box-16" />
            </button>
          )}
        </div>
        <KnowledgeGrid>
          {files.map((file, index) => (
            <KnowledgeFileCard key={file.id ?? index} file={file} onPreview={() => preview(index)} />
          ))}
        </KnowledgeGrid>
      </div>
    </Fold>
  );
};
