/*
 * Shows the person's sign-ins as cards without any action, using the same loader, row key and time
 * display as the list that picks from them.
 */
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { ListScreen } from '@/components/list/ListScreen';
import { type LoginLog, LoginTimes, loadLoginLogs, loginLogId } from './LoginLog';

export default function LoginDeviceRecords() {
  return (
    <ListScreen<LoginLog>
      load={loadLoginLogs}
      rowKey={loginLogId}
      row={(log) => (
        <Card>
          <LoginTimes {...log} />
        </Card>
      )}
      empty={<EmptyView title="暂无登录记录" />}
    />
  );
}
