import { useScreen } from '@/navigation/useScreen';
import { aboutApp } from './bridge';
import { WebContainer } from './WebContainer';

/** The mall of the company's web applications: each opens in a screen of its own. */
export default function ApplicationMall() {
  const { params } = useScreen<'ApplicationMall'>();
  const { url, userinfo = null, guid = null } = params;
  return (
    <WebContainer
      address={url}
      buttons={[]}
      commands={['go_home', 'goto', 'back']}
      record={{ ...aboutApp(), userinfo, guid }}
    />
  );
}
