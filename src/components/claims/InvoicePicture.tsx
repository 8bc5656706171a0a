/*
 * Shows an invoice's picture inside a button that opens the original in the viewer. One state
 * decides whether the paper is a picture or a document: it starts from the address and turns to
 * document when the picture fails to load.
 */
import { FileText } from 'lucide-react';
import { useState } from 'react';
import { MyImage } from '../MyImage';
import { openFile } from '../viewers/openFile';

/** The whole paper, to compare; a press enlarges it. A document opens. */
export const InvoicePicture = ({ url }: { url: string }) => {
  // Only an address that ends in .pdf counts at once, in either case. "/a.pdf?sign=1" doesn't
  // match: it is tried as a picture first, and onError then corrects it.
  const [isDocument, setDocument] = useState(/\.pdf$/i.test(url));
  return (
    <button
      type="button"
      aria-label="查看发票原件"
      onClick={() => openFile({ url, name: '发票', suffix: isDocument ? '.pdf' : '.jpg' })}
      className="flex-none overflow-hidden rounded-l bg-card shadow-card active:opacity-60"
    >
      <MyImage
        source={isDocument ? undefined : url}
        onError={() => setDocument(true)}
        className="block max-h-[45vh] min-h-32 w-full object-contain"
        fallback={
          <span className="type-15 flex min-h-16 items-center justify-center gap-2 text-link">
            <FileText aria-hidden className="box-20" />
            打开发票文件
          </span>
        }
      />
    </button>
  );
};
