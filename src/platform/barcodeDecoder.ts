import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm?url';

export interface PictureToRead {
  picture: ImageBitmap;
  /** Gets the texts, or nothing where the decoder is missing. */
  answer: MessagePort;
}

/** The decoder comes with the application: its own default would be fetched from a foreign server. */
const prepare = () => prepareZXingModule({ overrides: { locateFile: () => decoder } });
prepare();
const detector = new BarcodeDetector();

/** Runs beside the page: on a slow phone a picture takes long enough to hold up every press. */
addEventListener('message', async ({ data: { picture, answer } }: MessageEvent<PictureToRead>) => {
  try {
    const codes = await detector.detect(picture);
    answer.postMessage(codes.map(({ rawValue }) => rawValue));
  } catch {
    // A decoder that didn't arrive would stay missing: the next picture fetches it anew.
    prepare();
    answer.postMessage(undefined);
  } finally {
    picture.close();
  }
});
