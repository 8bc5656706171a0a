/*
 * Answers the dashboard's questions about customers and sales opportunities: who has waited too
 * long for a talk, how many pass from one stage to the next, and how far single opportunities have
 * come. The figures are worked out from the CRM collections at the time of the request, and
 * nothing is written back. Progress is measured as a position in way, so the order of stages
 * decides both the conversion rates and the progress page.
 */
import dayjs from 'dayjs';
import type { FollowedCustomer, FollowUpDashboard } from '../../../src/modules/management/figures/customers/api';
import { pageOf } from '../base/collection';
import type { Company } from '../base/company';
import { stages } from '../crm/choices';
import { type CustomerRecord, customers, mainContactOf } from '../crm/customers';
import { followRecords } from '../crm/follow';
import { opportunities } from '../crm/opportunities';
import { plans } from '../crm/plans/plans';
import { dashboard, recordsOf } from './backEnd';

/**
 * Whole days only, and never negative: a time in the future counts as 0, and so does a missing
 * one. A customer without a follow time therefore doesn't appear as late for a limit of 0 days or
 * more.
 */
const daysSince = (time?: string) => (time ? Math.max(0, dayjs().diff(time, 'day')) : 0);

/** Those who think of buying, and whom somebody looks after. */
const wanted = (company: Company) =>
  customers(company).all.filter(({ chargeId, intentionStatus }) => chargeId && intentionStatus === 5);

/** How long a customer may wait for the next talk. */
const USUAL_PAUSE = 5;
/**
 * The planned talk is derived, not stored: a last talk on 1 March gives 6 March.
 */
const asForgotten = (company: Company, { chargeId, finalFollowTime, name }: CustomerRecord) => {
  const person = company.person(chargeId ?? '');
  return {
    customerName: name,
    planFollowTime: dayjs(finalFollowTime).add(USUAL_PAUSE, 'day').format('YYYY-MM-DDTHH:mm:ss'),
    finalFollowDay: daysSince(finalFollowTime),
    followUserName: person?.realName,
    followUserPhone: person?.phoneNumber,
  };
};
dashboard.get('GetIntentionCustomerNotFollowPage', 'page rows days', ({ company, args }) => {
  // Strictly more than the limit: with days = 7, a customer last talked to 7 days ago isn't listed
  // yet, one of 8 days is. Those who have waited longest come first, and sorting before paging
  // keeps that order across pages.
  const late = wanted(company)
    .filter(({ finalFollowTime }) => daysSince(finalFollowTime) > Number(args.days))
    .sort((a, b) => daysSince(b.finalFollowTime) - daysSince(a.finalFollowTime));
  return pageOf(
    late.map((customer) => asForgotten(company, customer)),
    args,
  );
});

const statuses = [
  [0, '潜在客户'],
  [5, '意向客户'],
  [10, '成交客户'],
  [15, '流失客户'],
] as const;
/** The way of an opportunity; "lost" isn't a station on it. */
const way = stages.slice(0, 5);

dashboard.get('GetCustomerFollowDashboard', '', ({ company }): FollowUpDashboard => {
  const all = customers(company).all;
  const running = opportunities(company).all;
  // Whoever stands at a later stage has also reached the earlier ones. A stage outside way gives
  // -1 and so counts nowhere, not even at stage 0.
  const reached = (stage: number) =>
    running.filter(({ stageId }) => way.findIndex(({ id }) => id === stageId) >= stage);
  return {
    total: all.length,
    series: statuses.map(([status, label]) => ({
      key: String(status),
      label,
      count: all.filter(({ intentionStatus = 0 }) => intentionStatus === status).length,
    })),
    // Of those who came as far as one stage, how many went on to the next.
    followRows: way.slice(1).map(({ id, text }, index) => {
      // slice(1) shifts the index by one: here index points to the stage before, index + 1 to this
      // one. With 8 opportunities at the former or beyond and 6 at the latter or beyond, the rate
      // is 75.
      const count = reached(index + 1).length;
      const before = reached(index).length;
      return {
        key: id,
        count,
        from: way[index]!.text,
        to: text,
        percent: before ? Math.round((count / before) * 100) : 0,
      };
    }),
  };
});

dashboard.get('GetFollowProgressPage', 'pageNum pageSize', ({ company, args }) => {
  // Without a stageId that is on the way this is -1, and the filter below lets everything through,
  // also opportunities whose own position is -1.
  const least = way.findIndex(({ id }) => id === args.stageId);
  const followed = opportunities(company)
    .all.map((opportunity) => ({ opportunity, at: way.findIndex(({ id }) => id === opportunity.stageId) }))
    .filter(({ at }) => at >= least)
    .map(({ opportunity, at }): FollowedCustomer => {
      const { id, name, customerid, customername, principal, estimateprice, lastFollowerTime } = opportunity;
      // Plans and talks are tied to the opportunity by relationId, not to its customer.
      const own = plans(company).all.filter(({ relationId }) => relationId === id);
      const talks = followRecords(company).all.filter(({ relationId }) => relationId === id);
      // The latest talk is found by sorting the dates as text; lastFollowerTime steps in only when
      // there are no talks. An amount of 0 or one that isn't a number is left out rather than
      // shown.
      return {
        relationId: id,
        relationType: 2,
        title: name,
        customerName: customername,
        owner: principal,
        contactName: mainContactOf(company, customerid)?.name,
        amount: Number(estimateprice) || undefined,
        lastFollowTime:
          talks
            .map(({ reporterDateName = '' }) => reporterDateName)
            .toSorted()
            .at(-1) ?? lastFollowerTime,
        steps: way.map(({ text }) => text),
        currentStep: at,
        followCount: own.length,
        followPlans: own.map(({ id: planId, isVisit, content, planStartTime, planEndTime }) => ({
          planId,
          isVisit: isVisit !== false,
          content,
          planStartTime,
          planEndTime,
        })),
      };
    });
  return recordsOf(pageOf(followed, args));
});
