/*
 * Answers what leaders ask about their people: plans, reported hours and visits, prospects,
 * whereabouts and the day's overview. Nearly all of it is worked out on request from plans,
 * progress and customers; lock alone changes a record. The common unit is a dispatch, a person's
 * plan on a day, and handlers collect these per person and day, then drop repeats through a Map.
 * Whom one may ask about is settled first, by teamOf, memberAsked or mayRead. Ids come in two
 * kinds, those of plans and those of dispatches, and mustn't be mixed up.
 */
import dayjs from 'dayjs';
import type {
  DayHours,
  EmployeeDynamicRecord,
  IntentionCustomer,
  PlanSummary,
  ReportedVisit,
  WorkReport,
} from '../../../../src/modules/crm/team/records';
import { pageOf } from '../../base/collection';
import type { Company, Person } from '../../base/company';
import { allow, refuse } from '../../base/sandbox';
import { lastPlace } from '../../location';
import { waitingFor } from '../audits';
import { at, crm, holds, listed, mayActFor } from '../backEnd';
import { type CustomerRecord, customers, mainContactOf } from '../customers';
import { filesOf } from '../files';
import { intentForms } from '../intentForms';
import { opportunities } from '../opportunities';
import { dayDetailOf } from '../plans/followPlans';
import { namesOf } from '../plans/parts';
import {
  type Dispatch,
  daysOf,
  dispatchBy,
  dispatchesOn,
  mayRead,
  planners,
  plans,
  progress,
  stateOf,
  visitsOf,
} from '../plans/plans';
import { sellers, soldThisYear, teamOf } from './figures';

/** What leaders read of their people: it is all made of the plans, visits and hours that those have written. */

/** The person asked about: oneself, or somebody whom one leads. */
function memberAsked(company: Company, me: Person, id: unknown) {
  // Without an id it is the person asking. An unknown id leaves undefined, which the next line
  // refuses with the same words as somebody one doesn't lead.
  const person = id ? company.person(String(id)) : me;
  allow(person && mayActFor(company, me, person.userGuid), '没有权限查看该员工');
  return person!;
}

/** Somebody's plans of some days, each once, on the day on which it begins. */
const plansOf = (company: Company, person: Person, days: string[]) => [
  ...new Map(
    days.flatMap((day) => dispatchesOn(company, person, day)).map((each) => [each.id + each.day, each]),
  ).values(),
];
/**
 * Only an explicit false makes desk work; a plan that leaves isVisit out counts as a visit.
 */
const isDesk = ({ plan }: Dispatch) => plan.isVisit === false;

crm.get(at('androidFollowPlan/androidGetWorkHourPage'), 'Month', ({ company, me, args }) => {
  // With OperId the search by name and department is passed over.
  const people = args.OperId
    ? [memberAsked(company, me, args.OperId)]
    : teamOf(company, me).filter(
        (person) => holds(person.realName, args.operName) && holds(company.departmentName(person), args.deptTitle),
      );
  // Pages the people before counting, so a month of plans is gathered only for those shown.
  const { rows, total } = pageOf(people, args);
  return {
    rows: rows.map((person) => {
      const found = plansOf(company, person, daysOf(args.Month));
      // Desk work and visits share out all plans found, so the two totals add up to found.length.
      const totalInner = found.filter(isDesk).length;
      return {
        operId: person.userGuid,
        deptTitle: company.departmentName(person),
        operName: person.realName,
        totalInner,
        totalVisit: found.length - totalInner,
      };
    }),
    total,
  };
});

crm.get(at('androidFollowPlan/androidGetWorkDayDetail'), 'month', ({ company, me, args }) => {
  // A customer's calendar takes in the plans of the whole team; otherwise it is that of one
  // person.
  const people = args.customerId ? planners(company, teamOf(company, me)) : [memberAsked(company, me, args.operId)];
  // Days without plans stay in the list, with an empty planList.
  return daysOf(args.month).map((day) => {
    const found = people
      .flatMap((person) => dispatchesOn(company, person, day))
      .filter(
        (dispatch) =>
          (!args.customerId || dispatch.plan.customerId === args.customerId) &&
          (!args.followPlanState || stateOf(company, dispatch).state === Number(args.followPlanState)),
      );
    // Each plan once, by its day: one that comes again has another time and state then.
    const byPlan = new Map(found.map(({ id, plan }) => [plan.id, { planId: id, title: plan.content }]));
    // Here planId is the dispatch's id, which followPlanDetailInfo below looks up with dispatchBy.
    return { dateName: dayjs(day).format('M月D日'), planList: [...byPlan.values()] };
  });
});
crm.get(at('androidFollowPlan/followPlanDetailInfo'), 'id', ({ company, me, args }) => {
  const dispatch = dispatchBy(company, args.id);
  allow(mayRead(company, me, dispatch.plan), '没有权限查看这项计划');
  return dayDetailOf(company, dispatch);
});

