/*
 * Answers questions about visits: what the way to a customer costs, which customers are planned,
 * waiting or visited, and who else is near a point. The three lists join the plans and progress of
 * ./plans to the customers by id, and one request counts them all but returns a page of only one.
 * The neighbour search uses the customers alone, and both of its routes end in the same function
 * with a different centre. Contact details pass through the rights check before they go into an
 * answer.
 */
import dayjs from 'dayjs';
import { calculateDistance } from '../../../../src/location/distance';
import { pageOf } from '../../base/collection';
import type { Company, Person } from '../../base/company';
import { refuse } from '../../base/sandbox';
import { at, crm, holds, listed } from '../backEnd';
import { asRow, type CustomerRecord, customers } from '../customers';
import { mayReadRecord } from '../rights';
import { dispatchBy, dispatchesOn, onItsDay, progress, stateOf } from './plans';

/** Whom somebody visits, and who else lives nearby. */
const pointOf = ({ latitude, longitude }: { latitude?: string | number; longitude?: string | number }) => ({
  latitude: Number(latitude),
  longitude: Number(longitude),
});
const WORKS = { latitude: 31.299, longitude: 120.585 };

/** What the way there costs, at 0.8 yuan a kilometre, there and back. */
crm.get(at('workPlan/calculateDistance'), 'customerId', ({ company, args }) => {
  const distance = calculateDistance(WORKS, pointOf(customers(company).get(args.customerId)));
  // There and back at 0.8 makes 1.6 yuan a kilometre; times 16, rounded, then divided by 10 keeps
  // one decimal. 12.34 km gives 197.44, then 197, then 19.7 yuan.
  return Math.round(distance * 16) / 10;
});

/** So far ahead plans count as coming. */
const DAYS_AHEAD = 60;

/** The customers of one's own whom one is going to visit, hasn't visited this month, or has. */
function visitLists(company: Company, me: Person) {
  const coming = new Map<string, string>();
  // Today counts as day 0 and the days run forward, so the first day on which a customer turns up
  // wins and later ones don't overwrite it.
  for (let ahead = 0; ahead <= DAYS_AHEAD; ahead++)
    for (const dispatch of dispatchesOn(company, me, dayjs().add(ahead, 'day').format('YYYY-MM-DD'))) {
      // A plan that comes again stores only its first time. One that began on 2027-03-01 at 10:00
      // and falls on 2027-03-15 is moved by 14 days here, so that the list shows the coming visit.
      const { customerId, planStartTime, isVisit } = onItsDay(dispatch);
      // States 2, 3 and 4 are still open; 5 is done, 6 cancelled and 10 expired. A plan that
      // doesn't say whether it is a visit counts as one.
      const isOpen = isVisit !== false && stateOf(company, dispatch).state < 5;
      if (customerId && isOpen && !coming.has(customerId)) coming.set(customerId, planStartTime);
    }
  // The second part of a dispatch id is the account, which tells whose progress it is. The month
  // is a rolling one: a visit 29 days ago counts, one 30 days ago doesn't.
  const visited = new Set(
    progress(company)
      .all.filter(({ id, isVisited }) => isVisited && id.split('-')[1] === me.number)
      .map(({ id }) => dispatchBy(company, id))
      .flatMap(({ plan, day }) => (plan.customerId && dayjs().diff(day, 'day') < 30 ? plan.customerId : [])),
  );
  // Only the waiting list is limited to customers in one's own charge. The other two follow from
  // the plans, and a customer can be both planned and waiting.
  const own = customers(company).all.filter(({ chargeId }) => chargeId === me.userGuid);
  const known = (ids: Iterable<string>) => [...ids].map((id) => customers(company).get(id));
  // The times are written year first with fixed widths, so comparing them as text puts them in
  // order of time.
  const planned = known(coming.keys()).sort((a, b) => (coming.get(a.id)! < coming.get(b.id)! ? -1 : 1));
  return { coming, lists: [planned, own.filter(({ id }) => !visited.has(id)), known(visited)] };
}
crm.get(at('androidFollowPlan/androidPlanCustomerPage'), 'page rows HandleType', ({ company, me, args }) => {
  const { coming, lists } = visitLists(company, me);
  // Categories must match exactly, but industry codes and areas match by their beginning, so a
  // broader code finds the narrower ones below it. An empty list of categories or codes lets
  // everybody pass.
  const finds = (customer: CustomerRecord) =>
    holds(customer.name, args.name) &&
    (!listed(args.categoryIds).length || listed(args.categoryIds).includes(customer.categoryId ?? '')) &&
    (!listed(args.industryCodes).length ||
      listed(args.industryCodes).some((code) => customer.industryCode?.startsWith(code))) &&
    (!args.area || customer.area?.startsWith(args.area.replaceAll(',', ' ')));
  // All three lists are filtered, not just the one asked for, so that the totals agree with the
  // search.
  const found = lists.map((list) => list.filter(finds));
  // HandleType counts from 1: planned, waiting, visited. Any other value finds no list and is
  // refused.
  const list = found[Number(args.HandleType) - 1] ?? refuse('没有这类客户');
  const { rows, total } = pageOf(list, args);
  const [planTotal, waitingTotal, visitedTotal] = found.map(({ length }) => length);
  return {
    rows: rows.map((customer) => ({
      ...asRow(company, customer),
      planStartTime: coming.get(customer.id),
      finalFollowTimeName: customer.finalFollowTime,
    })),
    total,
    planTotal,
    waitingTotal,
    visitedTotal,
  };
});

function around(
  company: Company,
  me: Person,
  centre: { latitude: number; longitude: number },
  args: Record<string, unknown>,
) {
  // A missing coordinate becomes NaN, and nothing is ever within a radius of NaN: without this
  // check the answer would be an empty list instead of a refusal.
  if (!Number.isFinite(centre.latitude) || !Number.isFinite(centre.longitude)) refuse('位置不正确');
  // The customer in the centre is left out. Sorting comes before cutting, so maxCount keeps the
  // nearest ones, and rows are built only for those.
  return customers(company)
    .all.filter(({ id }) => id !== args.customerId)
    .map((customer) => ({ customer, distanceKm: calculateDistance(centre, pointOf(customer)) }))
    .filter(({ distanceKm }) => distanceKm <= Number(args.radiusKm))
    .sort((a, b) => a.distanceKm - b.distanceKm)
    .slice(0, Number(args.maxCount))
    .map(({ customer, distanceKm }) => {
      // Contact name and phone are taken out of the row here, so they can get into the answer only
      // through the check below.
      const { contactName, phone, intentionStatusStr, ...row } = asRow(company, customer);
      const { id, name, latitude, longitude, address, area, chargeName, industryName } = row;
      const words = { address, area, chargeName, industryName, statusName: intentionStatusStr };
      // Whose neighbour it is everybody may know; how to reach it, only those who may read it.
      const mayOpen = mayReadRecord(company, me, id);
      // Without the right this is false, and spreading false adds nothing: the two fields are then
      // absent, not empty.
      const contact = mayOpen && { contactName, contactPhone: phone };
      return { id, name, latitude, longitude, distanceKm, mayOpen, ...contact, ...words };
    });
}
crm.get(at('customer/getNearbyCustomers'), 'customerId radiusKm maxCount', ({ company, me, args }) =>
  around(company, me, pointOf(customers(company).get(args.customerId)), args),
);
crm.get(at('customer/getNearbyCustomersByLocation'), 'latitude longitude radiusKm maxCount', ({ company, me, args }) =>
  around(company, me, pointOf(args), args),
);
