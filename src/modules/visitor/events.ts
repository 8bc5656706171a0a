import { event } from '@/events/bus';

/** What the visitor screens tell one another, after the server has taken a change. */
export const FKEventNames = {
  /** An invitation was made, changed or completed. */
  ADD_OR_EDIT_WX_INVITATION_RECORD: event('addOrEditInvitationRecord'),
  /** An invitation was approved or refused. */
  PASS_OR_REFUSE_AUDIT_INCITATION_RECORD: event('passOrRefuseAuditInvitationRecord'),
  /** An identity card was added to a visit. */
  EDIT_VISITORS_RECORD_MEMBER: event('EditVisitorRecordMember'),
  BEGIN_TO_RECEIVERE_REFRESH_LIST: event('beginToReceiveRefreshList'),
  FINISH_RECEIVE_REFRESH_LIST: event('FinishReceiveRefreshList'),
  ADD_VISITOR_RECORD_BUSINESS_REFRESH_LIST: event('AddVisitorRecordBusinessRefreshList'),
  /** A reception level or a kind of visitor was added or renamed. */
  ADDOREDITATTRVALUETENANT: event('AddOrEditAttrValueTenant'),
  /** There are more people whom visitors may come to see. */
  ADD_SETTING_SELECTED_INTERVIEWEE: event('AddSettingSelectedInterviewee'),
  EDIT_SYS_CONFIG_REFRESH: event('EditSysConfigRefresh'),
};
