/*
 * Lists two entries, the biometric sign-in and the record of sign-in devices, each with its title,
 * icon and the route it names.
 */
import { History, ScanFace } from 'lucide-react';
import { EntryList } from '@/components/EntryList';
import { Page } from '@/components/Page';

export default function AccountAndSecurity() {
  return (
    <Page>
      <EntryList
        entries={[
          { title: '生物识别登录', route: 'FaceIDLoginSetting', icon: ScanFace, hue: 'flow' },
          { title: '登录设备记录', route: 'LoginDeviceRecords', icon: History, hue: 'flow' },
        ]}
      />
    </Page>
  );
}
