import type { PassCode } from '@/api/BaseApiService';
import type { ApplicationKind } from '@/api/KQConstants';
import type { CustomerVisitRecord } from '@/api/KQTypes';
import type { ApplicationRecord, AttachedSign, AuditTarget, GuaranteeRecord, SupplementRecord } from '@/api/kqRecords';
import type { PickedPerson } from '@/api/people';
import type { AfterSalesJob, AttendanceCustomer, CrmPlan, RelatedBill } from '@/api/signInTypes';
import type { TravelChoice } from '@/api/travelModes';
import { route } from '@/navigation/route';
import type { OwnKind } from './applications/own';
import type { SignInParams } from './field/SignInForm';
import type { VisitPlace } from './field/visit';
import type { Industry } from './field/WorkOutsideSelectIndustry';
import type { ShownMember } from './team/memberStatus';

const audit = (type: ApplicationKind, id: string, screen: () => Promise<unknown>) =>
  route<{ item: AuditTarget; title?: string }>({ title: '审批详情', screen, example: { item: { id, type } } });

const guarantee = (type: ApplicationKind) =>
  route<{ item: GuaranteeRecord; title?: string }>({
    title: '担保详情',
    screen: () => import('./guarantees/KQGuaranteeDetail'),
    example: { item: { id: '1', billId: '1', type, operatorName: '马秀兰', status: false } },
  });

