/**
 * Texts that codes and screens exchange. No value occurs inside another, so that a scanned code means one thing only.
 */
export const AppConstants = {
  /** What a QR code begins with, by what it is for. */
  LOGIN_BY_SCAN: 'velkor:web-login:',
  LOGIN_BY_SCAN_IN_FOOD: 'velkor:canteen-login:',
  LOGIN_BY_SCAN_IN_BOSS_KANBAN: 'velkor:kanban-login:',
  LOGIN_BY_SCAN_IN_WXZC: 'velkor:console-login:',
  /** A face-to-face approval: followed by JSON with `type` and `id`. */
  MIAN_QIAN: 'velkor:face-to-face:',
  WAI_QIN_SHE_BEI_CODE: 'velkor:field-device:',
  PMS_SPECIAL_TASK_AUDIT: 'velkor:special-task:',
  /** An expense document: followed by JSON with `id` and perhaps `auditStatus`. */
  ERP_EXPENSE_AUDIT: 'velkor:expense-document:',
  PLM_DATA_REPORT_TO_WEB: 'velkor:plm-report:',
  SCAN_TO_PAY: 'scanToPay',
  DOCUMENT_ADD_SUPPORTING_MATERIAL: 'velkor:supporting-material',

  /** What the map point picker is opened for. */
  COUNTRYWIDE_ADDRESS_ADJUST: 'countrywideAddressAdjust',
  CURRENT_LOCATION_ADDRESS_ADJUST: 'currentLocationAddressAdjust',
} as const;
