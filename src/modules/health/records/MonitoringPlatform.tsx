/*
 * Opens the web application at AppConfig.STATISTICAL_URL inside a WebContainer, names the three
 * commands for it, and hands over the session's user together with the params of this screen.
 */
import { userUtil } from '@/api/session';
import { AppConfig } from '@/config/AppConfig';
import { useScreen } from '@/navigation/useScreen';
import { appInfo } from '@/web/bridge';
import { WebContainer } from '@/web/WebContainer';

/** The web application with the figures of all health checks. */
export default function MonitoringPlatform() {
  const { params } = useScreen<'MonitoringPlatform'>();
  return (
    <WebContainer
      address={AppConfig.STATISTICAL_URL}
      title="检测平台"
      commands={['back', 'go_home', 'injectedJavaScript']}
      record={appInfo({ userinfo: userUtil.getUser(), ...params })}
    />
  );
}
