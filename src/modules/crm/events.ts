import { AppEventNames } from '@/events/app';
import { event } from '@/events/bus';

/** After these the CRM's open lists and records load again. */
export const CrmRefreshEvents = {
  /** Customers, leads or opportunities have another owner. */
  CUSTOMER_RECEIVE_REFRESH: event('customerReceiveRefresh'),
  /** A follow plan was made for a customer, a lead or an opportunity. */
  FOLLOW_PLAN_ADD_FOR_CLUE_OR_OPPORTUNITY_REFRESH: event('FollowPlanAddForClueOrOpportunityRefresh'),
  FOLLOW_PLAN_EDIT_FOR_CLUE_OR_OPPORTUNITY_REFRESH: event('FollowPlanEditForClueOrOpportunityRefresh'),
  /** The visit of a plan is registered; it carries the `dispatchId`. */
  VISIT_REGISTERED: event<string>('crmVisitRegistered'),
  CUSTOMER_REFRESH: event('crmCustomerRefresh'),
  /** A contact, a stakeholder or a salesperson came or went. */
  CONTACT_REFRESH: event('crmContactRefresh'),
  LEAD_REFRESH: event('crmLeadRefresh'),
  OPPORTUNITY_REFRESH: event('crmOpportunityRefresh'),
  /** An intent confirmation form was filed, decided or allotted. */
  INTENT_FORM_REFRESH: event('crmIntentFormRefresh'),
  /** Somebody has decided about a document. */
  AUDIT_REFRESH: event('crmAuditRefresh'),
  FOLLOW_RECORD_REFRESH: event('crmFollowRecordRefresh'),
  /** A present to a customer was registered or changed. */
  GIFT_REFRESH: event('crmGiftRefresh'),
  /** An expense claim or one of its invoices was changed. */
  EXPENSE_EDIT_REFRESH: event('expenseEditRefresh'),
  /** Expense claims were submitted. */
  BATCH_COMMIT_EXPENSE_REFRESH: event('batchCommitExpenseRefresh'),
  /** What visits earn is another amount now. */
  RULE_REFRESH: event('crmRuleRefresh'),
};

/** Others change what is open, and somebody else may have signed in to the CRM: every list and record listens to these. */
export const fromOutside = [AppEventNames.CRM_LOGIN_SUCCESS, AppEventNames.CATCH_UP];

/** Plans came, went, or somebody did something about one. */
export const planChanges = [
  CrmRefreshEvents.FOLLOW_PLAN_ADD_FOR_CLUE_OR_OPPORTUNITY_REFRESH,
  CrmRefreshEvents.FOLLOW_PLAN_EDIT_FOR_CLUE_OR_OPPORTUNITY_REFRESH,
  CrmRefreshEvents.AUDIT_REFRESH,
  AppEventNames.ADD_ATTENDANCE_SIGN_V2_REFRESH,
  ...fromOutside,
];
