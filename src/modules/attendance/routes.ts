/*
 * Ties each attendance screen name to its title, its component and the type of its parameters.
 * Components are imported by function, so a screen's code is loaded when it is first needed. Where
 * route has a second type argument, it is what the screen answers with to whoever opened it.
 * Entries whose parameters are required carry an example of them. The names are what push and the
 * tests use to open screens, so a renamed key has to be changed there too.
 */
import type { PassCode } from '@/api/BaseApiService';
import type { ApplicationKind } from '@/api/KQConstants';
import type { ApplicationRecord, AttachedSign, AuditTarget, GuaranteeRecord, SupplementRecord } from '@/api/kqRecords';
import type { TravelChoice } from '@/api/travelModes';
import { route } from '@/navigation/route';
import type { PickedPerson } from '@/utils/people';
import type { OwnKind } from './applications/own';
import type { CustomerVisitRecord } from './customerVisits/api';
import type { AfterSalesJob, AttendanceCustomer, CrmPlan, RelatedBill } from './field/api';
import type { Industry } from './field/pickers/WorkOutsideSelectIndustry';
import type { SignInParams } from './field/SignInForm';
import type { VisitPlace, VisitRecord } from './field/visit';
import type { ShownMember } from './team/memberStatus';

/**
 * Approval screens share title and parameters and differ in kind and component. The arguments also
 * make the example: 'DayRecord' and '17' give an item with id '17' and type 'DayRecord'.
 */
const audit = (type: ApplicationKind, id: string, screen: () => Promise<unknown>) =>
  route<{ item: AuditTarget; title?: string }>({ title: '审批详情', screen, example: { item: { id, type } } });

/**
 * Builds a sample request whose own id differs from that of its application: billId '13' gives id
 * '13-1'. The two must not be mixed up, since loadDraft finds the request by id while answerForm
 * sends both.
 */
const guarantee = (type: ApplicationKind, billId: string) =>
  route<{ item: GuaranteeRecord; title?: string }>({
    title: '担保详情',
    // The component is fixed here, unlike in audit, so the three vouching names open the same
    // screen and a change to it shows under each of them.
    screen: () => import('./guarantees/KQGuaranteeDetail'),
    example: { item: { id: `${billId}-1`, billId, type, operatorName: '林晓梅', status: false } },
  });

