import { Stethoscope, UserX } from 'lucide-react';
import { Page } from '@/components/Page';
import { AppConfig } from '@/config/AppConfig';
import { hasRoute, openByName } from '@/navigation/NavigationService';
import { translate } from '@/translations';
import { EntryList } from './EntryList';

const Document = ({ title, address }: { title: string; address: string }) => (
  <button
    type="button"
    className="min-h-11 text-link"
    onClick={() => openByName('GeneralWebViewBrowser', { url: new URL(address, location.href).href })}
  >
    《{translate(title)}》
  </button>
);

export default function AboutPrivacySetting() {
  return (
    <Page>
      <EntryList
        entries={[
          { title: '系统诊断', route: 'FeatureTestPage', icon: Stethoscope, hue: 'flow' },
          { title: 'platform.close_account', route: 'AccountCloseTips', icon: UserX, hue: 'flow' },
        ]}
      />
      {hasRoute('GeneralWebViewBrowser') && (
        <p className="type-15 mt-2 text-center text-soft">
          <Document title="platform.user_agreements" address={AppConfig.USER_AGREEMENT_ADDRESS} />和
          <Document title="platform.privacy_policies" address={AppConfig.PRIVACY_POLICY_ADDRESS} />
        </p>
      )}
    </Page>
  );
}
