/*
 * Answers where people were and are, from two sources. The recorded day is not stored but computed
 * from a person's number and the date: stopsOf chooses the places, wayBetween joins them and walk
 * fills in points. To it come the points that phones report and the ways between field sign-ins.
 * Requests about one person pass through personAsked, and the device lists through holders, so
 * both show only the caller and those whom the caller leads.
 */
import dayjs from 'dayjs';
import './map';
import { today } from '../attendance/attendance';
import { lastSign, waysOf } from '../attendance/fieldSignIn';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main } from '../base/sandbox';
import { lengthOf, metres, type Point, places, pointOf, sitesAt, wayBetween } from './town';

/** Where people were: a recorded day for everybody in the sample town, and what the phones report themselves. */

const [works] = places as [(typeof places)[number]];
/**
 * Leaves out the first two places of kind 'work', so they never turn up as customers to visit.
 */
const customers = places.filter(({ kind }) => kind === 'work').slice(2);

/** Who carries a GPS device. The first two share one; the team leader never leaves the works. */
const devices: [deviceId: number, account: string][] = [
  [317, '30211'],
  [317, '30212'],
  [318, '30213'],
  [319, '20420'],
  [320, '20418'],
  [321, '20107'],
];
const staysIn = (person: Person) => person.number === '20107';

/** The places that somebody visited on a day, the works first and last. */
function stopsOf(person: Person, day: string) {
  // Two stops even for somebody who stays, since lastPlace reads the second one.
  if (staysIn(person)) return [works, works];
  // The seed makes the day repeatable: number 30211 on the 9th gives 30220 at each request. Only
  // the day of the month counts, so 9 March and 9 April have the same stops. The three picks lie
  // two apart and wrap round the customers; the Set drops repeats, as with four customers, where
  // the third pick would be the first again.
  const seed = Number(person.number) + Number(day.slice(-2));
  const visited = [0, 1, 2].map((step) => customers[(seed + step * 2) % customers.length]!);
  return [works, ...new Set(visited), works];
}

/** The points of a way, at most 80 metres apart. */
function walk(way: Point[]): Point[] {
  return way.flatMap((to, index) => {
    const from = way[index - 1];
    if (!from) return [to];
    // A stretch of 200 metres gives ceil(2.5) = 3 steps of about 67 metres. The steps leave out
    // the start, which the previous point already covers, and two equal points give no steps at
    // all.
    const steps = Math.ceil(metres(from, to) / 80);
    return Array.from({ length: steps }, (_, step) => ({
      lat: from.lat + ((to.lat - from.lat) * (step + 1)) / steps,
      lng: from.lng + ((to.lng - from.lng) * (step + 1)) / steps,
    }));
  });
}

/**
 * Cuts a time off the date, so 2027-03-09 10:00 becomes 2027-03-09. Anything missing, empty or not
 * a string means today.
 */
const dayOf = (date: unknown) => (typeof date === 'string' && date ? date.slice(0, 10) : today());

/** The recorded track of a person's day. */
function trackOf(person: Person, day: string): Point[] {
  const stops = stopsOf(person, day).map(pointOf);
  // The first stop adds nothing, as no way leads to it; each later one adds the way from the stop
  // before.
  return stops.flatMap((to, index) => (index ? walk(wayBetween(stops[index - 1]!, to)) : []));
}

/** The person asked for: oneself, or somebody whom one leads. */
function personAsked({ company, me }: Call, operatorGuid?: string) {
  const person = operatorGuid ? company.person(operatorGuid) : me;
  // An unknown guid leaves person undefined and is refused just like somebody outside one's team,
  // which is why the return can rule out undefined.
  allow(person && (person === me || company.leads(me, person)), '没有权限查看该人员的轨迹');
  return person!;
}

interface TrackedPoint extends Point {
  id: string;
  operatorGuid: string;
  deviceId: string;
  positionTime: string;
}
const trackedPoints = collection<TrackedPoint>('trackedPoint', () => []);

main.post('/api/Attendance/ReportVkGpsLocationInfo', 'deviceId positionTime lat lng isGPS', ({ company, me, args }) => {
  const { deviceId, positionTime, lat, lng } = args;
  // The owner is taken from the session, not from the request, so a phone reports only for the
  // person signed in.
  trackedPoints(company).add({ operatorGuid: me.userGuid, deviceId, positionTime, lat, lng });
});

