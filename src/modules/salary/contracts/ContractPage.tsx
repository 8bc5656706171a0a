import { useEffect, useRef, useState } from 'react';

/** Whatever the text holds, it runs no scripts and fetches nothing but pictures. */
const page = (html: string, scale: string) => `<!doctype html><meta charset="utf-8">
<meta http-equiv="Content-Security-Policy" content="default-src 'none'; style-src 'unsafe-inline'; img-src https: data: 'self'">
<style>
  html { overflow: auto hidden }
  body { margin: 0; color: #14212e; font: ${15 * Number(scale || 1)}px/1.75 sans-serif; overflow-wrap: anywhere }
  h1, h2, h3, h4 { font-size: 1em; margin: 1em 0 .25em } p { margin: 0 0 .5em }
  img, table { max-width: 100% }
</style>${html}`;

/** A contract's own text, as high as it is, so that it runs with the page around it. */
export function ContractPage({ html }: { html: string }) {
  const frame = useRef<HTMLIFrameElement>(null);
  const [height, setHeight] = useState(0);
  const watching = useRef<ResizeObserver>(undefined);
  useEffect(() => () => watching.current?.disconnect(), []);

  const watch = () => {
    const root = frame.current?.contentDocument?.documentElement;
    if (!root) return;
    watching.current?.disconnect();
    watching.current = new ResizeObserver(() => setHeight(root.offsetHeight));
    watching.current.observe(root);
  };
  const scale = getComputedStyle(document.documentElement).getPropertyValue('--font-scale');
  return (
    <iframe
      ref={frame}
      title="合同内容"
      // Its height can be read from here, but no script runs in it.
      sandbox="allow-same-origin"
      srcDoc={page(html, scale)}
      onLoad={watch}
      style={{ height }}
      className="block w-full border-0"
    />
  );
}
