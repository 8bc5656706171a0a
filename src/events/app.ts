import { event } from './bus';

/** The application-wide events; none carries a payload. */
export const AppEventNames = {
  /** The main back end refused the token: the sign-in appears. Not to be confused with the error code of that name. */
  ERROR_TOKEN_EXPIRED: event('appTokenExpired'),
  /** Another page of this browser has signed in somebody else: this one can't go on. */
  OTHER_PERSON: event('otherPerson'),
  /** The application's own server doesn't know any more who signed in: this session has ended. */
  SIGN_IN_LOST: event('signInLost'),
  PM_TOKEN_OVER_DUE: event('pmTokenOverDue'),
  CRM_TOKEN_OVER_DUE: event('crmTokenOverDue'),
  AFTER_SALES_MAINTENANCE_TOKEN_OVER_DUE: event('afterSalesMaintenanceTokenOverDue'),
  ERP_TOKEN_OVER_DUE: event('erpTokenOverDue'),
  SALARY_TOKEN_OVER_DUE: event('salaryTokenOverDue'),
  /** The PLM pages may be opened. */
  PLM_LOGIN_SUCCESS: event('PlmLoginSuccess'),
  MESSAGE_READ: event('messageRead'),
  /** Others may have changed what is shown: a notification came, or the person has come back to the application. */
  CATCH_UP: event('catchUp'),
  /** Midnight at the company has passed: `useToday` answers another day. */
  NEW_DAY: event('newDay'),
  /** What the screens show may be old (`api/changes`). */
  CHANGED: event('changed'),
  UPDATE_ABBREVIATION: event('updateAbbreviation'),
  /** The person has arranged the widgets of their workbench. */
  WIDGET_ORDER_CHANGED: event('widgetOrderChanged'),
  CREATE_OR_UPDATE_BANNER: event('createOrUpdateBanner'),
  CREATE_ATTENDANCE_NOTICE_REFRESH: event('createAttendanceNoticeRefresh'),
  CHECK_IN__HOME_ATTENDANCE_REFRESH: event('checkInHomeAttendanceRefresh'),
  ADD_ATTENDANCE_SIGN_V2_REFRESH: event('addAttendanceSignV2Refresh'),
};