// Hours and visits

/** What somebody has reported between two days, newest first. */
function reportsOf(company: Company, person: Person, from = '0', to = '9') {
  // The defaults '0' and '9' enclose any date as text, since years begin with a digit between
  // them. Given bounds are cut to the day, and both days count. A record with neither hours nor a
  // visit isn't a report.
  return progress(company)
    .all.filter(({ id, hours, isVisited }) => id.split('-')[1] === person.number && (hours || isVisited))
    .map((done) => ({ done, ...dispatchBy(company, done.id) }))
    .filter(({ day }) => day >= from.slice(0, 10) && day <= to.slice(0, 10))
    .sort((a, b) => (a.day < b.day ? 1 : -1));
}
type Report = ReturnType<typeof reportsOf>[number];
/**
 * Hours left out count as 0, and the rounding removes the binary remainders of the sum.
 */
const hours = (reports: Report[]) =>
  Math.round(reports.reduce((sum, { done }) => sum + (done.hours ?? 0), 0) * 100) / 100;
const concerning = (customerName: unknown) => (report: Report) => holds(report.plan.customerName, customerName);
const visited = ({ done }: Report) => done.isVisited;
/**
 * Takes the first source there is: the contents of the visits, the older visitContents, or the
 * plan's own words. An existing but empty list of visits counts as a source and gives an empty
 * text.
 */
const wordsOf = ({ done, plan }: Report) =>
  (done.visits?.map(({ content }) => content) ?? done.visitContents ?? [plan.content]).filter(Boolean).join('\n');

crm.get(at('androidFollowPlan/androidGetOperHourPage'), '', ({ company, me, args }) => {
  const rows = teamOf(company, me)
    .filter(({ realName }) => holds(realName, args.operName))
    .map((person) => {
      // People without reports keep their row, with zeros.
      const reports = reportsOf(company, person, args.beginDate, args.endDate).filter(concerning(args.customerName));
      return {
        operId: person.userGuid,
        operName: person.realName,
        totalHours: hours(reports),
        totalVisit: reports.filter(visited).length,
      };
    });
  return { rows, total: rows.length };
});

/**
 * Groups appear in the order in which their customer first occurs, so the newest report leads.
 * Reports without a customer form a group of their own.
 */
const grouped = <Row>(reports: Report[], asRow: (report: Report) => Row) =>
  [...new Set(reports.map(({ plan }) => plan.customerName))].map((customerName) => ({
    customerName,
    rows: reports.filter(({ plan }) => plan.customerName === customerName).map(asRow),
  }));
crm.get(at('androidFollowPlan/androidGetOperHourDetail'), 'id', ({ company, me, args }) => {
  const person = memberAsked(company, me, args.id);
  const reports = reportsOf(company, person, args.beginDate, args.endDate).filter(concerning(args.customerName));
  const visits = reports.filter(visited);
  const asReport = (report: Report): WorkReport => ({
    reporterDate: report.day,
    hours: report.done.hours,
    content: wordsOf(report),
  });
  // Without a clock time the planned start stands in for the beginning.
  const asVisit = (report: Report): ReportedVisit => ({
    beginTime: report.done.clockTime ?? report.plan.planStartTime,
    address: report.done.clockAddress,
    visitOperNames: report.done.visits
      ?.flatMap(({ operList = [] }) => operList.map((each) => each.contactName))
      .join('、'),
    content: wordsOf(report),
    files: visitsOf(company, report.done.id).flatMap(({ files = [] }) => files),
  });
  // The three partial sums exclude each other and cover all reports: plans outside the calendar,
  // calendar entries away from the desk, and those at it. Together they make totalHours, apart
  // from rounding. totalVictory counts visits at which at least one contact was recorded.
  return {
    operName: person.realName,
    totalHours: hours(reports),
    totalFollowPlan: hours(reports.filter(({ plan }) => plan.kind !== 'calendar')),
    totalInteract: hours(reports.filter((each) => each.plan.kind === 'calendar' && !isDesk(each))),
    totalFlexible: hours(reports.filter((each) => each.plan.kind === 'calendar' && isDesk(each))),
    totalVisit: visits.length,
    totalVictory: visits.filter(({ done }) => done.visits?.some(({ operList }) => operList?.length)).length,
    groupInternals: grouped(reports, asReport).map(({ customerName, rows }) => ({ customerName, internalList: rows })),
    groupVisits: grouped(visits, asVisit).map(({ customerName, rows }) => ({ customerName, visitList: rows })),
  };
});

