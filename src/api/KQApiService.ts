import { client } from './client';
import type { ApplicationKind, ApplicationState } from './KQConstants';
import type {
  AttendanceDayData,
  CurrentProject,
  CustomerVisitRecord,
  DayDetail,
  FieldSignRecord,
  MemberDay,
  MemberRecord,
  MonthDetail,
  MonthFigures,
  SignRecord,
  TeamDay,
  TeamFigures,
  TeamTenant,
  TrackInfo,
} from './KQTypes';
import type {
  ApplicationRecord,
  ApplicationRule,
  AttachedSign,
  AuditItem,
  GuaranteeRecord,
  LeaveType,
  SupplementRecord,
} from './kqRecords';
import type { DepartmentNode } from './people';
import type {
  AfterSalesJob,
  AttendanceCustomer,
  Car,
  CrmPlan,
  LastOuting,
  LastSign,
  OutingBill,
  TravelMode,
} from './signInTypes';
import type { DayKind, DayTrack, DeviceOverview, Journey, TrackedPerson, TrackPoint } from './trackTypes';

export type * from './KQTypes';

const { get, list, load, post, postList } = client();
const at = (action: string) => `/api/Attendance/${action}`;

type Guid = { operatorGuid: string };
/** Times are "2027-03-09 18:00". */
type Period = Guid & { startTime: string; endTime: string };
/** `Endtime` is the server's own spelling. */
type DayRange = Guid & { StartTime: string; Endtime: string };
/** The members of a department on a day, narrowed down by name and status. */
type MemberQuery = { date: string; depId: string; userName?: string; userStatus?: number };
type MemberOnDay = { userGuid: string; checkTime: string };
type VoidRequest = { id: string; xjReason: string };

type Verdict = 'Passed' | 'Nopass';
interface Decision {
  guid: string;
  /** The applicant. */
  operatorGuid?: string;
  status: Verdict;
  /** The approver. */
  auditGuid: string;
  auditIdea?: string;
}
type Capitalized<Fields> = { [Name in keyof Fields as Capitalize<Name & string>]: Fields[Name] };
type SupplementDecision = { guid: string; auditStates: Verdict; auditReason?: string | null };
type VoidRuling = { id: string; status: 'Passed' | 'Invalid' };

