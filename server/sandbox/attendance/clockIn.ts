/*
 * Answers the clock-in page and records punches made in the app or by scanning a device. What a
 * page shows comes from dayRecord, which is worked out anew at each request, while the punching
 * routes write through addPunch, so the next reading includes them. Punches are made for the
 * caller alone, whereas some of the reading routes go through readable and also serve those who
 * lead the person.
 */
import dayjs from 'dayjs';
import { DateUtils } from '../../../src/utils/DateUtils';
import { collection } from '../base/collection';
import { issuePass } from '../base/passes';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { locationReports } from '../location';
import { metres } from '../location/town';
import { addPunch, applications, dayRecord, placesOf, readable, signWay, today } from './attendance';

/** Clocking in and out, by position or by a scanned device, and the pass. */

/** Nobody punches for anybody else. */
const onlyMyself = ({ me, args }: Call) => allow(args.operatorGuid === me.userGuid, '不能替他人打卡');

main.get('/api/Attendance/FindAttendanceDayRecord', 'operatorGuid', (call) => {
  const { company } = call;
  const person = readable(call);
  const record = dayRecord(company, person, today());
  const { shift, checkInTime, checkOutTime, late, early } = record;
  // Padded to "HH:mm" like the times of the shift, so comparing the texts compares the times.
  const now = dayjs().format('HH:mm');
  const makeUp = applications.makeUpOf(company, person, today());
  const own = placesOf(company, person);
  // A single place goes into place and several into placelist; with none, both are empty.
  // dayRecord stays null until there is a check-in, a check-out or a make-up request for today.
  return {
    place: own.length === 1 ? own[0] : null,
    placelist: own.length > 1 ? own : [],
    rule: shift,
    dayRecord: checkInTime || checkOutTime || makeUp.auditStates ? { checkInTime, checkOutTime, ...makeUp } : null,
    inAction: record.isWorkday && now > shift.checkInTime ? '迟到打卡' : '上班打卡',
    outAction: record.isWorkday && now < shift.checkOutTime ? '早退打卡' : '下班打卡',
    checkInStates: checkInTime && (late ? '迟到' : '正常'),
    checkOutStates: checkOutTime && (early ? '早退' : '正常'),
    inResult: late ? `迟到 ${DateUtils.lasting(late)}` : '',
    outResult: early ? `早退 ${DateUtils.lasting(early)}` : '',
    dtTime: dayjs().format('YYYY-MM-DD HH:mm:ss'),
  };
});

/** The one of somebody's places that is nearest to where their phone last was: a punch itself tells no position. */
function nearestPlace({ company, me }: Call) {
  // Takes the first report found, which is the latest only as long as the collection keeps the
  // newest first.
  const last = locationReports(company).all.find(({ operatorGuid }) => operatorGuid === me.userGuid);
  // Without a report, or for a place without coordinates, the distance is infinite and the place
  // sorts last.
  const away = ({ dimension, longitude }: ReturnType<typeof placesOf>[number]) =>
    last && dimension && longitude
      ? metres({ lat: Number(last.latitude), lng: Number(last.longitude) }, { lat: dimension, lng: longitude })
      : Number.POSITIVE_INFINITY;
  // Infinity minus Infinity is NaN, which the fallback turns into 0, a tie. So without any report
  // the places keep their order and the first one is taken.
  const [nearest] = placesOf(company, me).toSorted((one, other) => away(one) - away(other) || 0);
  return nearest?.place ?? '';
}

for (const [path, direction] of [
  ['AddAttendanceDayRecord', 'checkIn'],
  ['UpdateAttendanceDayRecord', 'checkOut'],
] as const)
  main.post(`/api/Attendance/${path}`, 'operatorGuid', (call) => {
    onlyMyself(call);
    // The direction is all that differs between the two routes. Punching again in the same
    // direction overwrites that time of the day, while every punch stays in the list.
    addPunch(call.company, call.me, { direction, signWay: signWay.app, placeName: nearestPlace(call) });
    return true;
  });

/** The GPS devices that people carry, and punch against by scanning their code. */
interface GpsDevice {
  id: string;
  code: string;
  placeName: string;
  /** Percent. */
  electric: number;
  /**
   * The userGuid of whoever carries it. A device without one is shown to nobody as theirs, but its
   * code can still be scanned.
   */
  operatorGuid?: string;
}
export const gpsDevices = collection<GpsDevice>('gpsDevice', (company) => [
  { id: '1', code: 'GPS-0317', placeName: '厂区班车 1 号', electric: 76, operatorGuid: company.people[0]?.userGuid },
  { id: '2', code: 'GPS-0318', placeName: '厂区班车 2 号', electric: 18 },
]);

main.get('/api/Attendance/GetTheBindGpsDeviceInfo', '', ({ company, me }) =>
  gpsDevices(company).all.find((device) => device.operatorGuid === me.userGuid),
);
main.post('/api/Attendance/AddAttendanceDayRecordByGpsDevice', 'id', ({ company, me, args }) => {
  // The scanned text may hold more than the code, so it is searched for a known code rather than
  // compared with one.
  const device =
    gpsDevices(company).all.find(({ code }) => String(args.id).includes(code)) ?? refuse('这不是考勤设备的二维码');
  const { checkInTime, isWorkday, shift } = dayRecord(company, me, today());
  // Before the shift begins another scan replaces the punch-in; afterwards it can only mean leaving.
  const isEarly = isWorkday && dayjs().format('HH:mm') <= shift.checkInTime;
  // With a shift from 08:00, scans at 07:50 and 07:58 are both check-ins and the later time
  // stands; one at 08:05 is then a check-out. A first scan at 10:00 is still a check-in. On a day
  // off every scan after the check-in is a check-out.
  const direction = checkInTime && !isEarly ? 'checkOut' : 'checkIn';
  // The place is the device's own, so no position report is needed.
  addPunch(company, me, { direction, signWay: signWay.gps, placeName: device.placeName });
  return true;
});

main.get('/api/Attendance/QrCodeTrackInfoV2', '', ({ company, me }) => {
  const { checkInTime, checkOutTime, punches } = dayRecord(company, me, today());
  return { checkInTime, checkOutTime, signList: punches };
});
main.get('/api/Attendance/GetUserSignRecord', 'date', (call) => {
  // Unlike the route above, this one takes any day and, through readable, also a person whom the
  // caller leads.
  return dayRecord(call.company, readable(call), call.args.date).punches;
});

main.get('/api/Operator/GetQRCode', 'isStatic', ({ company, me }) => issuePass(company, me));
