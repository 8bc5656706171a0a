/*
 * Keeps one record of company details per tenant and lets permitted people read and change it; a
 * separate route moves a person to another department. The tenant comes from the sealed token of
 * the request, through ownOrganization, and not from an argument. A record starts with the
 * tenant's name and abbreviation, and updates add the remaining fields to it.
 */
import type { OrganizationInfo, StaffMoveResult } from '../../../src/modules/management/api';
import { unseal } from '../../identity';
import { collection } from '../base/collection';
import { departments, tenants } from '../base/company';
import { passHolder } from '../base/passes';
import { may } from '../base/permissions';
import { allow, type Call, main, refuse } from '../base/sandbox';

/** What administrators keep of the company itself, and which department people belong to. */

const organizations = collection<OrganizationInfo & { id: string }>('organization', () =>
  tenants.map(({ tenantID, name, abbreviation }) => ({ id: String(tenantID), name, abbreviation })),
);
/** That of the tenant whom the caller has signed in to. */
const ownOrganization = ({ company, request }: Call) => {
  // Without a tenant to be had from the token the request ends here with 401, before a record is
  // looked up.
  const { tenantID } = unseal<{ tenantID: number }>(request.headers.get('token') ?? '') ?? refuse('请先登录', 401);
  return organizations(company).get(String(tenantID));
};

main.get('/api/Organization/GetAbbreviationById', '', (call) => ownOrganization(call).abbreviation);
main.get('/api/Organization/GetOrganizationInfo', '', (call) => {
  allow(may(call.me, 'SettingEnterpriseShortName'));
  const { id: _, ...info } = ownOrganization(call);
  return info;
});

const texts =
  'abbreviation socialCreditNo orgType name address representative idCardNo idCardAddress idCardIssue idCardStartDate idCardExpireDate location';
const pictures = 'frontDoor environment representativeHeader licence idCardTop idCardBottom';
/** Only what a form holds changes. Its fields begin with a capital. */
main.post('/api/Organization/UpdateOrganizationInfo', 'SocialCreditNo', (call) => {
  allow(may(call.me, 'SettingEnterpriseShortName'));
  const { args, files } = call;
  if (!args.SocialCreditNo) refuse('请输入统一社会信用代码');
  // Turns a stored name into the one the form uses, such as idCardNo into IdCardNo.
  const sentAs = (name: string) => name[0]!.toUpperCase() + name.slice(1);
  const sent = [
    ...texts.split(' ').map((name) => [name, args[sentAs(name)]] as const),
    ...pictures.split(' ').map((name) => [name, files.find(({ field }) => field === sentAs(name))?.path] as const),
  ];
  // A field that wasn't sent is undefined and dropped here, or it would wipe the stored value; an
  // empty text isn't undefined and does overwrite.
  Object.assign(ownOrganization(call), Object.fromEntries(sent.filter(([, value]) => value !== undefined)));
});

/** Without a department the person helps out in that of whoever scans them. */
main.post('/api/Operator/MoveOperatorDepartment', 'code', ({ company, me, args }): StaffMoveResult => {
  // Moving to a named department and borrowing somebody for one's own need different permissions.
  allow(may(me, args.departmentId ? 'QGStaffMobilize' : 'QGStaffSecondment'));
  const { id } = departments.find((each) => each.id === (args.departmentId ?? me.departmentId)) ?? refuse('部门不存在');
  // Department and pass are both settled before the person is touched, so a refusal leaves them
  // where they were.
  const person = passHolder(company, args.code) ?? refuse('没有找到这个员工码，请对方刷新后再扫');
  person.departmentId = id;
  const { userGuid, realName, image } = person;
  return { id: userGuid, realName, imgUrl: image, departmentName: company.departmentName(person) };
});
