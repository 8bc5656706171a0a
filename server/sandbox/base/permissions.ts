/*
 * Works out from a person's role and department which functions they may open. The names stand in
 * blocks of text, one for each circle of people; permissionsOf picks the blocks that apply, splits
 * them into names and drops repeats, and the yes-or-no check searches that same list. Nothing is
 * kept between calls, so a changed role or department counts from the next call on. A name that
 * stands in none of the picked blocks is refused.
 */
import type { Person } from './company';

/**
 * Any run of spaces or line breaks parts two names, so the layout is free. Names are compared to
 * the letter, capitals included. An employee outside D2 gets this block and no other.
 */
const everybody = `
  AttendanceDayRecord WorkOutsideSignRedesign MyPassQrCode SupplementCheckIn DayRecordReListByPage
  WorkOutsideSignRedesignSupplement WorkOutsideSignRedesignSupplementList AttendanceProposal AttendanceOverWork
  AttendanceOut AttendanceTrip AdministrativeVehicleRequest AdministrativeSealRequest AdministrativeOfficeSupplyRequest
  ApplyList GuaranteeList StatisticalList StatisticalCheckCalendar
  myMessageListPermissions myStatisticalPermissions myApplyListPermissions myReturnWorkApplyListPermissions
  myWorkOutSignListPermissions
  ErpMyReimbursementList FileLoanApply FileLoanApplyList PaySlipHistoryList ContractSignList
  FSOrderMealsList FSMyOrderList FSTransferOrderPublicAreas FSMealTimeEnquiry FSBalanceEWallet FSVelkorScanToPay
  FSCouponsList FSTransparentKitchenLive FSHelpOrderMealList
  PGReportingWorkAdd PGReportingWorkMyRecordsList PGPaySheetList RWReportingWorkAdd RWReportingWorkMyRecordsList
  RWPaySheetList
  SMProductCatalogueList SMProductOrdersList SMScanCodeConfirmReceipt SMShippingAddressList
  WeChatInvitedKanban InvitationCardBoxList ScanEquipmentCode RepairManReleaseList
  HealthMonitoringApplyList ReturnRegister ReturnWorkApplyList
  PMSpecialMissionList ErpReimbursementOverview
  AsmRepairAppointmentAdd AsmMyRepairList AsmCustomerEvaluationList`;

/**
 * Goes to everyone in D2 whatever their role, and to administrators. Its four BX names stand among
 * those of the leaders too, because leaders of other departments don't get this block.
 */
const salesDepartment = `
  SalesWorkbench Customer TrackList CrmBusinessList CrmClueRegister CrmIntentConfirmationForm FollowPlan
  CrmPlanCalendar CrmCustomerPlanList CrmCombineTaskList CrmSpecialMissionList CrmNearbyCustomers CrmMyExpensesList
  CrmGiftRegistrationList CrmMessageCenter
  KQCustomerVisitReminder KQCustomerVisitorsList BusinessContactList
  BXReceptionMealApply BXReceptionRoomBookList BXReceptionMealApplyList BXServeMealOrderRecordList`;

/**
 * Takes both the role of leader and department D2, unless the person is an administrator: a leader
 * in D12 gets none of these, nor does an employee in D2.
 */
const salesLeaders = `
  CrmIntentAllot CrmApproveList CrmEmployeePlanInquiry CrmTodayFieldPlanList CrmEmployeeDynamicmMonitoringList
  CrmIntentSearch CrmManHourStatistics CrmTargetResultStatisticsList CrmPotentialCustomersStatisticsList
  CrmgYearlyMonthlySalesAmount CrmRule`;

/**
 * Given to every role but "employee", so administrators have these too, and a role added later
 * would get them without further change.
 */
const leaders = `
  KaoQinAudit ReturnWorkAudit ApprovalTransferPending ApprovalApplicationNodePending AttendanceDailyList
  AttendanceManagement HistoricalTrack ApprovalWorkbenchHomeRoute ErpReimbursementAuditList ErpTemporaryAuthList
  FileLoanApprovalList QGStaffSecondment
  FSDeptHelpOrderMealList FSDeptAllHelpOrderCancelList FSCreateAuthDeptMealTicketInfo FSMealTicketProgress
  BXReceptionMealApply BXReceptionRoomBookList BXReceptionMealApplyList BXServeMealOrderRecordList
  BXReceptionMealAuditList
  PGDispatchWorkAdd PGMyDispatchingTaskList PGReportingWorkByGroupList PGReportingWorkAddByAgent
  PGReportingWorkByAgentRecordsList PGReportingWorkAuditList0 PGReportingWorkMergeAuditList
  PGReportingWorkApprovalRecordsList
  RWReportingWorkAddByAudit RWReportingWorkAuditList RWReportingWorkApprovalRecordsList RWProductionSchedule
  VisitorAuditList VisitorRecordList
  HealthMonitoringHome HealthMonitoringAuditList ReturnWorkAuditList
  AsmMyAssignedJobList AsmMyCollaborativeJobList`;

