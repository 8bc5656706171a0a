import { event } from './bus';

/** The attendance events; none carries a payload unless its type says so. */
export const KQEvents = {
  /** An approver has decided an application. */
  PASSAUDIT_OPERATOR_FINISHED_REFRESH: event('passAuditOperatorFinishedRefresh'),
  /** A guarantor has answered. */
  EDIT_GUARANTEE_INFO_REFRESH: event('EditGuaranteeInfoRefresh'),
};
