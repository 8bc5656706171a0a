/*
 * Records sign-ins made outside the works and keeps them in one collection per company. Two kinds
 * share it: a field sign-in carries the way travelled, and an outing carries a list of bills and
 * is closed later by a leaving time. Both are created through sign, which also adds a punch to the
 * day's attendance. Lookups of the latest record take the first match of signsOf, so they rely on
 * a person's records standing newest first.
 */
import dayjs from 'dayjs';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, type Call, main, refuse } from '../base/sandbox';
import { workday } from './applicationSamples';
import { addPunch, applications as known, signWay, today } from './attendance';
import { cars, travelModes } from './fieldChoices';

/** Signing in outside the works, and the records of it. */
const at = (action: string) => `/api/Attendance/${action}`;
const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

/** A field sign-in; one without a leaving time may still be going on. Times are "2027-03-09 13:40:12". */
export interface FieldSign {
  id: string;
  operatorGuid: string;
  signInPlace: string;
  /**
   * May be missing: sample 3 has only a leaving time, so readers must cope with either time being
   * absent.
   */
  signInTime?: string;
  leaveTime?: string;
  /** Where it was, in GCJ-02. */
  longitude?: number;
  latitude?: number;
  /** An outing: somebody signs in when it begins and out when it ends. */
  outing?: { guid: string; type: string }[];
  /** The way there, in kilometres and hours. */
  way?: { from: string; roadLength: number; elapsedTime: number };
  /** What it was for. */
  title?: string;
  /**
   * With 1 a jobTaskId is required when signing in; waysOf labels any value but zero or none as a
   * customer visit.
   */
  checkModel?: number;
  jobTaskId?: string;
  memo?: string;
  pictures?: string[];
}
/** Those of the last weeks, on the days of the outing and the trip that name them. */
const samples = (company: Company) =>
  company.state('sample field signs', (): FieldSign[] => {
    const ago = (days: number, time: string) => `${dayjs().subtract(days, 'day').format('YYYY-MM-DD')} ${time}`;
    const mine = company.guidOf('20418');
    return [
      {
        id: '1',
        operatorGuid: mine,
        signInPlace: '昆山华阳模具',
        signInTime: `${workday(-8)} 13:40:12`,
        leaveTime: `${workday(-8)} 16:22:40`,
        way: { from: '启衡精密', roadLength: 38.6, elapsedTime: 0.9 },
      },
      { id: '3', operatorGuid: mine, signInPlace: '上海办事处', leaveTime: `${workday(-29)} 17:48:30` },
      {
        id: '2',
        operatorGuid: mine,
        signInPlace: '国家会展中心',
        signInTime: `${workday(-30)} 09:12:05`,
        way: { from: '启衡精密', roadLength: 92.4, elapsedTime: 1.6 },
      },
      {
        id: '4',
        operatorGuid: company.guidOf('30211'),
        signInPlace: '无锡客户现场',
        signInTime: ago(1, '16:10:00'),
        way: { from: '启衡精密', roadLength: 46.2, elapsedTime: 1 },
      },
      {
        id: '5',
        operatorGuid: company.guidOf('10001'),
        signInPlace: '苏州恒越机电',
        signInTime: ago(1, '13:05:20'),
        leaveTime: ago(1, '15:48:02'),
      },
    ];
  });
/**
 * Starts from a copy of the array, so records added in use don't get into the samples, which
 * signsOf below reads by itself.
 */
export const fieldSigns = collection<FieldSign>('fieldSign', (company) => [...samples(company)]);
// Gives the attendance code the sample sign-ins as punches, one for each time that is set: sample
// 1 yields 13:40:12 and 16:22:40, sample 3 only its leaving time. It leaves out records made in
// use, because those add their punches through addPunch as they happen.
known.signsOf = (company, { userGuid }) =>
  samples(company).flatMap(({ operatorGuid, signInPlace, signInTime, leaveTime }) =>
    operatorGuid === userGuid
      ? [signInTime, leaveTime].flatMap((time) => (time ? { signTime: time, placeName: signInPlace } : []))
      : [],
  );
