/*
 * Checks the rules of a field sign-in without a screen: what is missing, what is sent, how the way
 * is measured and when the after-sales back end is told. Most cases start from one complete draft
 * and change a few of its fields, so each row of a table names just what matters to it. The map
 * services and the after-sales service are replaced by spies, so no request leaves the test.
 */
import { expect, it, vi } from 'vitest';
import { AsmApiService } from '@/api/AsmApiService';
import { HuaweiMapApiService, type RouteAnswer } from '@/api/HuaweiMapApiService';
import { PublicApiService } from '@/api/PublicApiService';
import { type SignInDraft, type SignInKind, signInFault, signInForm } from './signIn';
import { recordOf, tellVisit } from './visit';
import { mapWay, publicWay } from './ways';

const here = { latitude: 31.3, longitude: 120.6 };
/**
 * The casts leave out the other fields of a kind; these cases rest on the two flags alone.
 */
const kind = { stampsPhoto: true, choosesCar: true } as SignInKind;
const plain = { stampsPhoto: false, choosesCar: false } as SignInKind;
const photo = new File(['x'], 'a.png', { type: 'image/png' });
/**
 * Has no fault for either kind. The city is empty on purpose, which shows in PlaceCityName below.
 */
const complete: SignInDraft = {
  CreateUserGuid: 'u',
  userName: '林晓梅',
  tenantGuID: 't',
  travelModes: [],
  data: { address: '织云路1号', province: '江苏省', city: '', district: '望星区' },
  location: here,
  lastSignLocation: { place: '东门', ...here },
  isTaskMode: '客户模式',
  selectedCustomerItem: { id: '8', title: '回访' },
  travelModeItem: { id: '2', text: '公司车辆', travelModeIds: ['2', '5'], vehicleType: 'company', carLicense: 'E1' },
  photo: { file: photo, time: '2027-03-09 14:20' },
  memo: '',
  pictures: [],
};

// Several rows lack two things at once and so fix the order of the faults: position, start, photo,
// plan, travel mode. The row without a start lacks the photo too, yet the start is named.
it.each<[string, Partial<SignInDraft>, string | undefined, SignInKind?]>([
  ['that is complete', {}, undefined],
  ['without an address', { data: { address: '' } }, undefined],
  ['without a position', { data: undefined, lastSignLocation: undefined }, '请到开阔地重新打卡'],
  ['without a start', { lastSignLocation: undefined, photo: undefined }, '请选择考勤起点'],
  ['without a photo', { photo: undefined, selectedCustomerItem: undefined }, '请先拍摄水印照片'],
  ['without a photo, where none is needed', { photo: undefined }, undefined, plain],
  ['for a customer without a plan', { selectedCustomerItem: undefined, travelModeItem: undefined }, '请选择计划'],
  ['for a task without a task', { isTaskMode: '任务模式', selectedCustomerItem: undefined }, undefined],
  ['without a travel mode', { travelModeItem: undefined }, '请选择出行方式'],
  ['with a travel mode of the list', { travelModeItem: { id: '1', text: '高铁' } }, undefined, plain],
  [
    'with a travel mode without ids',
    { travelModeItem: { id: '1', text: '高铁', travelModeIds: [] } },
    '出行方式数据异常，请重新选择',
  ],
])('a sign-in %s', (_, change, text, of = kind) => {
  // The first fault is the one that counts, so the order of the keys matters; a complete draft
  // gives no values and thus undefined.
  expect(Object.values(signInFault({ ...complete, ...change }, of))[0]).toBe(text);
});

/**
 * The parts are written as name=value in sending order, and the cases put them together.
 */
const start = 'CreateUserGuid=u LastPlaceName=东门 LastLongitude=120.6 LastLatitude=31.3';
const place = 'PlaceName=织云路1号 Longitude=120.6 Latitude=31.3';
/**
 * A name may occur twice: each travel mode id is a field of its own.
 */
