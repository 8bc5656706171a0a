import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm?url';

/** A part of a picture, in its own dots. */
export interface Area {
  left: number;
  top: number;
  width: number;
  height: number;
}

export interface PictureToRead {
  picture: ImageBitmap;
  /** Only codes whose middle lies there count. */
  area?: Area;
  /** Gets the texts, or nothing where the decoder is missing. */
  answer: MessagePort;
}

/** The decoder comes with the application: its own default would be fetched from a foreign server. */
const prepare = () => prepareZXingModule({ overrides: { locateFile: () => decoder } });
prepare();
const detector = new BarcodeDetector();

/** Runs beside the page: on a slow phone a picture takes long enough to hold up every press. */
addEventListener('message', async ({ data: { picture, area, answer } }: MessageEvent<PictureToRead>) => {
  try {
    const codes = await detector.detect(picture);
    const counts = codes.filter(({ boundingBox: { x, y, width, height } }) => {
      const [across, down] = [x + width / 2, y + height / 2];
      return (
        !area ||
        (across >= area.left && across <= area.left + area.width && down >= area.top && down <= area.top + area.height)
      );
    });
    answer.postMessage(counts.map(({ rawValue }) => rawValue));
  } catch {
    // A decoder that didn't arrive would stay missing: the next picture fetches it anew.
    prepare();
    answer.postMessage(undefined);
  } finally {
    picture.close();
  }
});