/**
 * Filtering keeps the order of the collection, on which the first-match lookups and the reversal
 * in waysOf depend.
 */
const signsOf = (company: Company, { userGuid }: Person) =>
  fieldSigns(company).all.filter(({ operatorGuid }) => operatorGuid === userGuid);

/** The newest sign-in that tells where it was. */
export const lastSign = (company: Company, person: Person) => signsOf(company, person).find(({ latitude }) => latitude);

/**
 * The client sends the guid of the person it acts for, and the handlers compare it with the
 * signed-in caller before doing anything else.
 */
const onlyMyself = (me: Person, guid: unknown) => allow(guid === me.userGuid, '不能替他人打卡');

main.get(at('ChooseSign'), 'OperatorGuid', ({ company, me, args }) => {
  onlyMyself(me, args.OperatorGuid);
  return signsOf(company, me).map(({ id, signInPlace, signInTime, leaveTime }) => ({
    guid: id,
    signInPlace,
    signInTime,
    leaveTime,
  }));
});
// The date comes from the sign-in time, or from the leaving time where there is none: "2027-03-09
// 13:40:12" gives "2027-03-09".
main.get(at('AttendanceSignList'), 'operatorGuid page rows', ({ company, me, args }) => {
  onlyMyself(me, args.operatorGuid);
  const { rows, total } = pageOf(signsOf(company, me), args);
  return {
    rows: rows.map(({ id, signInPlace, signInTime, leaveTime }) => ({
      guid: id,
      billDate: (signInTime ?? leaveTime)?.slice(0, 10),
      signInPlace,
      signInTime,
      leaveTime,
    })),
    total,
  };
});

/**
 * Blank text is ruled out separately because Number('') is 0 and would pass as a coordinate.
 * Missing values become NaN and are refused; "38.6" gives 38.6. The name only serves the message.
 */
const number = (text: unknown, name: string): number => {
  const value = Number(text);
  return text !== '' && Number.isFinite(value) ? value : refuse(`${name}格式不正确`);
};

/** Adds a record of this moment, which also stands among the day's punches. */
function sign({ company, me }: Call, record: Omit<FieldSign, 'id' | 'operatorGuid' | 'signInTime'>) {
  // Callers convert coordinates while building the record, so a malformed number is refused before
  // this punch is added and no punch is left without its record.
  addPunch(company, me, { signWay: signWay.field, placeName: record.signInPlace });
  return fieldSigns(company).add({ operatorGuid: me.userGuid, signInTime: now(), ...record }).id;
}

main.get(at('GetTheLastSignlocationInfo'), 'date', ({ company, me }) => {
  // Outings have no way and are passed over, so this finds the latest field sign-in of today. On
  // the first trip of a day the answer is null.
  const last = signsOf(company, me).find(({ signInTime, way }) => way && signInTime?.startsWith(today()));
  if (!last) return null;
  const { signInPlace: place, longitude, latitude, signInTime: signTime } = last;
  return { place, longitude, latitude, signTime };
});
main.post(
  at('AddAttendanceSignV2'),
  'CreateUserGuid LastPlaceName LastLongitude LastLatitude Longitude Latitude CheckModel',
  (call) => {
    const { company, me, args, files } = call;
    onlyMyself(me, args.CreateUserGuid);
    // Checked before the sign-in is recorded; a path without a known file is refused as well.
    const strange = files.find(({ path }) => !company.file(path)?.type.startsWith('image/'));
    if (strange) refuse(`图片“${strange.name}”无法识别，请重新拍摄`);
    // A single id, several ids or none all become a flat array: "5" gives ["5"], and a missing
    // value gives [].
    const modes = [args.TravelModeIds ?? []].flat();
    if (modes.some((id) => !travelModes.some((mode) => mode.id === id))) refuse('没有这种出行方式');
    const car = cars(company).all.find(({ carLicense }) => carLicense === args.CompanyCarCode);
    // The car only matters if a plate was sent. A plate that matches no car is refused with the
    // same message as one in use.
    if (args.CompanyCarCode && (!car || car.isInUse)) refuse('这辆车已经有人在用了');
    // Compared as text, since the argument arrives that way; it is turned into a number only when
    // stored.
    if (args.CheckModel === '1' && !args.JobTaskId) refuse('请选择计划');
    return sign(call, {
      signInPlace: args.PlaceName ?? '',
      longitude: number(args.Longitude, '经度'),
      latitude: number(args.Latitude, '纬度'),
      way: {
        from: args.LastPlaceName,
        roadLength: number(args.RoadLength ?? 0, '路程'),
        elapsedTime: number(args.ElapsedTime ?? 0, '耗时'),
      },
      title: args.Title,
      checkModel: Number(args.CheckModel),
      jobTaskId: args.JobTaskId,
      memo: args.Memo,
      pictures: files.map(({ path }) => path),
    });
  },
);

