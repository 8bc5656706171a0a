import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { Page } from '@/components/Page';
import { navigate } from '@/navigation/NavigationService';

export default function AccountAndSecurity() {
  return (
    <Page>
      <Card className="divide-y divide-line px-4">
        <FormRow label="生物识别登录" onPress={() => void navigate('FaceIDLoginSetting')} />
        <FormRow label="登录设备记录" onPress={() => void navigate('LoginDeviceRecords')} />
      </Card>
    </Page>
  );
}
