/*
 * Signs people in and tells a signed-in person what they may do. `signIn` settles the tenant
 * first, then either offers a choice of tenants or files the sign-in and issues a token for the
 * one settled on.
 */
import { trusteePermissions } from '../erp/trustees';
import { repairmanPermissions } from '../maintenance/repairmen';
import { type Company, type Person, tenants } from './company';
import { rememberSignIn } from './devices';
import { permissionsOf } from './permissions';
import { issueToken, main, refuse } from './sandbox';

/** The answer to a sign-in: the person's profile with a token, or the tenants to choose from. */
export function signIn(company: Company, person: Person, tid: unknown, deviceId?: string | null) {
  const open = tenants.filter((tenant) => person.tenants.includes(tenant.tenantID));
  // Without `tid` the first tenant only fills the profile for now; a `tid` outside the person's
  // own tenants is refused below.
  const tenant = tid ? open.find((each) => each.tenantID === Number(tid)) : open[0];
  if (!tenant) return refuse('您不属于该企业');
  const profile = {
    userGuid: person.userGuid,
    userName: person.realName,
    userNo: person.number,
    phoneNumber: person.phoneNumber,
    tenantID: tenant.tenantID,
    tenantGuID: tenant.tenantGuID,
    companyName: tenant.name,
    departmentName: company.departmentName(person),
    position: person.position,
    headImgUrl: person.image,
    serviceAddressInfoOutputs: ['dataAssistant', 'applicationMall'].map((code) => ({
      code,
      serviceUrl: '/sandbox/pages/portal.html',
    })),
    isExemptReturnWorkApply: false,
  };
  // With several tenants and none named, the token stays empty and no sign-in is filed, so no main
  // device is set before a tenant is chosen.
  if (!tid && open.length > 1)
    return { ...profile, token: '', tenant: open.map(({ name, tenantID }) => ({ name, tenantId: tenantID })) };
  rememberSignIn(company, person, tenant.tenantID, deviceId);
  return { ...profile, token: issueToken(company, person, tenant.tenantID) };
}

/**
 * Takes the account name or the phone number, ignoring spaces around it.
 */
export const findAccount = (company: Company, credential: string) =>
  company.people.find((person) => [person.number, person.phoneNumber].includes(credential.trim()));

main.open.post('/api/Operator/Login', 'credential password', ({ company, args }) => {
  const person = findAccount(company, args.credential);
  // An unknown account and a wrong password get the same answer.
  if (person?.password !== args.password) return refuse('账号或密码错误');
  return signIn(company, person!, args.tid, args.deviceId);
});

main.get('/api/Operator/GetOperatorMobileRoles', '', ({ company, me }) => [
  ...permissionsOf(me),
  ...repairmanPermissions(company, me),
  ...trusteePermissions(company, me),
]);
