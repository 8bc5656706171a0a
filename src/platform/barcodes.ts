import type { PictureToRead } from './barcodeDecoder';

let decoder: Worker | undefined;

/** The texts of the QR and bar codes in a picture, or in what a video shows. */
export async function readBarcodes(source: ImageBitmapSource): Promise<string[]> {
  const picture = await createImageBitmap(source);
  decoder ??= new Worker(new URL('./barcodeDecoder.ts', import.meta.url), { type: 'module' });
  const worker = decoder;
  return new Promise((resolve, reject) => {
    const { port1, port2 } = new MessageChannel();
    const waiting = new AbortController();
    const end = (codes?: string[]) => {
      waiting.abort();
      port1.close();
      if (codes) resolve(codes);
      else reject(new Error('The decoder is missing'));
    };
    port1.onmessage = ({ data }) => end(data);
    // It didn't arrive itself: the next call fetches it anew.
    const restart = () => {
      decoder = undefined;
      end();
    };
    worker.addEventListener('error', restart, { signal: waiting.signal });
    worker.postMessage({ picture, answer: port2 } satisfies PictureToRead, [picture, port2]);
  });
}
