/*
 * Shows one switch for system notifications, which keeps no state here: its position follows
 * notificationAuth from the auth context, and turning it calls the context's function for opening
 * or closing them.
 */
import { Switch } from 'antd-mobile';
import { Card } from '@/components/Card';
import { FormRow } from '@/components/FormRow';
import { Page } from '@/components/Page';
import { useAuth } from '@/session/AuthContext';

export default function MessageNotificationSetting() {
  const { notificationAuth, openNotificationAuth, closeNotificationAuth } = useAuth();
  return (
    <Page>
      <Card className="px-4 py-1">
        <FormRow label="系统消息通知">
          <Switch
            aria-label="系统消息通知"
            checked={notificationAuth}
            onChange={(on) => (on ? openNotificationAuth() : closeNotificationAuth())}
          />
        </FormRow>
      </Card>
    </Page>
  );
}