/** The recorded day, and after it what the person's phone has reported. */
function pointsOf(company: Company, person: Person, day: string) {
  // Matches by the start of the text, so positionTime has to begin with the date as YYYY-MM-DD.
  const reported = trackedPoints(company).all.filter(
    (point) => point.operatorGuid === person.userGuid && point.positionTime.startsWith(day),
  );
  return [...trackOf(person, day), ...reported.map(({ lat, lng }) => ({ lat, lng })).reverse()];
}

main.get('/api/Attendance/GetUserDeviceNavigationTrack', 'operatorId searchDate TenantId', (call) =>
  pointsOf(call.company, personAsked(call, call.args.operatorId), dayOf(call.args.searchDate)),
);
main.get('/api/Attendance/GetTodayHistoryInfo', 'searchDate', (call) =>
  pointsOf(call.company, personAsked(call, call.args.operatorGuid), dayOf(call.args.searchDate)),
);

main.get('/api/Attendance/GeneratingTripPathInfo', 'searchDate', (call) => {
  const person = personAsked(call, call.args.operatorId);
  const day = dayOf(call.args.searchDate);
  const stops = stopsOf(person, day);
  // As slice(1) drops the first stop, stops[index] is the one before `to`: index 0 joins the works
  // with the first customer. asTrip counts on the same shift.
  const ways = stops.slice(1).map((to, index) => wayBetween(pointOf(stops[index]!), pointOf(to)));
  // Lengths are in kilometres and elapsedTime in hours at 24 km/h: 6000 metres give 6 and 0.25.
  // realTime runs through 0.5, 1 and 1.5, and is 0 for the last way, which ends at the works and
  // not at a customer.
  const asTrip = (way: Point[], index: number) => ({
    cusName: stops[index + 1]!.name,
    startPlace: stops[index]!.name,
    endPlace: stops[index + 1]!.name,
    roadLength: lengthOf(way) / 1000,
    elapsedTime: lengthOf(way) / 1000 / 24,
    realTime: index === ways.length - 1 ? 0 : 0.5 * (1 + (index % 3)),
    checkModel: 1,
    proType: '客户拜访',
    jobTaskId: null,
    syNumber: null,
    memo: '',
    imgList: [],
  });
  return {
    coordinatesInfoList: ways.flat(),
    companyLocation: pointOf(works),
    tripPathInfoList: [...(staysIn(person) ? [] : ways.map(asTrip)), ...waysOf(call.company, person, day)],
  };
});

/** The ways of a day with the times at their ends: the recorded ones from half past eight on, then those of the sign-ins. */
main.get('/api/Attendance/GetTravelRecordInfo', 'operatorId searchDate TenantId', (call) => {
  const person = personAsked(call, call.args.operatorId);
  const day = dayOf(call.args.searchDate);
  const stops = staysIn(person) ? [] : stopsOf(person, day);
  let clock = dayjs(`${day} 08:30`);
  const recorded = stops.slice(1).map((to, index) => {
    const from = stops[index]!;
    // Rounds to hundredths of a kilometre: 1234 metres become 123 tens of metres, then 1.23.
    const roadLength = Math.round(lengthOf(wayBetween(pointOf(from), pointOf(to))) / 10) / 100;
    const elapsedTime = roadLength / 24;
    const start = clock;
    const end = start.add(elapsedTime * 60, 'minute');
    // Each stop lasts 75 minutes. A first way of 6 km takes 15 minutes, from 08:30 to 08:45, and
    // the next one starts at 10:00.
    clock = end.add(75, 'minute');
    return { startPlace: from.name, endPlace: to.name, roadLength, elapsedTime, start, end };
  });
  // A sign-in knows only when somebody arrived, so the start is counted back from it. Without an
  // elapsedTime both ends fall together.
  const signed = waysOf(call.company, person, day).map((way) => {
    const end = dayjs(way.signInTime);
    return { ...way, start: end.subtract((way.elapsedTime ?? 0) * 60, 'minute'), end };
  });
  // Recorded ways that have not ended yet are left out, so today's list grows with the hours and a
  // future day has none. The ids are numbered after this filter and have no gaps.
  return [...recorded.filter(({ end }) => end.isBefore(dayjs())), ...signed].map(({ start, end, ...way }, index) => ({
    id: `${day}-${index + 1}`,
    roadLength: way.roadLength,
    elapsedTime: way.elapsedTime,
    startPlace: way.startPlace,
    endPlace: way.endPlace,
    startPlaceSignTime: start.format('YYYY-MM-DD HH:mm:ss'),
    endPlaceSignTime: end.format('YYYY-MM-DD HH:mm:ss'),
  }));
});

