import { BarcodeDetector, prepareZXingModule } from 'barcode-detector/ponyfill';
import decoder from 'zxing-wasm/reader/zxing_reader.wasm?url';

/** The decoder comes with the application: its own default would be fetched from a foreign server. */
const prepare = () => prepareZXingModule({ overrides: { locateFile: () => decoder } });
prepare();
const detector = new BarcodeDetector();

/** The texts of the QR and bar codes in a picture, or in what a video shows. */
export async function readBarcodes(picture: ImageBitmapSource): Promise<string[]> {
  try {
    return (await detector.detect(picture)).map((code) => code.rawValue);
  } catch (error) {
    // A decoder that didn't arrive would stay missing: the next call fetches it anew.
    prepare();
    throw error;
  }
}
