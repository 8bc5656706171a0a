import type { PDFDocumentProxy, RenderTask } from 'pdfjs-dist';
import { useEffect, useRef, useState } from 'react';
import { Page } from '../Page';
import { openPdf } from './pdf';

interface PdfPagesProps {
  url: string;
  onFail: () => void;
}

/** A document page under page, each as wide as the screen; two fingers zoom as everywhere. */
export function PdfPages({ url, onFail }: PdfPagesProps) {
  const [document, setDocument] = useState<PDFDocumentProxy>();
  const [current, setCurrent] = useState(1);
  useEffect(() => {
    const task = openPdf(url);
    let over = false;
    task.promise.then(setDocument).catch(() => !over && onFail());
    return () => {
      over = true;
      void task.destroy();
    };
  }, [url]);
  if (!document)
    return (
      <p role="status" className="type-15 m-auto text-soft">
        正在加载 PDF...
      </p>
    );
  return (
    <>
      <Page>
        {Array.from({ length: document.numPages }, (_, index) => (
          <PdfPage key={index} document={document} number={index + 1} onSeen={setCurrent} />
        ))}
      </Page>
      <span className="type-13 absolute bottom-4 left-1/2 -translate-x-1/2 rounded-full bg-ink/80 px-3 py-1 text-white">
        {current} / {document.numPages}
      </span>
    </>
  );
}

interface PdfPageProps {
  document: PDFDocumentProxy;
  number: number;
  onSeen: (number: number) => void;
}

const PdfPage = ({ document, number, onSeen }: PdfPageProps) => {
  const canvas = useRef<HTMLCanvasElement>(null);
  const [near, setNear] = useState(false);
  useEffect(() => {
    const watch = (rootMargin: string, seen: (isSeen: boolean) => void) => {
      const watcher = new IntersectionObserver(([entry]) => seen(!!entry?.isIntersecting), { rootMargin });
      watcher.observe(canvas.current!);
      return watcher;
    };
    const watchers = [watch('1000px', setNear), watch('-50% 0px', (isSeen) => isSeen && onSeen(number))];
    return () => {
      for (const watcher of watchers) watcher.disconnect();
    };
  }, []);
  useEffect(() => {
    const target = canvas.current!;
    if (!near) return;
    let over = false;
    let work: RenderTask | undefined;
    const draw = async () => {
      const page = await document.getPage(number);
      if (over) return;
      const natural = page.getViewport({ scale: 1 });
      // Twice as fine as the screen, so that it stays sharp when it is zoomed.
      const scale = (target.clientWidth / natural.width) * Math.max(2, devicePixelRatio);
      const viewport = page.getViewport({ scale });
      Object.assign(target, { width: viewport.width, height: viewport.height });
      target.style.aspectRatio = `${natural.width}/${natural.height}`;
      work = page.render({ canvas: target, viewport });
      await work.promise;
    };
    // A page that is left while it is drawn ends with an error.
    draw().catch(() => {});
    return () => {
      over = true;
      work?.cancel();
      // A long document would otherwise keep a picture of each page in memory.
      target.width = 0;
    };
  }, [near]);
  return (
    <canvas
      ref={canvas}
      role="img"
      // Gives a keyboard something to scroll by.
      tabIndex={0}
      aria-label={`第 ${number} 页`}
      className="aspect-[1/1.414] w-full bg-card shadow-card"
    />
  );
};
