import dayjs from 'dayjs';
import { refuse } from '../../sandbox';
import { at, crm, holds } from '../backEnd';
import { asRow, customers } from '../customers';

/** The customers whom somebody is working on: those who think of buying, and those whom they have claimed. */
crm.get(at('androidSales/followCustomerList'), '', ({ company, me, args }) =>
  customers(company)
    .all.filter(
      ({ chargeId, intentionStatus, claimTime, name }) =>
        chargeId === me.userGuid && (intentionStatus === 5 || claimTime) && holds(name, args.Filter),
    )
    .sort((a, b) => (b.claimTime ?? b.finalFollowTime ?? '').localeCompare(a.claimTime ?? a.finalFollowTime ?? ''))
    .map(({ id, ...customer }) => ({ ...asRow(company, { id, ...customer }), customerId: id })),
);

crm.post(at('customer/claimCustomerAndFollow'), 'id', ({ company, me, args }) => {
  const { name, pool, chargeName } = customers(company).get(args.id);
  if (!pool) refuse(`${name}已被${chargeName ?? '同事'}认领`);
  customers(company).change(args.id, {
    pool: undefined,
    chargeId: me.userGuid,
    chargeName: me.realName,
    dept: me.departmentId,
    deptName: company.departmentName(me),
    claimTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  });
});