/** The ways to the places where somebody signed in on a day, in their order. */
export const waysOf = (company: Company, person: Person, day: string) =>
  signsOf(company, person)
    .filter(({ way, signInTime }) => way && signInTime?.startsWith(day))
    .reverse()
    .map(({ way, signInPlace, signInTime, title, checkModel, jobTaskId, memo = '', pictures = [] }) => ({
      cusName: title,
      signInTime,
      startPlace: way?.from,
      endPlace: signInPlace,
      roadLength: way?.roadLength,
      elapsedTime: way?.elapsedTime,
      realTime: 0,
      checkModel,
      proType: checkModel ? '客户拜访' : '外勤任务',
      jobTaskId: jobTaskId ?? null,
      syNumber: null,
      memo,
      imgList: pictures.map((filePath) => ({ filePath })),
    }));

/**
 * Tests for the presence of the list, not for its content: an outing without a bill has an empty
 * array, which is still truthy and so still counts as an outing.
 */
const lastOuting = (company: Company, me: Person) => signsOf(company, me).find(({ outing }) => outing);
/**
 * Returns an empty list rather than undefined when no bill is named, because the list itself marks
 * the record as an outing.
 */
const billOf = ({ billGuid, billType }: Call['args']) => (billGuid ? [{ guid: billGuid, type: billType }] : []);

main.get(at('GetLastAttendanceSign'), 'OperatorGuid', ({ company, me, args }) => {
  onlyMyself(me, args.OperatorGuid);
  const last = lastOuting(company, me);
  // Only the latest outing can be open, as a new one is refused until it is closed. With a leaving
  // time it counts as finished, and the answer offers nothing to edit.
  const open = last?.leaveTime ? undefined : last;
  return {
    sign: open ? { guid: open.id, signInTime: open.signInTime, relationSignList: open.outing } : null,
    dtTime: now(),
    isEdit: !!open,
  };
});
main.post(at('AddAttendanceSign'), 'operatorGuid signInPlace signLongitude signDimension', (call) => {
  const { company, me, args } = call;
  onlyMyself(me, args.operatorGuid);
  const last = lastOuting(company, me);
  // Keeps at most one outing open per person, which lets the lookup of the last one stand for all
  // of them.
  if (last && !last.leaveTime) refuse('上次外出还没有签退');
  return sign(call, {
    signInPlace: args.signInPlace,
    longitude: number(args.signLongitude, '经度'),
    latitude: number(args.signDimension, '纬度'),
    outing: billOf(args),
  });
});
main.post(at('EditAttendanceSign'), 'operatorGuid id leavePlace leaveLongitude leaveDimension', (call) => {
  const { company, me, args } = call;
  onlyMyself(me, args.operatorGuid);
  const open = fieldSigns(company).get(args.id);
  // The first check covers the guid that was sent, this one the owner of the record, since the id
  // could belong to somebody else's outing.
  onlyMyself(me, open.operatorGuid);
  // Also turns away field sign-ins, which have no outing to close, and keeps the first leaving
  // time from being overwritten.
  if (!open.outing || open.leaveTime) refuse('这次外出已经签退了');
  addPunch(company, me, { signWay: signWay.field, placeName: args.leavePlace });
  // The list of bills is written anew from this call, so a bill named at sign-in remains only if
  // it is sent again.
  fieldSigns(company).change(open.id, { leaveTime: now(), outing: billOf(args) });
  return true;
});
