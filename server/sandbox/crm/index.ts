/*
 * Loads the CRM's modules and adds the routes for intending customers and the sales figures. The
 * imports without names are there for their effect: modules such as follow and leads register
 * their routes as they load, so dropping one drops its routes.
 */
import { pageOf } from '../collection';
import type { Company } from '../company';
import { audits } from './audits';
import { at, crm } from './backEnd';
import { customers } from './customers';
import './choices';
import './files';
import './follow';
import './intentForms';
import './leads';
import './messages';
import './opportunities';
import './people';
import './plans/calendar';
import './plans/followPlans';
import './plans/visits';
import './returns';

/** Customers who think of buying. */
const intending = (company: Company) => customers(company).all.filter(({ intentionStatus }) => intentionStatus === 5);

crm.get(at('androidSales/androidIntentionCustomerPage'), 'month', ({ company, args }) =>
  pageOf(
    intending(company).filter(({ finalFollowTime }) => finalFollowTime?.startsWith(args.month)),
    args,
  ),
);

// Intending customers and the audits waiting for the caller are counted afresh; the other two
// figures are fixed samples.
crm.get(at('androidSales/salesDataQuantity'), 'userId', ({ company, me }) => ({
  letCusQuantity: intending(company).length,
  yearSalesAmount: 1286.45,
  followQuantity: 3,
  auditQuantity: audits(company).all.filter((audit) => audit.approverId === me.userGuid && audit.isPass === undefined)
    .length,
}));
