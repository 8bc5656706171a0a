/*
 * Supplies the choices offered around a field sign-in: travel modes, cars, planned customer tasks,
 * open service jobs and customers. The travel modes are a fixed list, while cars and customers are
 * collections held per company. The sign-in code imports travelModes and cars to check what a
 * person picked, so their ids and plates must match what these endpoints hand out.
 */
import { openJobs } from '../afterSalesMaintenance/jobs';
import { collection } from '../base/collection';
import { main, refuse } from '../base/sandbox';
import { plansOfDays } from '../crm/plans/plans';

/** What a field sign-in can be for, and how people come to it. */
const at = (action: string) => `/api/Attendance/${action}`;

/** How people travel; public transport can be combined. */
export const travelModes = [
  ['个人车辆', false],
  ['公司车辆', false],
  ['同行搭乘', false],
  ['无需用车', false],
  ['地铁公交', true],
  ['高铁', true],
].map(([title, allowMultipleSelection], index) => ({
  id: String(index + 1),
  title,
  allowMultipleSelection,
  disabled: false,
}));
// Ids are positions counted from 1, so '地铁公交' is "5" and '高铁' is "6". Putting a mode in the middle
// would renumber those after it.
main.get(at('GetTravelModeListByMobile'), 'tenantId', () => travelModes);

interface Car {
  id: string;
  /**
   * A sign-in names its car by this plate rather than by the id, so it has to be unique.
   */
  carLicense: string;
  /** Its owner; the others are the company's. */
  operatorGuid?: string;
  /**
   * Such a car is still listed; it is the sign-in that refuses it.
   */
  isInUse?: boolean;
}
/**
 * The first person of the company owns car 1. In a company without people the owner is undefined,
 * and the car falls among the company's.
 */
export const cars = collection<Car>('car', (company) => [
  { id: '1', carLicense: '苏E·7K218', operatorGuid: company.people[0]?.userGuid },
  { id: '2', carLicense: '苏E·Q5073' },
  { id: '3', carLicense: '苏E·D1962', isInUse: true },
]);
main.get(at('GetCurrentOperatorCarList'), '', ({ company, me }) =>
  cars(company).all.filter(({ operatorGuid }) => operatorGuid === me.userGuid),
);
// The absence of an owner is the only thing that makes a car the company's, so each car is in this
// list or in its owner's, not in both.
main.get(at('GetCompanyCarList'), '', ({ company }) => cars(company).all.filter(({ operatorGuid }) => !operatorGuid));

// The date range is applied by plansOfDays, the search by title afterwards. The match is
// case-sensitive, and an empty search keeps each plan.
main.get(at('ListCRMCustomerTaskInfos'), 'search startDate endDate', ({ company, me, args }) =>
  plansOfDays(company, me, args.startDate, args.endDate).filter(({ title }) => title.includes(args.search)),
);
main.get(at('ListERPCustomerTaskInfos'), 'search', ({ company, me, args }) => openJobs(company, me, args.search));

interface Customer {
  id: string;
  companyName: string;
  industryInvolved: string;
  companyAddress: string;
  contactName?: string | null;
  contactPhoneNumber?: string | null;
  memo?: string | null;
}
const customers = collection<Customer>('attendanceCustomer', () => [
  {
    id: '1',
    companyName: '恒越机电有限公司',
    industryInvolved: '制造业',
    companyAddress: '江苏省苏州市望星区启衡路97号',
    contactName: '顾明',
    contactPhoneNumber: '13862140917',
  },
  {
    id: '2',
    companyName: '远岸模具有限公司',
    industryInvolved: '制造业',
    companyAddress: '江苏省苏州市望星区织云路112号',
    contactName: '沙丽',
  },
  {
    id: '3',
    companyName: '瑞禾五金商行',
    industryInvolved: '批发和零售业',
    companyAddress: '江苏省苏州市望星区启衡路42号',
  },
]);
main.get(at('ListAttendanceCustomerInfos'), 'Search', ({ company, args }) =>
  customers(company).all.filter(({ companyName }) => companyName.includes(args.Search)),
);
main.post(
  at('AddOrEditCustomerInfo'),
  'companyName industryInvolvedId industryInvolved companyAddress',
  ({ company, args }) => {
    const { companyName, industryInvolved, companyAddress, contactName, contactPhoneNumber, memo } = args;
    // Names are compared exactly and in full, unlike the search above, which takes any part of a
    // name.
    if (customers(company).all.some((customer) => customer.companyName === companyName)) refuse('这个客户已经有了');
    // Picks the fields one by one so that other arguments, such as industryInvolvedId, don't end
    // up in the record.
    const added = { companyName, industryInvolved, companyAddress, contactName, contactPhoneNumber, memo };
    return customers(company).add(added).id;
  },
);
