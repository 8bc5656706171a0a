// Its main build asks for what only this year's browsers can do.
import { GlobalWorkerOptions, getDocument } from 'pdfjs-dist/legacy/build/pdf.mjs';
import worker from 'pdfjs-dist/legacy/build/pdf.worker.min.mjs?url';

GlobalWorkerOptions.workerSrc = worker;

/** What documents may count on without bringing it along: the code tables of Chinese fonts, picture decoders. */
const supplies: Record<string, string> = import.meta.glob(
  [
    '/node_modules/pdfjs-dist/cmaps/*.bcmap',
    '/node_modules/pdfjs-dist/standard_fonts/*.{pfb,ttf}',
    '/node_modules/pdfjs-dist/wasm/*.wasm',
  ],
  { query: '?url&no-inline', import: 'default', eager: true },
);
class Supplies {
  async fetch({ filename }: { filename: string }) {
    const [, address] = Object.entries(supplies).find(([path]) => path.endsWith(`/${filename}`)) ?? [];
    if (!address) throw new Error(`no ${filename}`);
    return new Uint8Array(await (await fetch(address)).arrayBuffer());
  }
}

export const openPdf = (url: string) => getDocument({ url, isEvalSupported: false, BinaryDataFactory: Supplies });