/** Where somebody was last: at today's newest sign-in, or where their phone was. Who carries a device is online. */
export function lastPlace(company: Company, person: Person) {
  const day = today();
  const sign = lastSign(company, person);
  // A sign-in counts only with a position and from today; otherwise the recorded day has to serve.
  if (sign?.latitude && sign.signInTime?.startsWith(day)) {
    const { latitude, longitude, signInPlace: name, signInTime: time } = sign;
    return { isOnline: true, latitude, longitude, name, time };
  }
  const isOnline = devices.some(([, account]) => account === person.number) && person.number !== '30213';
  // The first place after the works, or the works themselves for somebody who stays there.
  const stop = stopsOf(person, day)[1]!;
  const { lat: latitude, lng: longitude } = pointOf(stop);
  // Who is offline was last seen two days ago, who is online just now.
  const time = dayjs().subtract(isOnline ? 0 : 2, 'day');
  return { isOnline, latitude, longitude, name: stop.name, time: time.format('YYYY-MM-DD HH:mm') };
}

const holders = ({ company, me }: Call) =>
  devices.flatMap(([deviceId, account]) => {
    const person = company.people.find(({ number }) => number === account);
    // A device whose account is not in the company is skipped, as is one whose carrier the caller
    // does not lead.
    return person && (person === me || company.leads(me, person)) ? [{ deviceId, person }] : [];
  });

/** Kilometres around the works within which somebody counts as being there. */
const AREA = 0.5;

main.get('/api/Attendance/ThisTimeBindGpsDeviceUserList', 'type', (call) =>
  holders(call).map(({ person }) => ({
    operatorName: person.realName,
    operatorHeadImgUrl: null,
    centerLat: works.at[0],
    centerLng: works.at[1],
    gpsInfos: trackOf(person, dayOf(call.args.searchDate)).map((point) => ({ ...point, baseDistance: AREA })),
  })),
);

main.get('/api/Attendance/GetOnTimeDeviceLocationInfo', '', (call) => {
  const all = holders(call);
  const rows = all.map(({ deviceId, person }) => {
    // People who share a device must appear at one spot, so the first visible holder's track
    // serves for all of its rows.
    const carrier = all.find((each) => each.deviceId === deviceId)!.person;
    const track = trackOf(carrier, today());
    // Each is somewhere else on its way, whatever the hour.
    const passed = (new Date().getHours() / 24 + deviceId * 0.17) % 1;
    // `passed` is below 1, which keeps the index inside the track. At noon device 318 has 0.5 +
    // 54.06, of which 0.56 remains: point 56 of a track of 100.
    const { lat, lng } = track[Math.floor(track.length * passed)]!;
    return {
      deviceId,
      operatorName: person.realName,
      phoneNumber: person.phoneNumber,
      latANDLng: `${lat.toFixed(6)},${lng.toFixed(6)}`,
      address: sitesAt({ lat, lng }).at(-1)?.formatAddress,
    };
  });
  // Counts devices, not holders: whoever sees all six rows gets 5 registered, as two people share
  // 317, and so 1 offline and 4 online.
  const regNumber = new Set(rows.map(({ deviceId }) => deviceId)).size;
  const offlineNumber = regNumber > 3 ? 1 : 0;
  return {
    regNumber,
    onlineNumber: regNumber - offlineNumber,
    offlineNumber,
    onTimeDeviceLocationInfoOutputDtos: rows,
  };
});

/** From where people punched, and whether their phones may have faked it. */
interface LocationReport {
  id: string;
  operatorGuid: string;
  abnormal: boolean | string;
  latitude: string;
  longitude: string;
}
export const locationReports = collection<LocationReport>('locationReport', () => []);
main.post(
  '/api/Attendance/AddLocationAssistanceInfo',
  'latitude longitude sourceType abnormal deviceSystem',
  ({ company, me, args }) => {
    const { abnormal, latitude, longitude } = args;
    // operatorGuid comes last, so one sent along in the request cannot replace that of the caller.
    locationReports(company).add({ ...args, abnormal, latitude, longitude, operatorGuid: me.userGuid });
  },
);
