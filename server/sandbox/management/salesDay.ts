/*
 * Answers two dashboard requests about sales staff: what the sellers of a tenant did or planned on
 * a day, and the figures of one seller. Both begin with the same step, which checks that the
 * caller belongs to the tenant and narrows the company's sellers to it. The daily answer joins
 * attendance with CRM dispatches per person. The statistics look the person up in the narrowed
 * list, so an operId from another tenant is refused like an unknown one.
 */
import dayjs from 'dayjs';
import type { SalesPerson } from '../../../src/modules/management/figures/customers/api';
import { dayRecord, today } from '../attendance/attendance';
import { attendedDays, standing } from '../attendance/figures';
import type { Company, Person } from '../base/company';
import { allow, type Call, refuse } from '../base/sandbox';
import { dispatchesOn, progress, stateOf } from '../crm/plans/plans';
import { salesFiguresOf, sellers } from '../crm/sales/figures';
import { certified } from '../crm/sales/products';
import { dashboard } from './backEnd';

const ofTenant = ({ company, me, args }: Call) => {
  allow(me.tenants.includes(Number(args.tenantId)), '您不属于该企业');
  return sellers(company).filter(({ tenants }) => tenants.includes(Number(args.tenantId)));
};

/** A day's work of a salesperson: what was reported once there is any, else what was planned. */
function workOf(company: Company, person: Person, day: string): Pick<SalesPerson, 'workSourceType' | 'items'> {
  const planned = dispatchesOn(company, person, day);
  // A dispatch counts as reported once it has hours or a visit mark. One such dispatch switches
  // the whole day to reported work: of three planned with one reported, only that one is listed.
  const reported = planned.flatMap((dispatch) => {
    const done = progress(company).find(dispatch.id);
    return done?.hours || done?.isVisited ? [{ dispatch, done }] : [];
  });
  // Cuts off the date and its separator, ten characters and one, so that only the clock time is
  // left. Full-day plans carry no times.
  const timeOf = ({ plan }: (typeof planned)[number]) => ({
    startTime: plan.isFullDay ? undefined : plan.planStartTime.slice(11),
    endTime: plan.isFullDay ? undefined : plan.planEndTime?.slice(11),
  });
  if (reported.length)
    return {
      workSourceType: 2,
      items: reported.map(({ dispatch, done }) => ({
        ...timeOf(dispatch),
        customerName: dispatch.plan.customerName,
        content: done.visitContents?.join('\n') ?? dispatch.plan.content,
        hours: done.hours,
      })),
    };
  return {
    workSourceType: 1,
    items: planned.map((dispatch) => ({
      ...timeOf(dispatch),
      customerName: dispatch.plan.customerName,
      content: dispatch.plan.content,
      state: stateOf(company, dispatch).words,
    })),
  };
}

dashboard.get('GetSalesStaffDay', 'tenantId day', (call): SalesPerson[] =>
  ofTenant(call).map((person) => {
    const { day } = call.args;
    const record = dayRecord(call.company, person, day);
    const state = standing(record);
    return {
      operId: person.userGuid,
      operName: person.realName,
      deptTitle: call.company.departmentName(person),
      // Nobody has missed anything on a day that hasn't come.
      attendanceStatus: state === '未打卡' && day > today() ? undefined : state,
      checkInTime: record.checkInTime,
      checkOutTime: record.checkOutTime,
      ...workOf(call.company, person, day),
    };
  }),
);

dashboard.get('GetSalesStatistics', 'tenantId operId day', (call) => {
  const { company, args } = call;
  const person = ofTenant(call).find(({ userGuid }) => userGuid === args.operId) ?? refuse('没有这位销售人员');
  // The periods differ: sales figures cover the calendar year of the day, attendance only its
  // month, and certified products no period.
  return {
    ...salesFiguresOf(company, person, dayjs(args.day).year()),
    attendanceDays: attendedDays(company, person, args.day.slice(0, 7)),
    certifiedProductCount: certified(person).length,
  };
});
