/*
 * Leads on to the diagnostics page and to the page about closing an account, with the agreements
 * centred below the two rows; it keeps no state and loads nothing itself.
 */
import { Stethoscope, UserX } from 'lucide-react';
import { Agreements } from '@/components/Agreements';
import { EntryList } from '@/components/EntryList';
import { Page } from '@/components/Page';

export default function AboutPrivacySetting() {
  return (
    <Page>
      <EntryList
        entries={[
          { title: '系统诊断', route: 'FeatureTestPage', icon: Stethoscope, hue: 'flow' },
          { title: 'platform.close_account', route: 'AccountCloseTips', icon: UserX, hue: 'flow' },
        ]}
      />
      <p className="type-15 mt-2 text-center text-soft">
        <Agreements />
      </p>
    </Page>
  );
}
