/*
 * Shows one of two texts in a web container: the user agreement when the page parameter is
 * 'agreement', the privacy policy for any other value. The container gets just two commands.
 */
import { AppConfig } from '@/config/AppConfig';
import { useScreen } from '@/navigation/useScreen';
import { appInfo } from '@/web/bridge';
import { WebContainer } from '@/web/WebContainer';

/** The application's own texts for whoever hasn't signed in. */
export default function GeneralWebViewBrowserForLogin() {
  const { params } = useScreen<'GeneralWebViewBrowserForLogin'>();
  return (
    <WebContainer
      address={params.page === 'agreement' ? AppConfig.USER_AGREEMENT_ADDRESS : AppConfig.PRIVACY_POLICY_ADDRESS}
      title="用户协议和隐私政策"
      commands={['back', 'injectedJavaScript']}
      record={appInfo({})}
    />
  );
}
