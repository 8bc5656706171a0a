/*
 * Lists the companies that the signed-in person belongs to, once the phone number in the request
 * has proved to be their own.
 */
import dayjs from 'dayjs';
import type { SignedCompany } from '../../../src/api/companies';
import { findAccount } from '../base/account';
import { tenants } from '../base/company';
import { allow, main } from '../base/sandbox';

/** The companies in which an employee's phone number is registered. */
main.get('/api/Operator/ChangeElectronicContract', 'opphonenumber', ({ company, me, args }): SignedCompany[] => {
  allow(findAccount(company, args.opphonenumber) === me, '只能查看自己的档案');
  return tenants
    .filter(({ tenantID }) => me.tenants.includes(tenantID))
    .map(({ tenantGuID, name }, index) => ({
      id: tenantGuID,
      companyName: name,
      createTime: dayjs()
        .subtract(3 - index, 'year')
        .format('YYYY-MM-DD 09:30:00'),
      position: me.position,
      departmentName: company.departmentName(me),
    }));
});