/** The attendance screens: one folder for each thing that people do. */
export const routes = {
  // Clocking in
  AttendanceClock: route({ title: '打卡', screen: () => import('./clock/AttendanceClock') }),
  AttendanceMultiClock: route({ title: '多点打卡', screen: () => import('./clock/AttendanceMultiClock') }),
  AttendanceClockPro: route({ title: '地图打卡', screen: () => import('./clock/AttendanceClockPro') }),
  AttendanceClockByScanEquipment: route({
    title: '扫码打卡',
    // MyPassQrCode2 looks for a menu entry with this screen's name before it asks for the device's
    // battery.
    screen: () => import('./clock/AttendanceClockByScanEquipment'),
  }),

  // The pass
  MyPassQrCode: route({ title: '我的通行证', screen: () => import('./pass/MyPassQrCode2') }),
  MyPassQrCodeLarge: route<{ item?: { codeResult?: PassCode; companyName?: string } } | undefined>({
    title: '二维码',
    // Every level of the parameters may be missing, and the screen then leaves out the code. The
    // pass replaces them while this screen is in front, so they must not be taken as fixed from
    // the time of opening.
    screen: () => import('./pass/MyPassQrCodeLarge'),
    example: { item: { codeResult: { code: 'VELKOR-PASS-20418' }, companyName: '启衡精密' } },
  }),

  // Signing in outside
  WorkOutsideSignRedesign: route<SignInParams | undefined, VisitRecord>({
    title: '外勤打卡',
    screen: () => import('./field/WorkOutsideSignRedesign'),
  }),
  WorkOutsideSignRedesignWatermark: route<SignInParams | undefined, VisitRecord>({
    title: '外勤打卡',
    // Parameters and answer are the same as for WorkOutsideSignRedesign, so a caller can open
    // either and handle the VisitRecord alike.
    screen: () => import('./field/WorkOutsideSignRedesignWatermark'),
  }),
  WorkOutsideSign: route({ title: '外出签到', screen: () => import('./field/WorkOutsideSign') }),
  AttendanceSignList: route({ title: '外勤签到记录', screen: () => import('./field/AttendanceSignList') }),
  FieldClockingRules: route({ title: '', screen: () => import('./field/FieldClockingRules') }),

  // What such a sign-in is for, and how one came
  WorkOutsideSelectTravelMode: route<{ tenantId: string; selected?: TravelChoice }, TravelChoice>({
    title: '出行方式',
    // The tenant is required, while the present choice may be left out; the answer has the same
    // type as that choice and can be passed in again next time.
    screen: () => import('./field/pickers/WorkOutsideSelectTravelMode'),
    example: { tenantId: '1' },
  }),
  WorkOutsideSelectCrmPlan: route<{ selectedCustomerItem?: CrmPlan } | undefined, CrmPlan>({
    title: '选择计划',
    screen: () => import('./field/pickers/WorkOutsideSelectCrmPlan'),
  }),
  WorkOutsideSelectAsmTask: route<{ selectedTaskItem?: AfterSalesJob } | undefined, AfterSalesJob>({
    title: '选择派工单',
    screen: () => import('./field/pickers/WorkOutsideSelectAsmTask'),
  }),
  WorkOutsideSelectOrder: route<undefined, RelatedBill>({
    title: '关联申请',
    // Takes nothing in. The undefined has to be written out because the answer is the second type
    // argument.
    screen: () => import('./field/pickers/WorkOutsideSelectOrder'),
  }),
  WorkOutsideSelectCustomer: route<
    { selectedCustomerItem?: AttendanceCustomer; locationData?: VisitPlace } | undefined,
    AttendanceCustomer
  >({ title: '选择客户', screen: () => import('./field/pickers/WorkOutsideSelectCustomer') }),
  WorkOutsideSelectIndustry: route<{ selectedIndustryItem?: Industry } | undefined, Industry>({
    title: '所属行业',
    screen: () => import('./field/pickers/WorkOutsideSelectIndustry'),
  }),
  AddOrEditCustomerInfo: route<{ locationData?: VisitPlace } | undefined, AttendanceCustomer>({
    title: '添加客户',
    // Answers with the same type as WorkOutsideSelectCustomer, so a customer just added can be
    // used like one picked from the list.
    screen: () => import('./field/pickers/AddOrEditCustomerInfo'),
  }),

  // One's own days and months
  StatisticalList: route({ title: '我的考勤', screen: () => import('./statistics/StatisticalList') }),
  StatisticalCheckCalendar: route<{ currentDate?: Date | string } | undefined>({
    title: '考勤月历',
    // The date may come as a Date or as a string, so the screen has to cope with both.
    screen: () => import('./statistics/StatisticalCheckCalendar'),
  }),
  StatisticalCheckCalendarPro: route({
    title: '打卡月历',
    screen: () => import('./statistics/StatisticalCheckCalendarPro'),
  }),

  // The team
  AttendanceDailyList: route({ title: '团队日报', screen: () => import('./team/AttendanceDailyList') }),
  AttendanceManagement: route({ title: '团队考勤', screen: () => import('./team/AttendanceManagement') }),
  AttendanceUserDetail: route<{
    /**
     * The member comes with the status words and colour already settled, not as a bare id.
     */
    user: ShownMember;
    /** The day, "2027-03-09". */
    checkTime: string;
  }>({
    title: '成员考勤',
    screen: () => import('./team/AttendanceUserDetail'),
    example: {
      user: {
        userGuid: 'a0b1c2d3-0000-4000-8000-000000000001',
        userName: '林晓梅',
        source: 1,
        statusText: '在岗',
        statusColor: 'done',
      },
      checkTime: '2026-12-30',
    },
  }),

  // Contacts with customers
  KQCustomerVisitReminder: route<{ item?: Pick<CustomerVisitRecord, 'id'> } | undefined>({
    title: '拜访登记',
    // Only the id of a visit is promised, so the screen cannot count on other fields of the record
    // being passed.
    screen: () => import('./customerVisits/KQCustomerVisitReminder'),
  }),
  KQCustomerVisitorsList: route({ title: '我的拜访', screen: () => import('./customerVisits/KQCustomerVisitorsList') }),
  KQAllCustomerVisitorsList: route({
    title: '全部拜访',
    screen: () => import('./customerVisits/KQAllCustomerVisitorsList'),
  }),
  KQCustomerVisitorsDetail: route<{ item: { id: string }; isMySelf?: boolean; title?: string }>({
    // Has no title of its own; one may come with the parameters, as the name in the example does.
    screen: () => import('./customerVisits/KQCustomerVisitorsDetail'),
    example: { item: { id: '1' }, title: '陈志远' },
  }),

  // Applying
  AskForLeave: route<{ item?: ApplicationRecord } | undefined>({
    title: '请假',
    // This and the next three forms take the same optional record, so each must also open with
    // nothing given.
    screen: () => import('./applications/AskForLeave'),
  }),
  WorkOvertime: route<{ item?: ApplicationRecord } | undefined>({
    title: '加班',
    screen: () => import('./applications/WorkOvertime'),
  }),
  WorkOutside: route<{ item?: ApplicationRecord } | undefined>({
    title: '外出',
    screen: () => import('./applications/WorkOutside'),
  }),
  BusinessTrip: route<{ item?: ApplicationRecord } | undefined>({
    title: '出差',
    screen: () => import('./applications/BusinessTrip'),
  }),
  DepartmentList: route<{ chosen?: PickedPerson[] } | undefined, PickedPerson[]>({
    title: '选择加班人员',
    // Takes and answers with a whole list of people, so the answer can serve as the next chosen.
    screen: () => import('./applications/DepartmentList'),
  }),
  /** Answers with the id of whom it removed. */
  EditEmployeeWorkOverTime: route<{ item: PickedPerson }, string>({
    title: '加班人员',
    screen: () => import('./applications/EditEmployeeWorkOverTime'),
    example: { item: { id: '1', realName: '马秀兰' } },
  }),
  AssociatedMultiSignList: route<{ associatedOrder?: AttachedSign[] } | undefined, AttachedSign[]>({
    title: '多选关联签到单',
    screen: () => import('./applications/AssociatedMultiSignList'),
  }),
  SupplementCheckIn: route<
    | {
        /** The day, "2027-03-09"; today without it. */
        time?: string;
        /**
         * The capitals matter: these two keys differ in style from time and item, and a caller who
         * writes them otherwise passes nothing. Null is allowed as well as leaving them out.
         */
        CheckInTime?: string | null;
        CheckOutTime?: string | null;
        auditReason?: string | null;
        item?: SupplementRecord;
      }
    | undefined
  >({ title: '补卡', screen: () => import('./applications/SupplementCheckIn') }),
  WorkOutsideSignRedesignSupplement: route({
    title: '外勤补签',
    screen: () => import('./applications/WorkOutsideSignRedesignSupplement'),
  }),

  // One's own applications
  ApplicationCenter: route({
    title: 'attendance.application_center',
    // A dotted key instead of the words themselves, so it has to be translated before it is shown.
    screen: () => import('./applications/ApplicationCenter'),
  }),
  ApplyList: route<{ tab?: string } | undefined>({
    title: '我的申请',
    screen: () => import('./applications/ApplyList'),
  }),
  ApplyDetail: route<{ type: OwnKind; item: Pick<ApplicationRecord, 'id' | 'status'>; title: string }>({
    // The title is required here because the entry has none. The example leaves out the status, so
    // the screen must manage with an id alone.
    screen: () => import('./applications/ApplyDetail'),
    example: { type: 'Proposal', item: { id: '1' }, title: '请假单' },
  }),
  DayRecordReListByPage: route<{ day?: string } | undefined>({
    title: '补卡记录',
    screen: () => import('./applications/DayRecordReListByPage'),
  }),
  WorkOutsideSignRedesignSupplementList: route<{ day?: string } | undefined>({
    title: '补签记录',
    screen: () => import('./applications/WorkOutsideSignRedesignSupplementList'),
  }),
  WorkOutsideSignRedesignSupplementDetail: route<{ item: SupplementRecord }>({
    title: '外勤补签',
    // Takes the whole record, where ApplyDetail takes an id and a status.
    screen: () => import('./applications/WorkOutsideSignRedesignSupplementDetail'),
    example: { item: { id: '19', operatorGuid: '', signPlace: '昆山华阳模具', reason: '到达后忘记签到' } },
  }),

  // Approving
  ApprovalList: route<{ typestrs?: ApplicationKind[] } | undefined>({
    title: '考勤审批',
    screen: () => import('./approvals/ApprovalList'),
  }),
  ApprovalList2: route({ title: '考勤审批', screen: () => import('./approvals/ApprovalList2') }),
  AuditDetail: audit('Proposal', '26', () => import('./approvals/AuditDetail')),
  SupplementCheckInDetail: audit('DayRecord', '17', () => import('./approvals/SupplementCheckInDetail')),
  SupplementOutSignDetail: audit('OutSign', '24', () => import('./approvals/SupplementOutSignDetail')),

  // Vouching for colleagues; the application decides what there is to see
  KQGuaranteeList: route<{ tab?: string } | undefined>({
    title: '我的担保',
    // The tab is named by its Chinese label, as in the test that opens this list at 已担保; renaming
    // a tab breaks such callers.
    screen: () => import('./guarantees/KQGuaranteeList'),
  }),
  KQGuaranteeDetail: guarantee('Trip', '13'),
  KQGuaranteeSupplementDetail: guarantee('DayRecord', '15'),
  KQGuaranteeOutSignDetail: guarantee('OutSign', '19'),
};
