import { collection } from './collection';
import type { Company, Person } from './company';

/** A sign-in of a person. Times are instants, since phones and server may stand in different time zones. */
interface LoginLog {
  id: string;
  operatorGuid: string;
  deviceId?: string | null;
  loginTime: string;
  logoutTime: string;
}

const HOUR = 3_600_000;
const ago = (hours: number) => new Date(Date.now() - hours * HOUR).toISOString();

/** The first people have signed in on the days before. */
export const loginLogs = collection<LoginLog>('loginLog', ({ people }) =>
  people.slice(0, 3).flatMap(({ userGuid, number }) =>
    [1, 2, 5].map((days) => ({
      id: `${number}-${days}`,
      operatorGuid: userGuid,
      loginTime: ago(days * 24 + 2),
      logoutTime: days === 2 ? '' : ago(days * 24 - 7),
    })),
  ),
);

const mainDevices = (company: Company) => company.state('mainDevices', () => new Map<string, string>());
const place = (person: Person, tenantID: unknown) => `${person.userGuid}/${tenantID}`;

export const mainDeviceOf = (company: Company, person: Person, tenantID: unknown) =>
  mainDevices(company).get(place(person, tenantID));
export const isMainDevice = (company: Company, person: Person, tenantID: unknown, deviceId: string) =>
  mainDevices(company).get(place(person, tenantID)) === deviceId;
export const setMainDevice = (company: Company, person: Person, tenantID: unknown, deviceId: string) =>
  mainDevices(company).set(place(person, tenantID), deviceId);

/** Files a sign-in. The first phone that somebody signs in with is their main device. */
export function rememberSignIn(company: Company, person: Person, tenantID: number, deviceId?: string | null) {
  const loginTime = new Date().toISOString();
  loginLogs(company).add({ operatorGuid: person.userGuid, deviceId, loginTime, logoutTime: '' });
  if (deviceId && !mainDevices(company).has(place(person, tenantID)))
    setMainDevice(company, person, tenantID, deviceId);
}
