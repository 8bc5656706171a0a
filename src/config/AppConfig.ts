/** The settings that a build takes in. */
export const settingNames: string[] = [];
/** A setting of the build: the environment variable of that name behind "VITE_". The server, which isn't built, reads it itself. */
const given = (name: string, otherwise = '') => {
  settingNames.push(`VITE_${name}`);
  return String((import.meta.env ?? process.env)[`VITE_${name}`] ?? otherwise);
};

/** A page of the sample company, which exists as long as the main back end is played. The build tells the phones. */
const sample = (path: string) =>
  (import.meta.env ? import.meta.env.VITE_REAL_BACK_END : process.env.VELKOR_BASE_URL) ? '' : path;

/**
 * Where the back ends are. Each is an address prefix on the application's own origin; the server forwards it to the
 * real address and adds the keys that no phone may hold (see `server/backEnds.ts`).
 */
export const AppConfig = {
  name: 'Velkor072',
  displayName: 'Velkor072',
  bundleId: given('BUNDLE_ID', 'com.velkor072.office'),
  version: '1.0.0',
  /** How far the company's clocks are from universal time: a table is booked for its noon, wherever the phone is. */
  COMPANY_UTC_OFFSET: given('COMPANY_UTC_OFFSET', '+08:00'),
  BASE_URL: '/main',
  TASK_DISPATCH_BASE_URL: '/dispatch',
  CONTACT_BASE_URL: '/contact',
  /** The picture server: a relative picture path of the main back end is appended to it. */
  PIC_URL: '/pictures/',
  /** The same for the pictures of production dispatching. */
  DISPATCH_BASE_URL: '/work-pictures/',
  PUBLIC_BASE_URL: '/lbs',
  HUAWEI_MAP_API_BASE_URL: '/map',
  HUAWEI_MAP_ROUTE_API_BASE_URL: '/map',
  PLM_BASE_URL: '/plm',
  OCR_IDCARD_URL: '/ocr/rest/160601/ocr/ocr_idcard.json',
  OCR_BUSINESS_LICENSE_URL: '/ocr/rest/160601/ocr/ocr_business_license.json',
  /** Where the web applications of PLM are. */
  PLM_WEB_URLS: given('PLM_WEB_URLS', 'https://plm.velkor072.example,https://plm-report.velkor072.example').split(','),
  /** The web consoles whose waiting sign-in a scanned code confirms, and the prefix that leads to each. */
  CONSOLES: [
    { url: given('KANBAN_URL', 'https://kanban.velkor072.example'), prefix: '/kanban' },
    { url: given('WXZC_URL', 'https://console.velkor072.example'), prefix: '/wxzc' },
  ],
  /** The management back end: approvals, dashboards. */
  BOSS_KANBAN_BASE_URL: '/kanban',
  /** Where the files of approvals are stored. The server adds its key. */
  FILE_SERVICE_BASE_URL: '/files',
  CRM_BASE_URL: '/crm',
  ERP_BASE_URL: '/erp',
  /** The identity service that the CRM, project management, the after-sales service and the expenses share. */
  ERP_LOGIN_URL: '/identity',
  ERP_CLIENT_ID: given('ERP_CLIENT_ID', 'velkor072-mobile'),
  PROJECT_MANAGEMENT_URL: '/project',
  PROJECT_MANAGEMENT_UPLOAD_URL: '/project-files',
  /** The key or path of a picture of project management is put right behind. */
  PROJECT_MANAGEMENT_PIC_URL: '/project-pictures/',
  /** Cost control, and where one signs in to it. */
  COST_BASE_URL: '/cost',
  COST_IAM_BASE_URL: '/cost-accounts',
  /** Salaries and contracts, where one signs in to them, and the store of the signatures. */
  PQ_BASE_URL: '/salary',
  PQ_LOGIN_URL: '/salary-accounts',
  MINIO_ENDPOINT: '/objects',
  /** What expenses and invoices may be for, each with its code. */
  EXPENSE_TYPES: given(
    'EXPENSE_TYPES',
    '00100001:油费补贴,00100002:出差费,00100003:餐费,00100004:住宿费,00100005:交通费,00100009:其他',
  ),
  /** The language model. */
  LLM_BASE_URL: '/llm',

  /** The company's own web applications, which are shown inside this one. */
  SUPPLY_CHAIN_MANAGMENT_URL: given('SUPPLY_CHAIN_MANAGMENT_URL', sample('/sandbox/pages/delivery.html')),
  LIFE_URL: given('LIFE_URL', sample('/sandbox/pages/portal.html')),
  RETURN_REGISTER_URL: given('RETURN_REGISTER_URL', sample('/sandbox/pages/return.html')),
  STATISTICAL_URL: given('STATISTICAL_URL', sample('/sandbox/pages/monitoring.html')),
  TUTORIAL_URL: given('TUTORIAL_URL', '/legal/help.html'),
  /** What visitors open in their own browsers. What names the visitor, or the code of a channel, is put right behind. */
  VISITOR_DETAIL_URL: given('VISITOR_DETAIL_URL', sample('/sandbox/pages/visitor/pass?id=')),
  POSTER_CHECK_IN_URL: given('POSTER_CHECK_IN_URL', sample('/sandbox/pages/visitor/register?code=')),
  SITE_CHECK_IN_URL: given('SITE_CHECK_IN_URL', sample('/sandbox/pages/visitor/register?code=')),
  SELF_VISIT_RECORD_URL: given('SELF_VISIT_RECORD_URL', sample('/sandbox/pages/visitor/register?')),
  /** Where guests read their meal tickets. A ticket is put right behind, hidden by a number that the page knows as well. */
  VELKOR_VOUCHER_URL: given('VELKOR_VOUCHER_URL', sample('/sandbox/pages/canteen/voucher?ticket=')),
  VOUCHER_LINK_KEY: Number(given('VOUCHER_LINK_KEY', '7')),
  /** Further sites of the company's, such as those that the applications lead to. */
  HOSTED_SITES: given('HOSTED_SITES').split(',').filter(Boolean),

  /** Shown before a text message with a code is sent, to tell people from programs. */
  CAPTCHA_PAGE: given('CAPTCHA_PAGE', sample('/sandbox/captcha/demo.html')),
  CAPTCHA_ID: given('CAPTCHA_ID'),
  /** Account names that may sign in on any phone. */
  MAIN_DEVICE_EXEMPT_PHONES: given('MAIN_DEVICE_EXEMPT_PHONES').split(',').filter(Boolean),
  /** The native shell's push service: the application's key there, and whether it is the one for the shops. */
  JPUSH_APP_KEY: given('JPUSH_APP_KEY'),
  JPUSH_PRODUCTION: !!given('JPUSH_PRODUCTION'),
  /** Where the native shell's builds are found. */
  APP_STORE_ID: given('APP_STORE_ID'),
  APK_FILE_NAME: given('APK_FILE_NAME', 'velkor072.apk'),
  UPDATE_URL_PRE: given('UPDATE_URL_PRE'),
  USER_AGREEMENT_ADDRESS: given('USER_AGREEMENT_ADDRESS', '/legal/agreement.html'),
  PRIVACY_POLICY_ADDRESS: given('PRIVACY_POLICY_ADDRESS', '/legal/privacy.html'),
  APP_GROUP_IDENTIFIER_FOR_IOS: given('APP_GROUP_IDENTIFIER_FOR_IOS'),
} as const;

/** The addresses of the company's own web applications. Their sites may talk to this one and learn who uses it. */
export const companySites = [
  AppConfig.SUPPLY_CHAIN_MANAGMENT_URL,
  AppConfig.LIFE_URL,
  AppConfig.RETURN_REGISTER_URL,
  AppConfig.STATISTICAL_URL,
  ...AppConfig.PLM_WEB_URLS,
  ...AppConfig.HOSTED_SITES,
];
