import { useRef } from 'react';
import { useScreen } from '@/navigation/useScreen';

/** The application's own texts for whoever hasn't signed in. */
export default function GeneralWebViewBrowserForLogin() {
  const { params } = useScreen<'GeneralWebViewBrowserForLogin'>();
  const frame = useRef<HTMLIFrameElement>(null);
  const followFontScale = () => {
    const page = frame.current?.contentDocument?.documentElement;
    const scale = getComputedStyle(document.documentElement).getPropertyValue('--font-scale');
    page?.style.setProperty('--font-scale', scale);
  };
  return (
    <iframe
      ref={frame}
      title="用户协议和隐私政策"
      src={`/legal/${params.page === 'agreement' ? 'agreement' : 'privacy'}.html`}
      sandbox="allow-same-origin"
      onLoad={followFontScale}
      className="w-full flex-1 border-0 bg-card"
    />
  );
}
