import { AccountApi } from '@/api/AccountApi';
import { toRows } from '@/api/client';
import { me } from '@/api/me';
import { Facts } from '@/components/FormRow';
import { momentWords } from '@/utils/momentWords';

/** A sign-in of the person, as the server recorded it. */
export interface LoginLog {
  loginTime?: string;
  /** Empty while no sign-out was recorded. */
  logoutTime?: string;
}

export const loadLoginLogs = async () =>
  toRows<LoginLog>(await AccountApi.GetOperatorLoginLogs({ OperatorGuid: (await me()).userGuid }));

/** The server gives its records no id. */
export const loginLogId = ({ loginTime, logoutTime }: LoginLog) => `${loginTime}/${logoutTime}`;

const time = (value?: string) => momentWords(value) || '-';

export const LoginTimes = ({ loginTime, logoutTime }: LoginLog) => (
  <Facts
    rows={[
      ['登录时间', time(loginTime)],
      ['登出时间', time(logoutTime)],
    ]}
  />
);