/** Those who lead people in the workshops. */
const workshopLeaders = `DevContactList`;

/**
 * DevContactList has to stand here as well: the workshop leaders' block asks for the role
 * "leader", which an administrator doesn't have.
 */
const administrators = `
  AttendanceClockPro AttendanceMultiClock AttendanceClockByScanEquipment WorkOutsideSignRedesignWatermark
  WorkOutsideSign ApplicationCenter StatisticalCheckCalendarPro FieldContinuousPositioningSwitch RealtimeGPSDeviceQuery
  KQAllCustomerVisitorsList
  FSCanteenListForVornak FSOrderMealsGovList FSOrderMealsUserNoList FSOrderMealsSchoolList
  FSMyOrderGroupReservationList FSMyOrderOverdueCancelableList FSSchoolMyOrderList FSBalanceRecharge
  FSTransactionRecordList FSMealSurveyPageList FSHomeSchoolCircle FSSchoolPeiCanDiaryAdd
  FSDeptHelpOrderMealListForVornak FSDeptHelpOrderRecordEntranceList FSDeptAllHelpOrderRecordEntranceList
  FSBatchHelpOrderMealList FSDeptAllHelpOrderMealList FSCreateVelkorMealTicketInfo FSVelkorMealTicketRecordList
  FSMobileScanRechargeOrPayResult FSScanDepartureAccount FSMenuConfigurationHome FSProcurementPlanList
  FSPurchasingReport FSFoodMaterialsBuyRecordsList FSMealOrderStatistical FSMealOrderStatisticalForCanteen
  FSOrderMealsConfirmData FSTakeFoodProgress FSScanBreakRulesTakeFood FSSettingMealsTimeList
  PMProjectMonitoringCenter
  CEODashboard ScheduleListPage BossTaskList AnnouncementList EnterpriseBannerManagement
  QGWorkbenchConfigScreen QGStaffMobilize QGCompanyFileData SettingEnterpriseShortName EnterpriseMail
  PGReportingWorkAddDirectly PGReportingWorkAddAudit PGReportingWorkAddSupplement PGReportingWorkAddSupplementAuth
  PGReportingWorkAddDirectlySupplement PGSweepCodeAuthorization PGReportingWorkAuditList1 PGReportingWorkAuditList2
  PosterInvitedKanban OnSiteInvitedKanban SecurityGuardValidationScan VisitorReceptionRoom VisitorBusinessReceiptList
  VisitorBookList VisitorSetting
  TetRobot NewWarranty NewUpkeepList MaintenanceJobList UpKeepJobList MaintenanceEfficiency BeginToRepair Straffing
  FaultTypesList SettingUpkeepTaskList WBEquipmentTypeSettingPagedList WBEquipmentManagement InputDevice
  CustomerContactList DevContactList SupplyChainManagement DataAssistant MonitoringPlatform`;

/** Whether a person may open a function. */
export const may = (person: Person, permission: string) =>
  permissionsOf(person).some(({ name }) => name === permission);

/** The functions that a person may open: by department, and a leader's and an administrator's on top. */
export function permissionsOf({ role, departmentId }: Pick<Person, 'role' | 'departmentId'>) {
  // The department plays no part for this role: an administrator in D3 gets both sales blocks as
  // well.
  const administrator = role === 'administrator';
  // A condition that fails leaves false in the list, which adds no names. A leader in D11 ends up
  // with the blocks for everybody, leaders and workshop leaders; one in D2 has the two sales
  // blocks in place of the last. Without the trim, a block that opens with a line break would
  // yield an empty first name.
  const names = [
    everybody,
    (administrator || departmentId === 'D2') && salesDepartment,
    (administrator || (role === 'leader' && departmentId === 'D2')) && salesLeaders,
    role !== 'employee' && leaders,
    role === 'leader' && departmentId !== 'D2' && workshopLeaders,
    administrator && administrators,
  ].flatMap((group) => (group ? group.trim().split(/\s+/) : []));
  // Blocks overlap: for a leader in D2 the name BXReceptionMealApply comes from two of them and is
  // told once, at its first place.
  return [...new Set(names)].map((name) => ({ name }));
}