// Customers who think of buying

/** Nobody has spoken with them for so many days. */
const FORGOTTEN = 7;
/**
 * Counts whole days. A missing time and one in the future both give 0, so a customer without a
 * finalFollowTime isn't taken for forgotten.
 */
const daysSince = (time?: string) => (time ? Math.max(dayjs().diff(time, 'day'), 0) : 0);
/**
 * Seven days are still in time; the eighth makes the customer forgotten.
 */
const isForgotten = ({ finalFollowTime }: CustomerRecord) => daysSince(finalFollowTime) > FORGOTTEN;

const prospectsOf = (company: Company, { userGuid }: Person) =>
  customers(company).all.filter(({ intentionStatus, chargeId }) => intentionStatus === 5 && chargeId === userGuid);
/**
 * Form and opportunity are linked by name only, so the first form with the same name supplies
 * sqUserName; without one it stays undefined.
 */
const intentionsOf = (company: Company, { id }: CustomerRecord) =>
  opportunities(company)
    .all.filter(({ customerid }) => customerid === id)
    .map((opportunity) => ({
      id: opportunity.id,
      name: opportunity.name,
      sqUserName: intentForms(company).all.find(({ opportunityName }) => opportunityName === opportunity.name)
        ?.sqUserName,
    }));
/** Within the last 30 days an intent form was filed about them, or they were claimed. */
const isNew = (company: Company, { name, claimTime }: CustomerRecord) =>
  [
    claimTime,
    ...intentForms(company)
      .all.filter((form) => form.customerName === name)
      .map((form) => form.strLaunchDate),
  ].some((time) => time && daysSince(time) < 30);
const asProspect = (company: Company, customer: CustomerRecord): IntentionCustomer => ({
  id: customer.id,
  name: customer.name,
  chargeName: customer.chargeName,
  intentionOpportunitys: intentionsOf(company, customer),
  finalFollowDay: daysSince(customer.finalFollowTime),
});

crm.get(at('androidSales/androidIntentionCustomerPage'), 'month', ({ company, me, args }) => {
  const people = teamOf(company, me);
  // Gathered once for all people, and then counted for each customer below.
  const month = plansOfMonth(company, people, args.month);
  const rows = people
    .flatMap((person) => prospectsOf(company, person))
    .map((customer) => ({
      ...asProspect(company, customer),
      plansTotal: month.filter(({ plan }) => plan.customerId === customer.id).length,
      fieldPlanTotal: month.filter((each) => each.plan.customerId === customer.id && !isDesk(each)).length,
    }))
    .filter(
      ({ id, name, chargeName, intentionOpportunitys }) =>
        holds(name, args.customerName) &&
        holds(chargeName, args.chargeName) &&
        (!args.sqUserName || intentionOpportunitys?.some(({ sqUserName }) => holds(sqUserName, args.sqUserName))) &&
        (!args.customerId || id === args.customerId),
    );
  return { rows, total: rows.length };
});
/** Each plan once, however many people take part. */
const plansOfMonth = (company: Company, people: Person[], month: string) => [
  ...new Map(
    planners(company, people)
      .flatMap((person) => plansOf(company, person, daysOf(month)))
      .map((each) => [each.plan.id + each.day, each]),
  ).values(),
];

/**
 * The counts in words are the lengths of the lists beside them, so the page and the detail, which
 * both start here, agree with each other.
 */
