/*
 * Finds the customers around a centre and prepares them for the screen. The centre is the phone's
 * position when no plan gives anything to go by; otherwise it is the customer of the plan, whose
 * day is loaded first if the plan itself lacks the customer's id. Both ways send the same limits,
 * end in normalizeCustomers and return the same shape. Where no centre can be found, a refusal
 * with words for the person is thrown.
 */
import { refusal } from '@/api/ApiException';
import { quiet } from '@/api/Request';
import type { Point } from '@/location/coordinates';
import { locate, reverseGeocode } from '@/location/LocationUtils';
import { toMapPoint } from '@/location/map/MapPathUtils';
import { someId } from '@/utils/someId';
import { CrmApi } from '../../api';
import type { Customer } from '../../records';
import { PlanApi } from '../api';
import { loadDay } from '../load';
import type { CalendarPlan, NearbyCustomer } from '../records';

export interface Neighbour extends NearbyCustomer {
  /** Metres. */
  distance: number;
}
interface Neighbourhood {
  centre: Point;
  /** Where that is, in words. */
  label: string;
  customers: Neighbour[];
}

/** Customers with a place, the nearest first; equally near ones stay as the server has them. */
export const normalizeCustomers = (answer: NearbyCustomer[] | null): Neighbour[] =>
  (Array.isArray(answer) ? answer : [])
    .filter((customer) => toMapPoint(customer))
    .map((customer) => ({ ...customer, distance: Math.max(Number(customer.distanceKm) || 0, 0) * 1000 }))
    .sort((a, b) => a.distance - b.distance);

/**
 * The fields are joined by spaces and searched as one text, so a search may run from one field
 * into the next: name "Abc" and area "East" are found by "c e". A blank search trims to nothing
 * and matches every customer.
 */
export function matchesSearch(customer: NearbyCustomer, query: string): boolean {
  const { name, area, address, contactName, contactPhone, chargeName, statusName } = customer;
  return [name, area, address, contactName, contactPhone, chargeName, statusName]
    .filter(Boolean)
    .join(' ')
    .toLowerCase()
    .includes(query.trim().toLowerCase());
}

/** The server names no more: when there are so many, others may lie around too. */
export const MOST = 20;

/** The customers around a plan's customer; without a plan those around the phone. */
export async function neighbourhood(radiusKm: number, plan?: CalendarPlan, date = ''): Promise<Neighbourhood> {
  const query = { radiusKm, maxCount: MOST, onlySameArea: false };
  const isCustomerTold = !!someId(plan?.customerId);
  // A plan with neither a customer nor a dispatchId leaves nothing to look up, so it is treated as
  // if there were no plan.
  if (!plan || (!isCustomerTold && !plan.dispatchId)) {
    const centre = await locate().catch(() => {
      throw refusal('无法获取当前位置，请检查定位设置');
    });
    const { latitude, longitude } = centre;
    // A failed search for customers fails the whole load, while an addressError only replaces the
    // label with general words.
    const [answer, place] = await Promise.all([
      PlanApi.getNearbyCustomersByLocation({ latitude, longitude, ...query }, quiet),
      reverseGeocode(centre),
    ]);
    return { centre, label: place.addressError ? '当前位置' : place.address, customers: normalizeCustomers(answer) };
  }
  // Only a plan without a customer id costs this extra request.
  const detail = isCustomerTold ? plan : await loadDay(plan, date);
  const id = someId(detail.customerId);
  // Stops before the two requests below, which both need the id.
  if (!id) throw refusal('该计划未关联客户');
  const [answer, found] = await Promise.all([
    PlanApi.getNearbyCustomers({ customerId: id, ...query }, quiet),
    CrmApi.customerInfoFirst({ id }, quiet),
  ]);
  // Some services answer the customer itself.
  const customer = found?.customerInfoListOutputDto ?? (found as Partial<Customer> | null);
  // The customer's own record comes first; the place in the loaded day and then that in the given
  // plan serve only where it has no usable one.
  const centre = toMapPoint(customer) ?? toMapPoint(detail) ?? toMapPoint(plan);
  if (!centre) throw refusal('基准客户缺少位置信息');
  const label = customer?.name || detail.customerName || '计划客户';
  return { centre, label, customers: normalizeCustomers(answer) };
}