const car = 'TravelModeIds=2 TravelModeIds=5 CompanyCarCode=E1';
const plan = 'CheckModel=1 Title=回访 JobTaskId=8 JobTaskName=回访';
// The first kind leaves the empty city out, '江苏省,望星区', while the plain one keeps its place,
// '江苏省,,望星区'. Pictures go out as EnclosureUrl for the first and as file for the plain one.
it.each<[string, Partial<SignInDraft>, string, SignInKind?]>([
  ['with a company car', {}, `PlaceCityName=江苏省,望星区 ${start} ${place} ${car} ${plan}`],
  [
    'after an earlier one, by the list, with photos',
    {
      lastSignLocation: { place: '东门', ...here, signTime: '09:00' },
      travelModeItem: { id: '1', text: '高铁' },
      memo: '见',
      pictures: [photo],
    },
    `PlaceCityName=江苏省,,望星区 ${start} LastSignTime=09:00 ${place} ${plan} Memo=见 file=a.png`,
    plain,
  ],
  [
    'for no task, with its stamped photo',
    { isTaskMode: '任务模式', pictures: [photo] },
    `PlaceCityName=江苏省,望星区 ${start} ${place} ${car} Title=pms派工任务 CheckModel=0 EnclosureUrl=a.png`,
  ],
  [
    'for no job',
    { isTaskMode: '售后模式' },
    `PlaceCityName=江苏省,望星区 ${start} ${place} ${car} CheckModel=0 Title=`,
  ],
])('a sign-in %s is sent in this order', (_, change, parts, of = kind) => {
  // A way of zero length and time adds no fields, which is why none of the expected lines has a
  // RoadLength.
  const form = signInForm({ ...complete, ...change }, { roadLength: 0, elapsedTime: 0 }, of);
  // Spreading the form keeps order and repeated names, which an object made from it would lose.
  expect([...form].map(([name, value]) => `${name}=${value instanceof File ? value.name : value}`).join(' ')).toBe(
    parts,
  );
});

it('the way is sent in kilometres and hours, whichever service found it', async () => {
  const there = { latitude: 31.4, longitude: 120.6 };
  const route = (answer: RouteAnswer) => vi.spyOn(HuaweiMapApiService, 'drivingRoute').mockResolvedValueOnce(answer);
  // Metres and seconds: 12345 becomes 12.345 kilometres, and 1800 becomes 0.5 hours.
  const asked = route({ returnCode: '0', routes: [{ paths: [{ distance: 12_345, duration: 1800 }] }] });
  const way = { roadLength: 12.345, elapsedTime: 0.5 };
  // Two calls for the same way at the same time share one request, as the next line proves.
  expect(await Promise.all([mapWay(here, there), mapWay(here, there)])).toEqual([way, way]);
  expect(asked).toHaveBeenCalledOnce();
  // This service gives the duration in minutes, so 30 is the same half hour.
  vi.spyOn(PublicApiService, 'tencentDrivingRoutePlanning').mockResolvedValueOnce({
    status: 0,
    result: { routes: [{ distance: 12_345, duration: 30 }] },
  });
  expect(await publicWay(here, there)).toEqual(way);
  expect([...signInForm(complete, way, kind)].filter(([name]) => /RoadLength|ElapsedTime/.test(name))).toEqual([
    ['RoadLength', '12.345'],
    ['ElapsedTime', '0.5'],
  ]);
  // The way back is a different question, so the answer kept for the way there does not serve it.
  // A refusal gives zeros and is not remembered: the same question finds the route right after.
  route({ returnCode: '6' });
  expect(await mapWay(there, here)).toEqual({ roadLength: 0, elapsedTime: 0 });
  route({ returnCode: '0', routes: [{ paths: [{ distance: 12_345, duration: 1800 }] }] });
  expect(await mapWay(there, here)).toEqual(way);
});

it('the after-sales back end hears only of a visit for one of its jobs', async () => {
  const told = vi.spyOn(AsmApiService, 'fieldCheckInForVelkor').mockResolvedValue(undefined as never);
  const visit: SignInDraft = { ...complete, isTaskMode: '售后模式' };
  // A visit in after-sales mode without a chosen job, about which nothing may be told.
  tellVisit(visit, recordOf(visit));
  const forJob = { ...visit, selectedTaskItem: { jobId: '7', projectName: '检修' } };
  tellVisit(forJob, recordOf(forJob));
  // The call may come later than tellVisit returns, so it is waited for. The exact list of calls
  // then shows that the visit without a job made none.
  await vi.waitFor(() => expect(told).toHaveBeenCalled());
  expect(told.mock.calls).toEqual([[expect.objectContaining({ jobId: '7' })]]);
  // Gives the real method back to whatever runs afterwards.
  told.mockRestore();
});
