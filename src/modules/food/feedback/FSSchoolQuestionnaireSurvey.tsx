import { useScreen } from '@/navigation/useScreen';
import { appInfo } from '@/web/bridge';
import { WebContainer } from '@/web/WebContainer';

/** A survey is a page of the server's, which also keeps the answers. */
export default function FSSchoolQuestionnaireSurvey() {
  const { params } = useScreen<'FSSchoolQuestionnaireSurvey'>();
  return (
    <WebContainer
      address={params.url}
      title={params.title}
      commands={['go_home', 'back', 'injectedJavaScript']}
      record={appInfo(params)}
    />
  );
}
