import { BaseApiService } from '@/api/BaseApiService';
import { toPage } from '@/api/client';
import { userUtil } from '@/api/session';
import { Card } from '@/components/Card';
import { EmptyView } from '@/components/EmptyView';
import { Facts } from '@/components/FormRow';
import { ListScreen } from '@/components/list/ListScreen';
import { DateUtils } from '@/utils/DateUtils';

interface LoginLog {
  loginTime?: string;
  /** Empty while no sign-out was recorded. */
  logoutTime?: string;
}

const time = (value?: string) => (value ? DateUtils.formatM(value) : '-');

export default function LoginDeviceRecords() {
  return (
    <ListScreen<LoginLog>
      whole
      load={async () =>
        toPage<LoginLog>(await BaseApiService.GetOperatorLoginLogs({ OperatorGuid: userUtil.getUser()?.userGuid }))
      }
      rowKey={({ loginTime, logoutTime }) => `${loginTime}/${logoutTime}`}
      row={({ loginTime, logoutTime }) => (
        <Card>
          <Facts
            rows={[
              ['登录时间', time(loginTime)],
              ['登出时间', time(logoutTime)],
            ]}
          />
        </Card>
      )}
      empty={<EmptyView title="暂无登录记录" />}
    />
  );
}