const prospectFigures = (company: Company, person: Person) => {
  const all = prospectsOf(company, person);
  const added = all.filter((customer) => isNew(company, customer));
  const forgotten = all.filter(isForgotten);
  const words = {
    deptTitle: company.departmentName(person),
    realName: person.realName,
    letCustomer: all.length,
    monthlyNewLet: added.length,
    followAnomalies: forgotten.length,
  };
  return { all, added, forgotten, words };
};
crm.get(at('androidSales/getAndroidLetCustomerPage'), 'page rows', ({ company, me, args }) => {
  const ids = listed(args.operatorIds);
  const people = teamOf(company, me).filter(({ userGuid }) => !ids.length || ids.includes(userGuid));
  const { rows, total } = pageOf(people, args);
  return {
    rows: rows.map((person) => {
      // Runs only for the people on the page, as customers and forms are searched anew for each of
      // them.
      const { all, words } = prospectFigures(company, person);
      const intentionOpportunitys = all.flatMap((customer) => intentionsOf(company, customer));
      return { ...words, id: person.userGuid, userId: person.userGuid, intentionOpportunitys };
    }),
    total,
  };
});
crm.get(at('androidSales/androidLetCustomerInfo'), 'userId', ({ company, me, args }) => {
  // Taking words out leaves the three lists of customers, which are drawn below under the names
  // that the answer needs.
  const { words, ...lists } = prospectFigures(company, memberAsked(company, me, args.userId));
  const drawn = (list: CustomerRecord[]) => list.map((customer) => asProspect(company, customer));
  return {
    ...words,
    letCuss: drawn(lists.all),
    monthlyNewLetCuss: drawn(lists.added),
    followAnomaliesCuss: drawn(lists.forgotten),
  };
});

// A day of the team

const summaryOf = (company: Company, dispatch: Dispatch): PlanSummary => {
  const { plan } = dispatch;
  // The state belongs to the dispatch, not to the plan: a plan that comes again can be done on one
  // day and open on another.
  const { state, words } = stateOf(company, dispatch);
  const customer = customers(company).find(plan.customerId ?? '');
  // The id is the plan's, as planLock and planUnLock expect it. A start like 2025-03-04 09:30 is
  // cut to 09:30, and a missing phone number is taken from the customer's main contact.
  return {
    id: plan.id,
    customerId: plan.customerId,
    customerName: plan.customerName,
    name: plan.content,
    planStartTimeName: plan.isFullDay ? '全天' : plan.planStartTime.slice(11),
    followPlanState: state,
    followPlanStateName: words,
    content: plan.content,
    isLock: !!plan.isLock,
    operNames: namesOf(plan.operList),
    operName: plan.contactName,
    phoneNumber: plan.contactPhone ?? mainContactOf(company, plan.customerId)?.phone,
    latitude: customer?.latitude,
    longitude: customer?.longitude,
  };
};
/**
 * The plan's id is enough as a key, since all of it is about one day; colleagues on the same plan
 * leave one entry.
 */
const plansOn = (company: Company, people: Person[], day: string) => [
  ...new Map(
    planners(company, people)
      .flatMap((person) => dispatchesOn(company, person, day))
      .map((each) => [each.plan.id, each]),
  ).values(),
];
const chosen = (company: Company, me: Person, operIds: unknown) => {
  // An empty choice means everybody in the team, and ids from outside it find nobody.
  const ids = listed(operIds);
  return teamOf(company, me).filter(({ userGuid }) => !ids.length || ids.includes(userGuid));
};

crm.get(at('androidFollowPlan/saleGetTotalPlanInfoByDate'), 'date', ({ company, me, args }) => {
  const people = chosen(company, me, args.operIds);
  // Compares the time of day alone by cutting off the date, so a plan whose start bears another
  // date still falls into place.
  const found = plansOn(company, people, args.date).sort((a, b) =>
    a.plan.planStartTime.slice(11).localeCompare(b.plan.planStartTime.slice(11)),
  );
  const visitList = found.filter((each) => !isDesk(each)).map((each) => summaryOf(company, each));
  const staffList = found.filter(isDesk).map((each) => summaryOf(company, each));
  // One entry for each person who reported on that day, so totalRecord counts people and not
  // reports.
  const recordList = people.flatMap((person): DayHours[] => {
    const reports = reportsOf(company, person, args.date, args.date);
    if (!reports.length) return [];
    return [
      {
        operId: person.userGuid,
        operName: person.realName,
        deptName: company.departmentName(person),
        totalHours: hours(reports),
        recordList: reports.map((report) => ({
          periodTime: `${report.plan.planStartTime.slice(11)} - ${report.plan.planEndTime?.slice(11) ?? ''}`,
          hours: report.done.hours,
          content: wordsOf(report),
          customerName: report.plan.customerName,
          files: filesOf(company, report.done.id),
        })),
      },
    ];
  });
  return {
    date: args.date,
    visitTotal: visitList.length,
    staffTotal: staffList.length,
    totalRecord: recordList.length,
    visitList,
    staffList,
    recordList,
  };
});
/** The days of a month on which the team has plans; the present month's without a date. */
crm.get(at('androidFollowPlan/saleGetFollowPlanTotalInfo'), '', ({ company, me, args }) => {
  const people = teamOf(company, me);
  // The filter takes the number of plans as its answer: 0 drops the day.
  return daysOf(args.date || dayjs().format('YYYY-MM-DD')).filter((day) => plansOn(company, people, day).length);
});

