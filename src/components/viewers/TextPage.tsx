import { useEffect, useState } from 'react';
import { Page } from '../Page';

/** Office programs still write Chinese texts in their old encoding, and no file says which one it has. */
function decode(bytes: ArrayBuffer) {
  try {
    return new TextDecoder('utf-8', { fatal: true }).decode(bytes);
  } catch {
    return new TextDecoder('gb18030').decode(bytes);
  }
}

/** A plain text document. */
export function TextPage({ url, onFail }: { url: string; onFail: () => void }) {
  const [text, setText] = useState('正在加载...');
  useEffect(() => {
    const load = async () => {
      const answer = await fetch(url);
      if (answer.ok) setText(decode(await answer.arrayBuffer()));
      else onFail();
    };
    load().catch(onFail);
  }, [url]);
  return (
    <Page>
      {/* biome-ignore lint/a11y/noNoninteractiveTabindex: it scrolls, by the keyboard too */}
      <pre tabIndex={0} className="type-15 font-sans break-words whitespace-pre-wrap">
        {text}
      </pre>
    </Page>
  );
}