/** The attendance operations of the main back end. */
export const KQApiService = {
  // Clocking in, and the pass code
  FindAttendanceDayRecord: get<Guid & { mobileID?: string }, AttendanceDayData | null>(at('FindAttendanceDayRecord')),
  AddAttendanceDayRecord: post<Guid>(at('AddAttendanceDayRecord')),
  UpdateAttendanceDayRecord: post<Guid>(at('UpdateAttendanceDayRecord')),
  AddAttendanceDayRecordByGpsDevice: post<{ id: string }>(at('AddAttendanceDayRecordByGpsDevice')),
  QrCodeTrackInfoV2: load<TrackInfo | null>(at('QrCodeTrackInfoV2')),
  GetTheBindGpsDeviceInfo: load<{ electric: number } | null>(at('GetTheBindGpsDeviceInfo')),
  /** Takes the whole text of the device's code. */
  UpdateDeviceOperatorInfo: post<{ deviceCode: string }>(at('UpdateDeviceOperatorInfo')),

  // Signing in outside
  /** Today's last field sign-in; `date` is the current moment. */
  GetTheLastSignlocationInfo: get<{ date: string }, LastSign | null>(at('GetTheLastSignlocationInfo')),
  /** The tenant's travel modes. */
  GetTravelModeListByMobile: get<{ tenantId: string }, TravelMode[] | null>(at('GetTravelModeListByMobile')),
  GetCurrentOperatorCarList: load<Car[] | null>(at('GetCurrentOperatorCarList')),
  GetCompanyCarList: load<Car[] | null>(at('GetCompanyCarList')),
  AddAttendanceSignV2: post<FormData>(at('AddAttendanceSignV2')),
  GetLastAttendanceSign: get<{ OperatorGuid: string; BillGuid: string | null }, LastOuting | null>(
    at('GetLastAttendanceSign'),
  ),
  /** "Dimension" is the latitude. */
  AddAttendanceSign: post<Guid & OutingBill & { signInPlace: string; signLongitude: number; signDimension: number }>(
    at('AddAttendanceSign'),
  ),
  EditAttendanceSign: post<
    Guid &
      OutingBill & {
        id: string;
        signInTime: string | null;
        leavePlace: string;
        leaveLongitude: number;
        leaveDimension: number;
      }
  >(at('EditAttendanceSign')),
  ListAttendanceCustomerInfos: get<{ Search: string }, AttendanceCustomer[] | null>(at('ListAttendanceCustomerInfos')),
  /** The days are "2027-03-09". */
  ListCRMCustomerTaskInfos: get<{ search: string; startDate: string; endDate: string }, CrmPlan[] | null>(
    at('ListCRMCustomerTaskInfos'),
  ),
  /** When somebody signed in for a CRM plan on a day, and when they left. */
  ThirdGetTwoTimePoints: get<{ dispatchId: string; day: string }, { startTime?: string; endTime?: string } | null>(
    at('ThirdGetTwoTimePoints'),
  ),
  ListERPCustomerTaskInfos: get<{ search: string }, AfterSalesJob[] | null>(at('ListERPCustomerTaskInfos')),
  AddOrEditCustomerInfo: post<object>(at('AddOrEditCustomerInfo')),

  // Statistics, calendars and the team's day
  MyKaoQin: get<Guid & { date: string }, MonthFigures | null>(at('MyKaoQin')),
  MyKaoQinDetail: get<Guid & { date: string }, MonthDetail | null>(at('MyKaoQinDetail')),
  MyKaoQinDetailByDate: get<Guid & { date: string }, DayDetail | null>(at('MyKaoQinDetailByDate')),
  GetUserSignRecord: get<{ date: string; operatorGuid?: string }, SignRecord[] | null>(at('GetUserSignRecord')),
  TeamKaoQinInfo: get<{ date: string; depId: string | null }, TeamDay | null>(at('TeamKaoQinInfo')),
  GetTeamTenantList: load<TeamTenant[] | null>(at('GetTeamTenantList')),
  TeamGetDepartmentTree: get<{ tenantId: number }, DepartmentNode[] | null>(at('TeamGetDepartmentTree')),
  TeamManageKaoQinDataInfo: get<{ date: string; depId: string }, TeamFigures | null>(at('TeamManageKaoQinDataInfo')),
  TeamManageUserList: list<MemberQuery, MemberRecord>(at('TeamManageUserList')),
  /** The same members by the days on which they came. */
  TeamManageUserRanking: list<MemberQuery, MemberRecord>(at('TeamManageUserRanking')),
  /** Nothing for somebody who has left. */
  TeamManageUserForDayInfo: get<MemberOnDay, MemberDay | null>(at('TeamManageUserForDayInfo')),
  TeamManageUserForWaitAuditInfo: get<MemberOnDay, { typeName: string; billDate: string }[] | null>(
    at('TeamManageUserForWaitAuditInfo'),
  ),
  TeamManageUserForProjectInfo: get<MemberOnDay, CurrentProject[] | null>(at('TeamManageUserForProjectInfo')),

  // Customer visits
  /** With an `Id` it changes the record. */
  CreateOrUpdateCustomerInfo: post<FormData>(at('CreateOrUpdateCustomerInfo')),
  /** `Id` is the writer's; without it everybody's records come. */
  GetCustomerInfoList: get<{ Id?: string; StartTime: null; EndTime: null }, CustomerVisitRecord[] | null>(
    at('GetCustomerInfoList'),
  ),
  GetCustomerInfo: get<{ guid: string }, CustomerVisitRecord | null>(at('GetCustomerInfo')),

  // Positions and tracks
  AddLocationAssistanceInfo: post<object>(at('AddLocationAssistanceInfo')),
  ReportVkGpsLocationInfo: post<{
    deviceId: string | null;
    positionTime: string;
    lat: number;
    lng: number;
    isGPS: number;
  }>(at('ReportVkGpsLocationInfo')),
  GetUserDeviceNavigationTrack: get<{ operatorId: string; searchDate: string; TenantId: string }, TrackPoint[] | null>(
    at('GetUserDeviceNavigationTrack'),
  ),
  GetTravelRecordInfo: get<{ operatorId: string; searchDate: string; TenantId: string }, Journey[] | null>(
    at('GetTravelRecordInfo'),
  ),
  GetTodayHistoryInfo: get<{ searchDate: string; operatorGuid: string | null }, TrackPoint[] | null>(
    at('GetTodayHistoryInfo'),
  ),
  GeneratingTripPathInfo: get<{ searchDate: string; operatorId: string | null }, DayTrack | null>(
    at('GeneratingTripPathInfo'),
  ),
  ThisTimeBindGpsDeviceUserList: get<{ searchDate?: string; type: DayKind }, TrackedPerson[] | null>(
    at('ThisTimeBindGpsDeviceUserList'),
  ),
  GetOnTimeDeviceLocationInfo: load<DeviceOverview | null>(at('GetOnTimeDeviceLocationInfo')),

  // Applications: what every kind answers and takes
  GetMyAudit: get<
    { auditstates: ApplicationState[]; operatorGuid: string; typestrs: ApplicationKind[] },
    AuditItem[] | null
  >(at('GetMyAudit')),
  AttendanceSignList: list<Guid, FieldSignRecord>(at('AttendanceSignList')),

  // Approving; each answers something once it is done
  /** Nothing unless it is, or was, this approver's turn. */
  GetMyAuditDetail: get<Guid & { type: ApplicationKind; billGuid: string }, Record<string, unknown> | null>(
    at('GetMyAuditDetail'),
  ),
  AuditProposal: post<Decision>(at('AuditProposal')),
  AuditOverWork: post<Decision | Capitalized<Decision>>(at('AuditOverWork')),
  AuditOut: post<Decision>(at('AuditOut')),
  AuditAttendanceTrip: post<Decision>(at('AuditAttendanceTrip')),
  /** "Passed" keeps the application, "Invalid" voids it. */
  AuditProposalWaitingInvalid: post<VoidRuling>(at('AuditProposalWaitingInvalid')),
  AuditOverWorkWaitingInvalid: post<VoidRuling>(at('AuditOverWorkWaitingInvalid')),
  AuditOutWaitingInvalid: post<VoidRuling>(at('AuditOutWaitingInvalid')),
  AuditAttendanceTripWaitingInvalid: post<VoidRuling>(at('AuditAttendanceTripWaitingInvalid')),
  GetDayRecordByGuid: get<{ guid: string }, SupplementRecord | null>(at('GetDayRecordByGuid')),
  AuditAttendanceDayRecord: post<SupplementDecision>(at('AuditAttendanceDayRecord')),
  AuditAttendanceDayOutSign: post<SupplementDecision>(at('AuditAttendanceDayOutSign')),

  // Vouching for colleagues
  PageGuaranteeInfos: postList<{ Status: boolean }, GuaranteeRecord>(at('PageGuaranteeInfos')),
  EditGuaranteeInfo: post<FormData>(at('EditGuaranteeInfo')),

  // Applying: the rules of a form, and the forms themselves
  GetTypeList: get<{ status: 'Used' }, LeaveType[] | null>(at('GetTypeList')),
  GetAuditAndCopyPersonAndTimes: get<Guid, ApplicationRule | null>(at('GetAuditAndCopyPersonAndTimes')),
  GetOverWorkAuditAndCopyPerson: get<Guid, ApplicationRule | null>(at('GetOverWorkAuditAndCopyPerson')),
  GetAttendanceOutAuditAndCopyPerson: get<Guid, ApplicationRule | null>(at('GetAttendanceOutAuditAndCopyPerson')),
  GetTripAuditAndCopyPerson: get<Guid, ApplicationRule | null>(at('GetTripAuditAndCopyPerson')),
  GetOperatorRule: get<{ OperatorGuid: string }, ApplicationRule | null>(at('GetOperatorRule')),
  CountTimes: get<Period, number>(at('CountTimes')),
  CountOverWorkTimes: get<Period, number>(at('CountOverWorkTimes')),
  AddProposal: post<object>(at('AddProposal')),
  AddOverWork: post<object>(at('AddOverWork')),
  AddAttendanceOut: post<object>(at('AddAttendanceOut')),
  AddAttendanceTrip: post<object>(at('AddAttendanceTrip')),
  ApplyDayRecord: post<object>(at('ApplyDayRecord')),
  ApplyDayOutSign: post<FormData>(at('ApplyDayOutSign')),
  ChooseSign: get<{ OperatorGuid: string }, AttachedSign[] | null>(at('ChooseSign')),

  // One's own applications
  GetProposalList: list<Guid, ApplicationRecord>(at('GetProposalList')),
  GetOverWorkList: list<Guid, ApplicationRecord>(at('GetOverWorkList')),
  GetOutList: list<Guid, ApplicationRecord>(at('GetOutList')),
  GetTripList: list<Guid, ApplicationRecord>(at('GetTripList')),
  GetDayRecordReListByPage: list<DayRange, SupplementRecord>(at('GetDayRecordReListByPage')),
  GetDayOutSignReListByPage: list<DayRange, SupplementRecord>(at('GetDayOutSignReListByPage')),
  GetProposalByGuid: get<{ proposalGuid: string }, ApplicationRecord | null>(at('GetProposalByGuid')),
  GetOverWorkByGuid: get<{ overWorkGuid: string }, ApplicationRecord | null>(at('GetOverWorkByGuid')),
  /** Takes the id under the overtime's key. */
  GetOutByGuid: get<{ overWorkGuid: string }, ApplicationRecord | null>(at('GetOutByGuid')),
  GetTripByGuid: get<{ tripGuid: string }, ApplicationRecord | null>(at('GetTripByGuid')),
  CancelProposal: post<{ proposalGuid: string }>(at('CancelProposal')),
  CancelOverWork: post<{ overWorkGuid: string }>(at('CancelOverWork')),
  CancelAttendanceOut: post<{ outGuid: string }>(at('CancelAttendanceOut')),
  CancelAttendanceTrip: post<{ tripGuid: string }>(at('CancelAttendanceTrip')),
  InvalidProposal: post<VoidRequest>(at('InvalidProposal')),
  InvalidOverWork: post<VoidRequest>(at('InvalidOverWork')),
  InvalidAttendanceOut: post<VoidRequest>(at('InvalidAttendanceOut')),
  InvalidAttendanceTrip: post<VoidRequest>(at('InvalidAttendanceTrip')),
};