/** The attendance screens: one folder for each thing that people do. */
export const routes = {
  // Clocking in
  AttendanceClock: route({ title: '打卡', screen: () => import('./clock/AttendanceClock') }),
  AttendanceMultiClock: route({ title: '多点打卡', screen: () => import('./clock/AttendanceMultiClock') }),
  AttendanceClockPro: route({ title: '地图打卡', screen: () => import('./clock/AttendanceClockPro') }),
  AttendanceClockByScanEquipment: route({
    title: '扫码打卡',
    screen: () => import('./clock/AttendanceClockByScanEquipment'),
  }),

  // The pass
  MyPassQrCode: route({ title: '我的通行证', screen: () => import('./pass/MyPassQrCode2') }),
  MyPassQrCodeLarge: route<{ item?: { codeResult?: PassCode; companyName?: string } } | undefined>({
    title: '二维码',
    screen: () => import('./pass/MyPassQrCodeLarge'),
  }),

  // Signing in outside
  WorkOutsideSignRedesign: route<SignInParams | undefined>({
    title: '外勤打卡',
    screen: () => import('./field/WorkOutsideSignRedesign'),
  }),
  WorkOutsideSignRedesignWatermark: route<SignInParams | undefined>({
    title: '外勤打卡',
    screen: () => import('./field/WorkOutsideSignRedesignWatermark'),
  }),
  WorkOutsideSign: route({ title: '签到', screen: () => import('./field/WorkOutsideSign') }),
  WorkOutsideSelectTravelMode: route<{
    tenantId: string;
    selected?: TravelChoice;
    returnData?: (answer: TravelChoice) => void;
  }>({
    title: '出行方式',
    screen: () => import('./field/WorkOutsideSelectTravelMode'),
    example: { tenantId: '1', returnData: () => {} },
  }),
  WorkOutsideSelectCustomer: route<
    | {
        selectedCustomerItem?: AttendanceCustomer;
        locationData?: VisitPlace;
        returnData?: (customer: AttendanceCustomer) => void;
      }
    | undefined
  >({ title: '请选择', screen: () => import('./field/WorkOutsideSelectCustomer') }),
  WorkOutsideSelectCrmPlan: route<
    { selectedCustomerItem?: CrmPlan; locationData?: VisitPlace; returnData?: (plan: CrmPlan) => void } | undefined
  >({ title: '请选择', screen: () => import('./field/WorkOutsideSelectCrmPlan') }),
  WorkOutsideSelectAsmTask: route<
    | { selectedTaskItem?: AfterSalesJob; locationData?: VisitPlace; returnData?: (job: AfterSalesJob) => void }
    | undefined
  >({ title: '请选择', screen: () => import('./field/WorkOutsideSelectAsmTask') }),
  WorkOutsideSelectOrder: route<{ returnData: (bill: RelatedBill) => void }>({
    title: '关联申请',
    screen: () => import('./field/WorkOutsideSelectOrder'),
    example: { returnData: () => {} },
  }),
  WorkOutsideSelectIndustry: route<{
    selectedIndustryItem?: Industry;
    returnData: (industry: Industry) => void;
  }>({
    title: '所属行业',
    screen: () => import('./field/WorkOutsideSelectIndustry'),
    example: { returnData: () => {} },
  }),
  AddOrEditCustomerInfo: route<{ locationData?: VisitPlace } | undefined>({
    title: '添加客户',
    screen: () => import('./field/AddOrEditCustomerInfo'),
  }),

  // Statistics and calendars
  StatisticalList: route({ title: '我的考勤', screen: () => import('./statistics/StatisticalList') }),
  StatisticalCheckCalendar: route<{ currentDate?: Date | string } | undefined>({
    title: '考勤月历',
    screen: () => import('./statistics/StatisticalCheckCalendar'),
  }),
  StatisticalCheckCalendarPro: route({
    title: '打卡月历',
    screen: () => import('./statistics/StatisticalCheckCalendarPro'),
  }),
  AttendanceDailyList: route({ title: '团队日报', screen: () => import('./statistics/AttendanceDailyList') }),

  // The team
  AttendanceManagement: route({ title: '团队考勤', screen: () => import('./team/AttendanceManagement') }),
  AttendanceUserDetail: route<{
    user: ShownMember;
    /** The day, "2027-03-09". */
    checkTime: string;
    /** Runs after something in the member's day has changed. */
    callback?: () => void;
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

  // Customer visits, and what one signed in for outside
  KQCustomerVisitReminder: route<{ item?: CustomerVisitRecord } | undefined>({
    title: '拜访登记',
    screen: () => import('./visits/KQCustomerVisitReminder'),
  }),
  KQCustomerVisitorsList: route({ title: '我的拜访', screen: () => import('./visits/KQCustomerVisitorsList') }),
  KQAllCustomerVisitorsList: route({
    title: '全部拜访',
    screen: () => import('./visits/KQAllCustomerVisitorsList'),
  }),
  KQCustomerVisitorsDetail: route<{ item: { id: string }; isMySelf?: boolean; title?: string }>({
    screen: () => import('./visits/KQCustomerVisitorsDetail'),
    example: { item: { id: '1' }, title: '陈志远' },
  }),
  AttendanceSignList: route({ title: '我的签到', screen: () => import('./visits/AttendanceSignList') }),
  FieldClockingRules: route({ title: '', screen: () => import('./visits/FieldClockingRules') }),

  // Applying
  AskForLeave: route<{ item?: ApplicationRecord } | undefined>({
    title: '请假',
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
  DepartmentList: route<{ backLevelNum: number; chosen?: PickedPerson[] }>({
    title: '选择加班人员',
    screen: () => import('./applications/DepartmentList'),
    example: { backLevelNum: 1 },
  }),
  EditEmployeeWorkOverTime: route<{ item: PickedPerson; onRemove: () => void }>({
    title: '加班人员',
    screen: () => import('./applications/EditEmployeeWorkOverTime'),
    example: { item: { id: '1', realName: '马秀兰' }, onRemove: () => {} },
  }),
  AssociatedMultiSignList: route<{
    associatedOrder?: ReadonlyMap<string, AttachedSign> | null;
    returnData?: (chosen: Map<string, AttachedSign>) => void;
  }>({
    title: '多选关联签到单',
    screen: () => import('./applications/AssociatedMultiSignList'),
    example: { returnData: () => {} },
  }),
  SupplementCheckIn: route<
    | {
        /** The day, "2027-03-09"; today without it. */
        time?: string;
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
    screen: () => import('./applications/ApplicationCenter'),
  }),
  ApplyList: route({ title: '我的申请', screen: () => import('./applications/ApplyList') }),
  ApplyDetail: route<{ type: OwnKind; item: { id: string }; title: string }>({
    screen: () => import('./applications/ApplyDetail'),
    example: { type: 'Proposal', item: { id: '1' }, title: '请假单' },
  }),
  DayRecordReListByPage: route({ title: '我的签到', screen: () => import('./applications/DayRecordReListByPage') }),
  WorkOutsideSignRedesignSupplementList: route({
    title: '我的签到',
    screen: () => import('./applications/WorkOutsideSignRedesignSupplementList'),
  }),
  WorkOutsideSignRedesignSupplementDetail: route<{ item: SupplementRecord }>({
    title: '外勤补签',
    screen: () => import('./guarantees/WorkOutsideSignRedesignSupplementDetail'),
    example: { item: { id: '19', operatorGuid: '', signPlace: '昆山华阳模具', reason: '到达后忘记签到' } },
  }),

  // Approving
  ApprovalList: route<{ typestrs?: ApplicationKind[] } | undefined>({
    title: '我的审批',
    screen: () => import('./approvals/ApprovalList'),
  }),
  ApprovalList2: route({ title: '我的审批', screen: () => import('./approvals/ApprovalList2') }),
  AuditDetail: audit('Proposal', '26', () => import('./approvals/AuditDetail')),
  SupplementCheckInDetail: audit('DayRecord', '17', () => import('./approvals/SupplementCheckInDetail')),
  SupplementOutSignDetail: audit('OutSign', '24', () => import('./approvals/SupplementOutSignDetail')),

  // Vouching for colleagues; the application decides what there is to see
  KQGuaranteeList: route({ title: '我的担保', screen: () => import('./guarantees/KQGuaranteeList') }),
  KQGuaranteeDetail: guarantee('Proposal'),
  KQGuaranteeSupplementDetail: guarantee('DayRecord'),
  KQGuaranteeOutSignDetail: guarantee('OutSign'),
};
