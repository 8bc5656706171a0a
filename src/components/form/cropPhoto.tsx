/*
 * Lets the user move and enlarge a chosen photo under a fixed frame and answers what lies inside
 * it as a new file. Fingers, wheel and slider all change one `placing`, which passes through
 * `covering` each time, so the frame stays filled. The picture on the screen and the part drawn at
 * the end are both worked out from that placing and the same frame. Nothing can be moved or
 * accepted until the image has loaded and its own size is known.
 */
import { type PointerEvent, useRef, useState } from 'react';
import { jpegOf } from '@/platform/photos';
import { translate } from '@/translations';
import { ToastUtils } from '@/utils/toast';
import { type OverlayProps, show } from '../overlay/overlay';
import { Slider } from '../Slider';
import { askPhoto } from './askFiles';
import { covering, cutOut, MAX_ZOOM, type Placing, type Size, scaleOf } from './crop';
import { usePhotoUrl } from './usePhotoUrl';

interface CropOptions extends Size {
  title: string;
  /** The accepting word. */
  yes: string;
  /** Only the camera or only the album; otherwise the user chooses. */
  source?: 'camera' | 'album';
}

/** A photo from the camera or the album, cut to so many pixels; nothing when the user gives up. */
export async function pickCroppedPhoto({ source, ...options }: CropOptions): Promise<File | undefined> {
  const photo = await askPhoto(source);
  return photo && show<File>((props) => <Cropper {...props} {...options} photo={photo} />);
}

const Cropper = ({
  photo,
  title,
  yes,
  width,
  height,
  visible,
  answer,
}: CropOptions & OverlayProps<File> & { photo: File }) => {
  const url = usePhotoUrl(photo);
  const image = useRef<HTMLImageElement>(null);
  // Held in a ref, so that the last position of each pressed finger outlives a render and changing
  // it doesn't cause one.
  const fingers = useRef(new Map<number, { x: number; y: number }>()).current;
  const [picture, setPicture] = useState<Size>();
  const [placing, setPlacing] = useState<Placing>({ x: 0, y: 0, zoom: 1 });
  // Leaves 32 px beside the frame and 240 px of the height for the rest. For a square on a screen
  // of 375 × 667 that is min(343, 427) = 343.
  const across = Math.min(innerWidth - 32, (innerHeight - 240) * (width / height));
  // Has the proportions of the result, so the part cut out is scaled evenly when it is drawn.
  const frame = { width: across, height: (across * height) / width };
  // Works from the latest placing, not the rendered one: several moves may come before the next
  // render, and each has to add to the one before.
  const place = (next: (before: Placing) => Placing) =>
    picture && setPlacing((before) => covering(next(before), picture, frame));

  /** One finger moves the picture, two enlarge it. */
  const drag = ({ pointerId, clientX: x, clientY: y }: PointerEvent) => {
    const before = fingers.get(pointerId);
    // A mouse also reports moves while no button is pressed; those have no entry here.
    if (!before) return;
    const other = [...fingers].find(([id]) => id !== pointerId)?.[1];
    fingers.set(pointerId, { x, y });
    if (!other) return place((at) => ({ ...at, x: at.x + x - before.x, y: at.y + y - before.y }));
    // Two fingers on the same point would be 0 apart and the division below would fail, so 1 is
    // the least.
    const apart = (finger: { x: number; y: number }) => Math.hypot(finger.x - other.x, finger.y - other.y) || 1;
    // Fingers that go from 100 to 150 px apart turn a zoom of 1 into 1.5; `covering` stops it at 1
    // and `MAX_ZOOM`.
    place((at) => ({ ...at, zoom: (at.zoom * apart({ x, y })) / apart(before) }));
  };
  // The finger that stays goes on moving the picture from its own last position, so nothing jumps.
  const lift = ({ pointerId }: PointerEvent) => fingers.delete(pointerId);

  const finish = async () => {
    if (!picture || !image.current) return;
    // Measured in the photo's own pixels, not the screen's. Drawing it onto a canvas of `width` ×
    // `height` gives that size on every screen, and a smaller part is enlarged to fill it.
    const part = cutOut(placing, picture, frame);
    const canvas = Object.assign(document.createElement('canvas'), { width, height });
    canvas
      .getContext('2d')
      ?.drawImage(image.current, part.left, part.top, part.width, part.height, 0, 0, width, height);
    answer(await jpegOf(canvas, 0.8));
  };

  // Stands after the hooks, which have to run in the same order on every render.
  if (!visible) return null;
  // Unknown until the image has loaded; the style then takes 0, so the picture isn't seen before
  // it can be placed.
  const scale = picture && scaleOf(picture, frame, placing.zoom);
  return (
    <div role="dialog" aria-label={title} className="fixed inset-0 z-[1000] flex flex-col bg-ink text-white">
      <div className="z-10 flex min-h-12 flex-none items-center sides-2 bg-ink pt-[env(safe-area-inset-top)]">
        <button type="button" onClick={() => answer()} className="type-15 min-h-11 px-2">
          {translate('platform.cancel')}
        </button>
        <h2 className="type-17 flex-1 text-center font-semibold">{title}</h2>
        <button
          type="button"
          onClick={finish}
          disabled={!picture}
          className="type-15 min-h-11 rounded-m bg-action px-4 font-semibold text-on-action disabled:opacity-50"
        >
          {yes}
        </button>
      </div>
      <div
        className="relative grid min-h-0 flex-1 touch-none place-items-center overflow-hidden"
        onPointerDown={(event) => {
          // Keeps the moves and the lift coming here when the finger slides off this area. A
          // missed lift would leave its entry behind, and the next single finger would enlarge
          // instead of move.
          event.currentTarget.setPointerCapture(event.pointerId);
          fingers.set(event.pointerId, { x: event.clientX, y: event.clientY });
        }}
        onPointerMove={drag}
        onPointerUp={lift}
        onPointerCancel={lift}
        onWheel={({ deltaY }) => place((at) => ({ ...at, zoom: at.zoom * (deltaY < 0 ? 1.1 : 0.9) }))}
      >
        <img
          ref={image}
          src={url}
          alt=""
          draggable={false}
          onLoad={({ currentTarget: { naturalWidth, naturalHeight } }) =>
            setPicture({ width: naturalWidth, height: naturalHeight })
          }
          onError={() => {
            ToastUtils.fail('这张图片打不开，请换一张');
            answer();
          }}
          className="absolute top-1/2 left-1/2 max-w-none"
          style={{
            transform: `translate(-50%, -50%) translate(${placing.x}px, ${placing.y}px) scale(${scale ?? 0})`,
          }}
        />
        <span
          className="pointer-events-none relative rounded-s border-2 border-white shadow-[0_0_0_200vmax_rgb(20_33_46/.6)]"
          style={frame}
        />
      </div>
      <div className="type-15 z-10 flex flex-none items-center sides-6 gap-3 bg-ink pt-3 pb-[calc(24px+env(safe-area-inset-bottom))]">
        缩放
        <Slider
          label="缩放"
          min={1}
          max={MAX_ZOOM}
          step={0.05}
          value={placing.zoom}
          onChange={(zoom) => place((at) => ({ ...at, zoom }))}
        />
      </div>
    </div>
  );
};
