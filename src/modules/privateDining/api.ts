import { client } from '@/api/client';
import type { RequestOptions } from '@/api/Request';
import { wallClock } from '@/utils/companyTime';
import { having } from '@/utils/having';
import { asItCame } from '@/utils/normalized';

/** An application for a private dining room, as the lists have it. */
export interface Application {
  id: string;
  code: string;
  operatorName: string;
  createTime: string;
  /** See `states.ts`. */
  status: number;
  /** "2027-03-09" */
  dinnerDate: string;
  /** "12:00:00" */
  dinnerStartTime: string;
  dinnerEndTime: string;
  dinnerNumber: string | number;
  useReason: string;
  cafeteriaApprovalRuleId: string;
  cafeteriaApprovalRuleTitle: string;
}

export interface AuditStep {
  auditUserName: string;
  /** Empty while it waits. */
  auditDate: string | null;
  imageUrl?: string | null;
  /** 0 waits, 1 agreed, 2 disagreed, 3 waits for a word about voiding it. */
  auditStatus: number;
  auditIdea: string | null;
}

export interface FullApplication extends Application {
  operatorImgUrl?: string | null;
  accompanyOperatorInfos: { operatorId: string; operatorName: string; operatorImgUrl?: string | null }[] | null;
  cafeteriaApplicationAuditDetailOutputs: AuditStep[] | null;
  cafeteriaApplicationCopyPersonList: { operatorName: string; imgUrl?: string | null }[] | null;
  imageList: { filePath: string }[] | null;
}

/** Under which rule somebody may apply; it says who approves. */
interface ApprovalRule {
  id: string;
  title: string;
}
export interface ApprovalPerson {
  /** 1 for whoever only gets a copy. */
  type: number;
  operatorName: string;
  imgUrl?: string | null;
  /** What they are, such as "人事经理". */
  name?: string | null;
}

export interface Room {
  id: string;
  code: string;
  name: string;
  /** It can only be booked for a passed application. */
  isNeedApply: boolean;
  /** What is still to come. */
  cafeteriaBookInfoOutDtos: RoomBooking[] | null;
}
export interface RoomBooking {
  realName: string;
  phoneNumber: string;
  applicationStartTime: string;
  applicationEndTime: string;
}

/** A stretch of a room's day; only the time of day counts. */
export interface UseTime {
  startTime: string;
  endTime: string;
  /** 1 is booked, 2 is open for bookings. */
  status: number;
}

export interface OrderedDish {
  foodId: string;
  count: number;
}
interface NewBooking {
  cafeteriaCode: string;
  cafeteriaId: string;
  operatorId: string;
  realName: string;
  /** Instants. */
  mealDay: string;
  bookStartTime: string;
  bookEndTime: string;
  isAppointed: true;
  cafeteriaOrderDetailInputDtos: OrderedDish[];
  /** Only for a room that needs an application. */
  cafeteriaApplicationGuid?: string;
  cafeteriaApprovalRuleId?: string;
}

interface RoomDish {
  id: string;
  foodName: string;
  foodPrice: number | string;
  foodImg?: string | null;
  /** The most of it in one order; 0 for any number. */
  limit: number;
  /** What is on the order already. */
  count: number | null;
}
export interface RoomMenu {
  /** False where the menu is only to look at. */
  enableOrder?: boolean;
  rows: { categoryName: string; cateferiaOrderGuid: string | null; foodInfoDtos: RoomDish[] }[] | null;
}

/** A booking with its dishes. */
export interface RoomOrder {
  id: string;
  /** 0 is to come, 1 was cancelled, 2 is done, 3 is overdue. */
  status: number;
  mealDay: string;
  createTime: string;
  cafeteriaName: string;
  totalPrice: number;
  cancelReason?: string | null;
  cafeteriaOrderDetailListDtos:
    | { imgUrl?: string | null; foodName: string; count: number; totalPrice: number }[]
    | null;
}

