import { type FieldSign, fieldSigns } from '../attendance/fieldSignIn';
import { plans } from '../crm/plans/plans';
import { lengthOf, places, pointOf, wayBetween } from '../location/town';
import type { Company, Person } from './company';

const YUAN_PER_KILOMETRE = 0.8;

/** A way to a place where somebody signed in, with what its fuel has cost. All that pay for fuel ask for these. */
interface TripRecord {
  routeId: string;
  /** "2027-03-09". */
  date: string;
  applicantId: string;
  applicantName: string;
  expenseType: string;
  mileage: number;
  amount: number;
  planDispatchId?: string;
  planDispatchIdName: string;
  routeStart: string;
  routeEnd: string;
}

/** The way there. The first one of a day has no place before it: it begins at the works. */
function wayOf({ way, latitude: lat, longitude: lng }: FieldSign) {
  const [works] = places;
  if (!way || way.roadLength || !lat || !lng || !works) return way;
  const metres = lengthOf(wayBetween(pointOf(works), { lat, lng }));
  return { from: works.name, roadLength: Math.round(metres / 100) / 10 };
}

export function tripsOf(company: Company, person: Person): TripRecord[] {
  return fieldSigns(company).all.flatMap((sign) => {
    const { id, operatorGuid, signInTime, signInPlace, jobTaskId, title } = sign;
    const way = wayOf(sign);
    if (operatorGuid !== person.userGuid || !way || !signInTime) return [];
    const plan = jobTaskId ? plans(company).find(jobTaskId.split('-')[0]!) : undefined;
    return {
      routeId: id,
      date: signInTime.slice(0, 10),
      applicantId: person.userGuid,
      applicantName: person.realName,
      expenseType: '油费补贴',
      mileage: way.roadLength,
      amount: Math.round(way.roadLength * YUAN_PER_KILOMETRE * 100) / 100,
      planDispatchId: jobTaskId,
      planDispatchIdName: plan?.content ?? title ?? '',
      routeStart: way.from,
      routeEnd: signInPlace,
    };
  });
}
