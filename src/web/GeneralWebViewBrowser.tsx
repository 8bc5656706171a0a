import { useScreen } from '@/navigation/useScreen';
import { appInfo } from './bridge';
import { WebContainer } from './WebContainer';

/** Any web page: one of the company's, a scanned link, a document. */
export default function GeneralWebViewBrowser() {
  const { params } = useScreen<'GeneralWebViewBrowser'>();
  return (
    <WebContainer
      key={params.url}
      address={params.url}
      title={params.title}
      headerShown={params.headerShown}
      commands={['go_home', 'back', 'injectedJavaScript']}
      record={{ ...appInfo(params), plmToken: params.plmToken ?? null }}
    />
  );
}
