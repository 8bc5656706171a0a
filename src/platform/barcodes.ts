import type { Area, PictureToRead } from './barcodeDecoder';

let decoder: Worker | undefined;

/** What reads the codes didn't arrive; the next call fetches it anew. */
export class NoDecoder extends Error {}

/** The texts of the QR and bar codes in a picture, in what a video shows, or only in an area of it. */
export async function readBarcodes(source: ImageBitmapSource, area?: Area): Promise<string[]> {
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
      else reject(new NoDecoder());
    };
    port1.onmessage = ({ data }) => end(data);
    const restart = () => {
      decoder = undefined;
      end();
    };
    worker.addEventListener('error', restart, { signal: waiting.signal });
    worker.postMessage({ picture, area, answer: port2 } satisfies PictureToRead, [picture, port2]);
  });
}
