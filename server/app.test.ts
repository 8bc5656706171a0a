import { expect, it, vi } from 'vitest';
import { company, requestHeaders } from '../src/test/sandbox';
import { app } from './app';
import { type Identity, unseal } from './identity';
import { PASSWORD } from './sandbox/people';
import { smsCodes } from './sandbox/smsCodes';

const post = (path: string, body: object) =>
  app.request(`/main/api/Operator/${path}`, {
    method: 'POST',
    headers: { ...requestHeaders(), 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
const signedInAs = (answer: Response) => {
  const [cookie] = answer.headers.getSetCookie();
  return unseal<{ caller: Identity }>(cookie && /=([^;]*)/.exec(cookie)?.[1])?.caller;
};

it('knows who signed in, by whichever way and to whichever tenant', async () => {
  const person = company().people[2]!;
  const byPassword = (tid?: number) => post('Login', { credential: person.number, password: PASSWORD, tid });
  expect(signedInAs(await byPassword())).toBeUndefined();
  expect(signedInAs(await byPassword(1))).toMatchObject({ userGuid: person.userGuid, tenantID: 1 });
  expect(signedInAs(await byPassword(2))).toMatchObject({ userGuid: person.userGuid, tenantID: 2 });

  vi.spyOn(console, 'log').mockImplementation(() => {});
  await post('SendLoginVerificationCode', { PhoneNumber: person.phoneNumber });
  const { code, id } = smsCodes(company()).all[0]!;
  const bySms = { credential: person.phoneNumber, verificationCode: code, verificationKey: id, tenantId: 2 };
  expect(signedInAs(await post('SMSLogin', { ...bySms, verificationCode: 'no' }))).toBeUndefined();
  expect(signedInAs(await post('SMSLogin', bySms))).toMatchObject({ userGuid: person.userGuid, tenantID: 2 });
  expect(signedInAs(await post('SMSLogin', bySms))).toBeUndefined();
  vi.restoreAllMocks();
});