const { get, list, post, postList, postQuery, all, postAll } = client();
/** Takes nothing but the options: the server answers for whoever asks. */
const own = <Row>(path: string) => {
  const ask = postAll<undefined, Row>(path);
  return (options?: RequestOptions) => ask(undefined, options);
};
const useTimes = postAll<{ cafeteriaGuid: string; inputDate: string }, UseTime>(
  '/api/Cafeteria/GetCafeteriaUseTimeByGuid',
);

/** Some back ends put the hours on the first day of all, which anywhere else stands for no time. */
function onOneDay(slot: UseTime): UseTime {
  const came = asItCame(slot);
  const hour = (time?: string | null) =>
    time ? `2001-01-01 ${wallClock(String(time).replace(/^0001/, '2001')).split(/[T ]/).at(-1)}` : '';
  return {
    ...slot,
    startTime: hour(slot.startTime ?? came.startTime),
    endTime: hour(slot.endTime ?? came.endTime),
  };
}

/** Private dining rooms, on the main back end. */
export const BXApiService = {
  GetCafeteriaApprovalRuleListByGuid: own<ApprovalRule>('/api/CafeteriaApplication/GetCafeteriaApprovalRuleListByGuid'),
  GetCafeteriaApplicationPerson: all<{ CafeteriaApprovalRuleGuid: string }, ApprovalPerson>(
    '/api/CafeteriaApplication/GetCafeteriaApplicationPerson',
  ),
  CreateOrUpdateCafeteriaApplication: post<FormData>('/api/CafeteriaApplication/CreateOrUpdate'),
  GetCafeteriaApplicationListByPaged: list<{ OperatorGuid: string; status: number | null }, Application>(
    '/api/CafeteriaApplication/GetCafeteriaApplicationListByPaged',
  ),
  GetAuditCafeteriaApplication: postList<{ status: number | null }, Application>('/api/CafeteriaApplication/GetAudit'),
  GetCafeteriaApplicationCafeteriaApplication: get<{ guid: string }, FullApplication | null>(
    '/api/CafeteriaApplication/GetCafeteriaApplication',
  ),
  AuditCafeteriaApplication: post<{ cafeteriaApplicationGuid: string; status: number; auditIdea: string | null }>(
    '/api/CafeteriaApplication/Audit',
  ),

  GetCafeteriaListByPaged: list<undefined, Room>('/api/Cafeteria/GetCafeteriaListByPaged'),
  GetCafeteriaUseTimeByGuid: async (...asked: Parameters<typeof useTimes>) => (await useTimes(...asked)).map(onOneDay),
  /** The user's passed applications that no booking uses yet. */
  BindApplication: own<Application>('/api/CafeteriaOrder/BindApplication'),
  CreateOrderCafeteriaOrder: post<NewBooking>('/api/CafeteriaOrder/CreateOrder'),
  CancelOrderCafeteriaOrder: post<{ cafeteriaId: string; operatorId: string }>('/api/CafeteriaOrder/CancelOrder'),

  AppGetCafeteriaMenuListByPaged: get<{ CafeteriaGuid: string; OperatorGuid: string; Rows: number }, RoomMenu | null>(
    '/api/CafeteriaMenu/AppGetCafeteriaMenuListByPaged',
  ),
  /** The dishes take the place of those that were on the order. */
  UpdateFoodCountCafeteriaOrder: post<{
    cafeteriaOrderId: string;
    cafeteriaId: string;
    cafeteriaOrderDetailInputDtos: OrderedDish[];
  }>('/api/CafeteriaOrder/UpdateFoodCount'),

  GetCafeteriaOrderListByPaged: list<{ OperatorId: string; status: number | null }, RoomOrder>(
    '/api/CafeteriaOrder/GetCafeteriaOrderListByPaged',
  ),
  CancelOrderByGuidCafeteriaOrder: postQuery<{ OrderId: string; reason: string }>(
    '/api/CafeteriaOrder/CancelOrderByGuid',
  ),
  FinishOrderByGuid: postQuery<{ OrderId: string }>('/api/CafeteriaOrder/FinishOrderByGuid'),
};

/** An application as it stands now; nothing where it is gone. */
export const loadApplication = (guid: string) =>
  having(BXApiService.GetCafeteriaApplicationCafeteriaApplication({ guid }), 'id');