function lock(company: Company, me: Person, id: string, isLock: boolean) {
  const plan = plans(company).get(id);
  // Leading somebody isn't enough on its own: the role has to allow it, and the plan has to be
  // readable for this person.
  allow(me.role !== 'employee' && mayRead(company, me, plan), '没有权限锁定这项计划');
  // A plan that was never locked has no isLock, hence the double negation. Refusing a second lock
  // also keeps the name of whoever locked it first.
  if (!!plan.isLock === isLock) refuse(isLock ? '计划已经锁定' : '计划没有锁定');
  // Unlocking clears the name together with the lock.
  plans(company).change(id, { isLock, lockOperName: isLock ? me.realName : undefined });
}
crm.post(at('androidFollowPlan/planLock'), 'id', ({ company, me, args }) => lock(company, me, args.id, true));
crm.post(at('androidFollowPlan/planUnLock'), 'id', ({ company, me, args }) => lock(company, me, args.id, false));

// Where everybody is

crm.get(at('androidSales/employeeDynamicMonitoring'), 'state', ({ company, me, args }) => {
  allow(me.role !== 'employee', '没有权限查看员工动态');
  const today = dayjs().format('YYYY-MM-DD');
  // Starts from all salespeople and not from teamOf, because only those led count here and the
  // person asking is left out.
  return sellers(company)
    .filter(
      (person) =>
        person !== me &&
        company.leads(me, person) &&
        holds(person.realName, args.name) &&
        (!args.departmentId || company.departmentsBelow(args.departmentId).includes(person.departmentId)),
    )
    .flatMap((person): EmployeeDynamicRecord[] => {
      const place = lastPlace(company, person);
      // State 1 asks for those online, any other value for those who aren't.
      if (place.isOnline !== (Number(args.state) === 1)) return [];
      const found = dispatchesOn(company, person, today);
      const internalCount = found.filter(isDesk).length;
      return [
        {
          userId: person.userGuid,
          name: person.realName,
          phoneNumber: person.phoneNumber,
          date: place.time,
          outCount: found.length - internalCount,
          internalCount,
          location: place.name,
          latitude: place.latitude,
          longitude: place.longitude,
          userImgUrl: person.image,
        },
      ];
    });
});

crm.get(at('androidFollowPlan/androidGetPlanRecordListByPlanId'), 'planId', ({ company, me, args }) => {
  // Despite its name planId is a dispatch's id: it tells the person and the day as well, and the
  // progress below is stored under it.
  const { plan, person } = dispatchBy(company, args.planId);
  allow(mayRead(company, me, plan), '没有权限查看这项计划');
  const done = progress(company).find(args.planId);
  // Nothing reported yet gives an empty list.
  if (!done) return [];
  const common = {
    attendanceTime: done.clockTime,
    workReportPerson: person.realName,
    attendanceLocation: done.clockAddress,
  };
  const visits = visitsOf(company, done.id);
  // A report without separate visits becomes one row, made of its own contents and files.
  if (!visits.length)
    return [
      {
        ...common,
        id: done.id,
        workReportContent: done.visitContents?.join('\n'),
        attachment: filesOf(company, done.id),
      },
    ];
  // Several visits in one report share the clock time, the place and the reporter, and differ in
  // contacts, content and files.
  return visits.map(({ id, operList = [], content, files }) => ({
    ...common,
    id,
    visitTarget: operList.map(({ contactName }) => contactName).join('、'),
    workReportContent: content,
    attachment: files,
  }));
});

crm.get(at('androidSales/salesDataQuantity'), 'userId', ({ company, me }) => {
  const people = teamOf(company, me);
  // Covers the asker's whole team: prospects as they stand, sales of the year in units of ten
  // thousand yuan, and today's visits without desk work, a shared one counted once. Only
  // auditQuantity is about the asker alone.
  return {
    letCusQuantity: people.flatMap((person) => prospectsOf(company, person)).length,
    yearSalesAmount: soldThisYear(people),
    followQuantity: plansOn(company, people, dayjs().format('YYYY-MM-DD')).filter((each) => !isDesk(each)).length,
    auditQuantity: waitingFor(company, me),
  };
});
