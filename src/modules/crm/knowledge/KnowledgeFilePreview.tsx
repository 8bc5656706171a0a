/*
 * Shows files on the full screen in a row that scrolls sideways, with a counter and a menu above
 * it. The scroll position leads: onScroll turns it into `index`, and from that follow the counter,
 * the file the menu acts on and the page that counts as active. The other way round, from index to
 * position, is used only on mounting and on resizing. PreviewItem draws a page by the file's
 * suffix and pauses its video when the page is left.
 */
import { Ellipsis, FileText, X } from 'lucide-react';
import { useLayoutEffect, useRef, useState } from 'react';
import { IconKey } from '@/components/IconKey';
import { MyImage } from '@/components/MyImage';
import { NorBtn } from '@/components/NorBtn';
import { choose } from '@/components/overlay/dialogs';
import type { OverlayProps } from '@/components/overlay/overlay';
import { crmFile } from '../parts/pictures';
import { type AssetFile, isImageFile, isVideoFile, nameOf, openKnowledgeFile } from './files';

/**
 * `answer` takes no value here: closing is all that the preview reports to its opener.
 */
interface KnowledgeFilePreviewProps extends OverlayProps<void> {
  files: AssetFile[];
  /**
   * Counted from 0, as a place in `files`. It only sets the start: a later change of this prop
   * doesn't turn the page.
   */
  initialIndex: number;
}

/** Files to swipe through, one a page. A press opens one in its own viewer. */
export const KnowledgeFilePreview = ({ visible, answer, files, initialIndex }: KnowledgeFilePreviewProps) => {
  const [index, setIndex] = useState(initialIndex);
  const pager = useRef<HTMLDivElement>(null);
  // A copy of `index` for the resize listener. That is registered once, with the values of the
  // first render, and would otherwise go back to the page the preview opened with.
  const current = useRef(initialIndex);
  current.current = index;
  // The page stays when the phone is turned.
  useLayoutEffect(() => {
    // The offset depends on the width: page 2 lies at 800 when a page is 400px wide, but at 1600
    // when it is 800px wide, where the old offset would show page 1. The instant jump avoids
    // scrolling visibly through the pages between.
    const place = () =>
      pager.current?.scrollTo({ left: current.current * pager.current.clientWidth, behavior: 'instant' });
    // Runs in a layout effect, before the browser paints, so the pressed file is there at once and
    // not the first one.
    place();
    addEventListener('resize', place);
    return () => removeEventListener('resize', place);
  }, []);
  // Closes the preview first and then opens the file. Both the button on a page and the menu end
  // here.
  const open = (file: AssetFile) => {
    answer();
    openKnowledgeFile(file);
  };
  const more = async () => {
    // Picked before the wait, so the choice applies to the file that was showing when the menu was
    // pressed. An empty list has no file, and the menu then does nothing.
    const file = files[index];
    if (file && (await choose([{ text: '打开文件', value: true }], file.file || '资料'))) open(file);
  };
  // The page changes at its half: with a width of 400px an offset of 590 gives 1.475 and so index
  // 1, while 610 gives 1.525 and so index 2.
  return (
    <div
      role="dialog"
      aria-modal="true"
      aria-label="资料预览"
      className={`fixed inset-0 z-[900] flex flex-col bg-ink text-white transition-opacity ${visible ? '' : 'opacity-0'}`}
    >
      <div className="sides-0 flex items-center justify-between pt-[env(safe-area-inset-top)]">
        <IconKey icon={X} label="关闭预览" onPress={() => answer()} className="p-3" />
        <span aria-live="polite" className="type-15">
          {index + 1} / {files.length}
        </span>
        <IconKey icon={Ellipsis} label="更多文件操作" onPress={more} className="p-3" />
      </div>
      <div
        ref={pager}
        role="group"
        aria-label="资料"
        // biome-ignore lint/a11y/noNoninteractiveTabindex: the keys turn to the next one
        tabIndex={0}
        onScroll={({ currentTarget: { scrollLeft, clientWidth } }) => setIndex(Math.round(scrollLeft / clientWidth))}
        className="flex min-h-0 flex-1 snap-x snap-mandatory overflow-x-auto [scrollbar-width:none]"
      >
        {files.map((file, place) => (
          <div
            key={file.id ?? place}
            className="flex w-full flex-none snap-center items-center justify-center py-3 sides-3"
          >
            <PreviewItem file={file} active={place === index} onOpen={() => open(file)} />
          </div>
        ))}
      </div>
    </div>
  );
};

/**
 * The order of the returns matters: a failed load replaces the video or image, and what is neither
 * of the two shows its name and a button.
 */
const PreviewItem = ({ file, active, onOpen }: { file: AssetFile; active: boolean; onOpen: () => void }) => {
  // Trying again clears this, which mounts the video or image afresh and so starts a new load.
  const [failed, setFailed] = useState(false);
  const video = useRef<HTMLVideoElement>(null);
  const address = crmFile(file.fileUrl);
  /** It was swiped away while it played, and plays on when it is back. */
  const wasPlaying = useRef(false);
  useLayoutEffect(() => {
    // Absent for images and documents, and while the failure is shown; there is nothing to pause
    // then.
    const player = video.current;
    if (!player) return;
    if (active) {
      // play() gives a promise that rejects when the browser refuses to start or a pause comes in
      // between. Catching it avoids an unhandled rejection, and the controls still let one start
      // the video by hand.
      if (wasPlaying.current) player.play().catch(() => {});
    } else {
      // Has to be read before pause(): after it `paused` is true, and no video would play on when
      // its page is back.
      wasPlaying.current = !player.paused;
      player.pause();
    }
  }, [active]);
  if (failed)
    return (
      <div className="flex flex-col items-center gap-3">
        <button type="button" onClick={() => setFailed(false)} className="type-15 min-h-11 px-4">
          文件加载失败，点击重试
        </button>
        <NorBtn text="打开文件" look="light" onPress={onOpen} />
      </div>
    );
  // The pages are all mounted at once, so each video asks only for its metadata in advance and not
  // for its content.
  if (isVideoFile(file))
    return (
      <video
        ref={video}
        src={address}
        controls
        playsInline
        preload="metadata"
        aria-label={nameOf(file)}
        onError={() => setFailed(true)}
        className="max-h-full w-full"
      />
    );
  if (isImageFile(file))
    return (
      <button type="button" aria-label="放大图片" onClick={onOpen} className="max-h-full max-w-full">
        <MyImage source={address} onError={() => setFailed(true)} className="max-h-[80vh] max-w-full object-contain" />
      </button>
    );
  return (
    <div className="flex flex-col items-center gap-4 text-center">
      <FileText aria-hidden className="box-64 text-on-ink" strokeWidth={1.4} />
      <p className="type-17 font-semibold wrap-anywhere">{file.file || '文档资料'}</p>
      <NorBtn text="打开文件" look="light" onPress={onOpen} />
    </div>
  );
};
