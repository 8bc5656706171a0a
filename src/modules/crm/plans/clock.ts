import { refusal } from '@/api/ApiException';
import { filesRootOf, uploadInto } from '@/api/fileGroups';
import { quiet } from '@/api/Request';
import { getLegacyTravelModeParams, type LegacyTravelMode } from '@/api/travelModes';
import {
  type AddressRecord,
  getCurrentLocationWithAddress,
  NO_ADDRESS,
  type PositionFix,
} from '@/location/LocationUtils';
import { toMapPoint } from '@/location/map/MapPathUtils';
import { companyNow, companyToday } from '@/utils/companyTime';
import dayjs from '@/utils/dayjs';
import { CrmApi } from '../api';
import { PlanApi } from './api';
import { loadDay } from './load';
import { isClosed, isDesk } from './planState';
import type { CalendarPlan } from './records';

const POSITION_LIMIT = 20_000;

/** The plans of a day as the server has them now. */
async function plansOfDay(date: string): Promise<CalendarPlan[]> {
  const month = await PlanApi.cALGetMonthPlanList(
    { Date: dayjs(date).format('YYYY-MM-01'), Filter: '', PagingSearchClose: true },
    quiet,
  );
  if (!Array.isArray(month)) throw refusal('计划状态加载失败，请重试');
  return month
    .filter((group) => group.date && dayjs(group.date).format('YYYY-MM-DD') === date)
    .flatMap(({ planList = [] }) => planList);
}

/** Lists may cut a long text off. */
function isSameText(...texts: (string | undefined)[]) {
  const [a = '', b = ''] = texts.map((text) => text?.replace(/(…|\.{2,})$/, ''));
  return a.startsWith(b) || b.startsWith(a);
}

/** Fails unless a visit may begin: nobody is at two customers' at a time, and the plan may have changed meanwhile. */
export async function assertCanStartWorkPlanClock(plan: CalendarPlan, date = companyToday()) {
  const plans = await plansOfDay(date);
  const open = plans.find((each) => !isDesk(each) && each.isClocked && !each.isSignedOut);
  if (open) throw refusal(`请先完成“${open.content || '已签到计划'}”的打卡签退`);
  const now = plans.find(({ dispatchId }) => dispatchId === plan.dispatchId);
  const isOther = now?.content && !isSameText(now.content, plan.content);
  if (!now || isOther || now.isSignedOut || isDesk(now) || isClosed(now)) throw refusal('计划状态已变更，请刷新后操作');
}

/** What the field sign-in knows when it is sent. */
interface SignInFields extends LegacyTravelMode {
  address: string;
  pictures?: File[];
  lastSignTime?: string;
  dispatchId?: string;
  date: string;
}

/** Begins a visit. One of which the answer was lost, now or at an earlier try, has begun. */
const begin = (body: Parameters<typeof PlanApi.TaskClockBegin>[0]) =>
  PlanApi.TaskClockBegin(body, quiet).catch(async (error) => {
    const plan = await loadDay({ dispatchId: body.id }, body.date).catch(() => undefined);
    if (plan?.isClocked) return true;
    throw error;
  });

/** Tells the CRM that a visit begins, with the photo. Answering false means that it refuses. */
export async function submitWorkPlanClock(fields: SignInFields) {
  const { dispatchId: id = '', date, address, lastSignTime, pictures = [] } = fields;
  const body = { id, date, address, lastSignTime, ...getLegacyTravelModeParams(fields) };
  if (!pictures.length) return begin(body);
  const oldFkId = await CrmApi.controlId(quiet);
  await uploadInto(CrmApi, oldFkId, pictures, quiet);
  return begin({ ...body, filesRoot: filesRootOf(oldFkId) });
}

/** Where a position is, in words: without a map service by its coordinates. */
function wordsOf({ address, addressError, ...fix }: PositionFix & AddressRecord) {
  const place = address?.trim();
  if (place && place !== NO_ADDRESS && !addressError) return place;
  const at = toMapPoint(fix);
  return at && `北纬${at.latitude.toFixed(5)}，东经${at.longitude.toFixed(5)}`;
}

/** Where the phone is now, in words. */
const addressHere = (signal: AbortSignal) =>
  new Promise<string>((resolve, reject) => {
    const end = (settle: () => void) => {
      clearTimeout(limit);
      // A position may be known before the request has returned what ends it.
      queueMicrotask(() => cancel());
      settle();
    };
    const fail = (text: string) => end(() => reject(refusal(text)));
    const limit = setTimeout(() => fail('签退定位超时，请重试'), POSITION_LIMIT);
    const cancel = getCurrentLocationWithAddress(
      { showLoadingTag: true, timeout: 15_000 },
      (fix) => {
        const place = wordsOf(fix);
        if (place) end(() => resolve(place));
        else fail('签退地址获取失败，请重新定位');
      },
      ({ message }) => fail(message || '签退定位失败，请重试'),
    );
    signal.addEventListener('abort', () => fail('签退已取消'));
  });

/** Ends a visit where the phone is now. It is cancelled by aborting `signal`, until it is sent. */
export async function startWorkPlanSignOut({ dispatchId: id = '' }: CalendarPlan, date: string, signal: AbortSignal) {
  const signOutAddress = await addressHere(signal);
  const signOutTime = dayjs(companyNow()).format('YYYY-MM-DDTHH:mm:ss');
  const answer = await PlanApi.taskClockFinish({ id, date, signOutTime, signOutAddress }, quiet);
  if (answer !== true) throw refusal('签退失败，请重试');
}
