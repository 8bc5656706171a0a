/*
 * Declares the screens for applying for, approving and booking a private dining room and for
 * ordering its dishes, each with its title, the parameters it takes and, for some, the answer it
 * gives back. Every screen sits behind a dynamic import, so its code is fetched when it is asked
 * for and not with this table. Screens that can't open without a parameter carry an example, built
 * from the one application and the one room below.
 */
import type { Terms } from '@/modules/food/public';
import { route } from '@/navigation/route';
import type { Application, FullApplication, Room } from './api';
import type { ChosenTime } from './book/slots';

/**
 * Shared by the examples of the application screens. The day and the times are separate fields
 * here, while the bookings of a room carry both in one string.
 */
const application: Application = {
  id: '1',
  code: 'BX270302001',
  operatorName: '周建国',
  createTime: '2027-03-02 09:12:00',
  status: 0,
  dinnerDate: '2027-03-09',
  dinnerStartTime: '17:30:00',
  dinnerEndTime: '19:30:00',
  dinnerNumber: '8',
  useReason: '宏远机械来厂验收二号线，验收后晚餐',
  cafeteriaApprovalRuleId: '1',
  cafeteriaApprovalRuleTitle: '部门接待',
};
/**
 * One booking from 12:00 to 13:00 is included, so screens that show who has reserved the room have
 * something to draw.
 */
const room: Room = {
  id: '3',
  code: 'BX-201',
  name: '竹韵',
  isNeedApply: false,
  cafeteriaBookInfoOutDtos: [
    {
      realName: '许曼',
      phoneNumber: '13812906010',
      applicationStartTime: '2027-03-09 12:00:00',
      applicationEndTime: '2027-03-09 13:00:00',
    },
  ],
};

/**
 * What the time screen is given: the room is required, while the other two only matter when an
 * application led there.
 */
interface AskedTime {
  item: Room;
  /** The time of an application was taken. */
  applicationTimeErr?: boolean;
  /** The day to open on, "2027-03-09". */
  dinnerDate?: string;
}
/**
 * Builds a new route on each call. The two entries that use it share screen, title and types but
 * remain separate routes, and both answer with a ChosenTime.
 */
const chooseTime = () =>
  route<AskedTime, ChosenTime>({
    title: '选择时间',
    screen: () => import('./book/BXReceptionRoomCalendarTimelineSelect'),
    example: { item: room },
  });

/** Private dining rooms: one folder for each thing that people do. */
export const routes = {
  // Applying, and deciding about it
  BXReceptionMealApplyCreate: route<{ item?: FullApplication | null } | undefined>({
    title: '申请使用包厢',
    screen: () => import('./apply/BXReceptionMealApplyCreate'),
  }),
  BXReceptionMealApplyList: route<{ index?: number } | undefined>({
    title: '申请记录',
    screen: () => import('./apply/BXReceptionMealApplyList'),
  }),
  BXReceptionMealApplyDetail: route<{ item: Pick<Application, 'id'> }>({
    title: '申请详情',
    screen: () => import('./apply/BXReceptionMealApplyDetail'),
    example: { item: application },
  }),
  BXReceptionMealAuditList: route({ title: '包厢审批', screen: () => import('./apply/BXReceptionMealAuditList') }),
  BXReceptionMealAuditDetail: route<{ item: Pick<Application, 'id'> }>({
    title: '审批详情',
    screen: () => import('./apply/BXReceptionMealAuditDetail'),
    example: { item: application },
  }),

  // Booking a room
  BXReceptionRoomBookList: route({ title: '预订包厢', screen: () => import('./book/BXReceptionRoomBookList') }),
  BXReceptionRoomApplicationSubscribe: route<{ item: Room }>({
    title: '预约包厢',
    screen: () => import('./book/BXReceptionRoomApplicationSubscribe'),
    example: { item: room },
  }),
  BXReceptionRoomApplicationSelect: route<
    { application: Application[]; selectApplicationItem?: Application | null },
    Application
  >({
    title: '选择申请单',
    screen: () => import('./book/BXReceptionRoomApplicationSelect'),
    example: { application: [application] },
  }),
  // The same screen, so that the first choice and a later one each have their own answer
  BXReceptionRoomCalendarTimelineSelect: chooseTime(),
  BXReceptionRoomCalendarTimelineSelect2: chooseTime(),
  BXReceptionRoomReservedPersonList: route<{ item: Room }>({
    title: '预约人',
    screen: () => import('./book/BXReceptionRoomReservedPersonList'),
    example: { item: room },
  }),

  // Choosing the dishes, and following the bookings
  BXOrderServeMealList: route<{ item: Room }>({
    title: '预点餐',
    screen: () => import('./dishes/BXOrderServeMealList'),
    example: { item: room },
  }),
  BXServeMealOrderConfirm: route<
    Partial<Terms> & {
      /**
       * May be absent or null, so the screen can't count on an order being named. The spelling is
       * part of the contract with whoever opens it.
       */
      cateferiaOrderGuid?: string | null;
      cafeteriaItem: Room;
    }
  >({
    title: '确认订单',
    screen: () => import('./dishes/BXServeMealOrderConfirm'),
    example: { cafeteriaItem: room },
  }),
  BXServeMealOrderRecordList: route<{ index?: number } | undefined>({
    title: '我的订单',
    screen: () => import('./orders/BXServeMealOrderRecordList'),
  }),
};
