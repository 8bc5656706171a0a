import { event } from './bus';

/** The attendance events; none carries a payload unless its type says so. */
export const KQEvents = {
  PROPOSAL_EDIT_FINISHED_REFRESH: event('ProposalEditFinishedRefresh'),
  OVERWORK_EDIT_FINISHED_REFRESH: event('OverWorkEditFinishedRefresh'),
  OUT_EDIT_FINISHED_REFRESH: event('OutEditFinishedRefresh'),
  TRIP_EDIT_FINISHED_REFRESH: event('TripEditFinishedRefresh'),
  CUSTOMER_INFO_EDIT_FINISHED_REFRESH: event('CustomerInfoEditFinishedRefresh'),
  /** An approver has decided an application. */
  PASSAUDIT_OPERATOR_FINISHED_REFRESH: event('passAuditOperatorFinishedRefresh'),
  /** A make-up punch or a field sign-in supplement was filed. */
  SUPPLEMENT_CHECK_REFRESH: event('SupplementCheckRefresh'),
  ADD_OR_EDIT_CUSTOMER_INFO_REFRESH: event('AddOrEditCustomerInfoRefresh'),
  /** A guarantor has answered. */
  EDIT_GUARANTEE_INFO_REFRESH: event('EditGuaranteeInfoRefresh'),
  /** Something changed in a member's day. */
  REFRESH_ATTENDANCE_MANAGEMENT: event('refreshAttendanceManagement'),
};
