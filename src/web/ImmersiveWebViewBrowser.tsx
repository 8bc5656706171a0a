/*
 * Shows the page at `params.url` without a head, for which `WebContainer` floats a
 * `FloatingControl` over it; the page asks for its record by `injectedJavaScript`.
 */
import { useScreen } from '@/navigation/useScreen';
import { appInfo } from './bridge';
import { WebContainer } from './WebContainer';

/** A web page that has the whole window. */
export default function ImmersiveWebViewBrowser() {
  const { params } = useScreen<'ImmersiveWebViewBrowser'>();
  return (
    <WebContainer
      address={params.url}
      headerShown={false}
      commands={['go_home', 'back', 'injectedJavaScript']}
      record={appInfo(params)}
    />
  );
}
