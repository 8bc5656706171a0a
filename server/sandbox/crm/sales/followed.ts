import dayjs from 'dayjs';
import { at, crm, holds } from '../backEnd';
import { asRow, customers, giveTo } from '../customers';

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
  giveTo(company, me, [args.id]);
  customers(company).change(args.id, { claimTime: dayjs().format('YYYY-MM-DD HH:mm:ss') });
});
