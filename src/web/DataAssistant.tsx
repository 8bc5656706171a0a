import { useScreen } from '@/navigation/useScreen';
import { appInfo } from './bridge';
import { WebContainer } from './WebContainer';

/** The enterprise's data assistant; its address comes with the sign-in. */
export default function DataAssistant() {
  const { params } = useScreen<'DataAssistant'>();
  return (
    <WebContainer
      address={params.serviceUrl}
      title={params.title}
      headerShown={params.headerShown}
      commands={['go_home', 'back', 'injectedJavaScript']}
      record={appInfo(params)}
    />
  );
}
