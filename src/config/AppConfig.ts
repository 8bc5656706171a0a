/**
 * Where the back ends are. Each is an address prefix on the application's own origin; the server forwards it to the
 * real address and adds the keys that no phone may hold (see `server/backEnds.ts`).
 */
export const AppConfig = {
  name: 'Velkor072',
  displayName: 'Velkor072',
  version: '1.0.0',
  BASE_URL: '/main',
  TASK_DISPATCH_BASE_URL: '/dispatch',
  CONTACT_BASE_URL: '/contact',
  /** The picture server: a relative picture path of the main back end is appended to it. */
  PIC_URL: '/pictures/',
  PUBLIC_BASE_URL: '/lbs',
  HUAWEI_MAP_API_BASE_URL: '/map',
  HUAWEI_MAP_ROUTE_API_BASE_URL: '/map',
  PLM_BASE_URL: '/plm',
  OCR_IDCARD_URL: '/ocr/rest/160601/ocr/ocr_idcard.json',
  OCR_BUSINESS_LICENSE_URL: '/ocr/rest/160601/ocr/ocr_business_license.json',
  CRM_BASE_URL: '/crm',
  ERP_BASE_URL: '/erp',
} as const;
