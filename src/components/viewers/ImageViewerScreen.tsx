/*
 * Shows a set of pictures one at a time, with keys to go back and to save. The index state ties
 * the parts together: swiping updates it, and both the save key and the long press read it to pick
 * the picture to store. Closing by a pull takes two steps: the start of a touch leaves its
 * position in a ref, and its end measures the distance from there.
 */
import { ImageViewer } from 'antd-mobile';
import { ChevronLeft, Download } from 'lucide-react';
import { type TouchEvent, useEffect, useRef, useState } from 'react';
import { useScreen } from '@/navigation/useScreen';
import { translate } from '@/translations';
import { IconKey } from '../IconKey';
import { MyImage } from '../MyImage';
import { NorBtn } from '../NorBtn';
import { choose } from '../overlay/dialogs';
import { savePictureFrom } from '../savePicture';

/**
 * The bounding rectangle includes CSS transforms while offsetWidth does not, so the two differ
 * once a picture is scaled. offsetWidth is a whole number, hence the spare pixel: a width of 390.4
 * against 390 doesn't count as zoomed, 780.8 against 390 does.
 */
const isZoomed = (image: HTMLElement) => image.getBoundingClientRect().width > image.offsetWidth + 1;

/** Pictures to swipe through and to zoom. Pulling one down closes them, a long press offers to save it. */
export default function ImageViewerScreen() {
  const { params, back } = useScreen<'ImageViewerScreen'>();
  const images = params.images?.map(({ url }) => url) ?? [];
  const [index, setIndex] = useState(params.index ?? 0);
  const start = useRef<{ x: number; y: number }>(undefined);
  // Without pictures there is nothing to show, so the screen leaves again right after it is
  // mounted.
  useEffect(() => {
    if (!images.length) back();
  }, []);

  const save = () => savePictureFrom(images[index]!);
  const touch = ({ touches, target }: TouchEvent) => {
    const finger = touches[0];
    // A second finger or a zoomed picture clears the start, so that pinching or moving about in an
    // enlarged picture can't close the screen when the fingers lift.
    start.current =
      finger && touches.length === 1 && !isZoomed(target as HTMLElement)
        ? { x: finger.clientX, y: finger.clientY }
        : undefined;
  };
  const release = ({ changedTouches }: TouchEvent) => {
    const finger = changedTouches[0];
    if (!start.current || !finger) return;
    const down = finger.clientY - start.current.y;
    // The pull must be long and clearly downward, or a slanted swipe to the next picture would
    // close the screen. 150 down and 60 sideways closes it, as 150 is more than 120; 150 down and
    // 80 sideways doesn't.
    if (down > 100 && down > 2 * Math.abs(finger.clientX - start.current.x)) back();
  };

  return (
    <div
      className="wide relative isolate flex-1 bg-ink text-white"
      onTouchStart={touch}
      onTouchEnd={release}
      onContextMenu={async (event) => {
        // Keeps the browser's own menu from opening along with the question below.
        event.preventDefault();
        if (await choose([{ text: '保存图片', value: true }], '这张图片')) await save();
      }}
    >
      <h1 className="sr-only">图片浏览</h1>
      <ImageViewer.Multi
        visible
        images={images}
        defaultIndex={index}
        onIndexChange={setIndex}
        imageRender={(url, { ref }) => (
          <MyImage
            ref={ref}
            source={url}
            draggable={false}
            fallback={(retry) => (
              <div className="type-15 flex flex-col items-center gap-3">
                图片没有加载出来
                <NorBtn text="重试" look="light" onPress={retry} />
              </div>
            )}
          />
        )}
      />
      <div className="sides-0 absolute inset-x-0 top-0 z-[1001] flex justify-between pt-[env(safe-area-inset-top)]">
        <IconKey icon={ChevronLeft} label={translate('platform.back')} onPress={back} className="p-3" />
        <IconKey icon={Download} label="保存图片" onPress={save} className="p-3" />
      </div>
    </div>
  );
}
