import { sendToStore } from './objectStore';
import { isConsole, letConsoleIn, nameCaller, signInBy, type Vouch } from './ownName';

/**
 * The back ends as the phones know them: an address prefix on the application's own origin, and the setting that holds
 * the real address. While the main one has no address, the sandbox plays all that have none.
 */
export interface BackEnd {
  /** The setting with the address. */
  address: string;
  /** Served before anybody has signed in: so many requests a minute from one network. */
  open?: number;
  /** The only paths for which that holds. The others want somebody who has signed in. */
  openPaths?: string[];
  /** It hands out files under names of their own, beside its operations or in place of them. */
  files?: true | 'only';
  /** The operations that take a password or a code, so many times a minute from one person or for one account. */
  passwords?: Record<string, SignIn>;
  /** The settings with its keys. Whatever it answers, no phone gets to see them. */
  keys?: string[];
  /** The settings with the names that belong to the keys, and are no secret. */
  names?: string[];
  /** Headers with the keys that no phone may hold, for a path, or all that there are. */
  headers?: (path?: string) => { authorization?: string };
  /** The query fields with the keys that no phone may hold. */
  query?: () => Record<string, string>;
  /** For a store that wants requests signed by a key, which itself stays here. */
  send?: (request: Request) => Promise<Response>;
  /** What stands between the address and each path. */
  folder?: () => string;
  /**
   * The back ends whose files it fetches by itself, or keeps the addresses of. It is told the real ones, phones only
   * know those of this server.
   */
  fetchesFrom?: string[];
  /** The request in which this server gives its word for the person who signed in, where it gives one. */
  vouch?: Vouch;
  /** It knows people by this server's word alone, also where it is played. */
  wantsWord?: boolean;
  /** Whether a path is one of a web console, whose paths nobody here knows. */
  isConsole?: (path: string) => boolean;
  /** Paths that begin like this have an address of their own, and take their key in the query. */
  parts?: Record<string, { address: string; key: string }>;
}

/** What an operation takes that signs somebody in, or changes how they do. Nothing else goes on. */
export interface SignIn {
  /** The field that says whose password or code it is. */
  account: string;
  /** The others. */
  fields: string;
  /** It takes a form, and besides passwords other grants, which no phone needs. */
  grant?: true;
}

/** A setting of the server: the environment variable of that name behind "VELKOR_". */
export const env = (name: string) => process.env[`VELKOR_${name}`] ?? '';

const TOKEN = '/api/iam/oauth2/token';
/** The identity service of the cost-control or the salary service. It knows the application by a key of its own. */
const accounts = (key: string, authorization: () => string): Omit<BackEnd, 'address'> => ({
  keys: [key],
  passwords: { [TOKEN]: { account: 'username', fields: 'password', grant: true } },
  headers: (path = TOKEN) => (path === TOKEN ? { authorization: authorization() } : {}),
});

/** The operations of the main back end that sign somebody in. */
export const signIns = ['/api/Operator/Login', '/api/Operator/SMSLogin'];

export const backEnds: Record<string, BackEnd> = {
  main: {
    address: 'BASE_URL',
    open: 600,
    openPaths: [
      ...signIns,
      '/api/Operator/SendLoginVerificationCode',
      '/api/Operator/ValidateCaptcha',
      '/api/Operator/CheckIsMainDevice',
      '/api/Operator/SwitchMainDevice',
      '/api/Operator/resetPwd',
      '/api/Operator/accountTrial',
      '/api/System/getUpdateFileInfo',
    ],
    passwords: {
      '/api/Operator/Login': { account: 'credential', fields: 'password deviceId tid' },
      '/api/Operator/SMSLogin': {
        account: 'credential',
        fields: 'verificationCode verificationKey tenantId deviceId',
      },
      '/api/Operator/SwitchMainDevice': {
        account: 'phoneNumber',
        fields: 'deviceId verificationCode verificationKey tenantId',
      },
      // Each request sends somebody a text message.
      '/api/Operator/SendLoginVerificationCode': { account: 'PhoneNumber', fields: '' },
      '/api/Operator/resetPwd': { account: 'phoneNumber', fields: 'newPwd verificationCode verificationKey' },
      '/api/Operator/changePwd': { account: 'userGuid', fields: 'oldPwd newPwd' },
      '/api/Operator/accountTrial': {
        account: 'phoneNumber',
        fields: 'name socialCreditNo realName verificationCode verificationKey',
      },
      '/api/Cafeteria/BindClient': { account: 'phoneNumber', fields: 'verificationCode verificationKey' },
    },
    files: true,
  },
  pictures: { address: 'PIC_URL', open: 600, files: 'only' },
  'work-pictures': { address: 'DISPATCH_BASE_URL', open: 600, files: 'only' },
  dispatch: { address: 'TASK_DISPATCH_BASE_URL', files: true },
  contact: { address: 'CONTACT_BASE_URL', files: true },
  kanban: { address: 'KANBAN_BASE_URL', fetchesFrom: ['files'], vouch: nameCaller, isConsole },
  files: {
    address: 'FILE_SERVICE_BASE_URL',
    keys: ['FILE_SERVICE_ACCESS_KEY'],
    query: () => ({ accessKey: env('FILE_SERVICE_ACCESS_KEY') }),
    fetchesFrom: ['files'],
  },
  wxzc: { address: 'WXZC_BASE_URL', vouch: letConsoleIn, isConsole },
  crm: { address: 'CRM_BASE_URL', fetchesFrom: ['crm'], files: true },
  identity: {
    address: 'ERP_LOGIN_URL',
    passwords: {
      '/connect/token': { account: 'username', fields: 'password __tenant client_id scope', grant: true },
    },
  },
  erp: { address: 'ERP_BASE_URL', fetchesFrom: ['erp'], files: true },
  project: { address: 'PROJECT_MANAGEMENT_URL', files: true },
  'project-files': { address: 'PROJECT_MANAGEMENT_UPLOAD_URL' },
  'project-pictures': { address: 'PROJECT_MANAGEMENT_PIC_URL', files: 'only' },
  cost: { address: 'COST_BASE_URL' },
  'cost-accounts': {
    address: 'COST_IAM_BASE_URL',
    ...accounts('COST_IAM_AUTHORIZATION', () => env('COST_IAM_AUTHORIZATION')),
  },
  salary: { address: 'PQ_BASE_URL', fetchesFrom: ['objects'] },
  'salary-accounts': {
    address: 'PQ_LOGIN_URL',
    names: ['OAUTH_CLIENT_ID'],
    ...accounts('OAUTH_CLIENT_SECRET', () => {
      const client = `${env('OAUTH_CLIENT_ID')}:${env('OAUTH_CLIENT_SECRET')}`;
      return `Basic ${Buffer.from(client).toString('base64')}`;
    }),
  },
  objects: {
    address: 'MINIO_ENDPOINT',
    names: ['MINIO_BUCKET', 'MINIO_ACCESS_KEY'],
    keys: ['MINIO_SECRET_KEY'],
    folder: () => `/${env('MINIO_BUCKET')}`,
    send: (request) =>
      sendToStore(request, {
        name: env('MINIO_BUCKET'),
        region: env('MINIO_REGION') || 'us-east-1',
        id: env('MINIO_ACCESS_KEY'),
        secret: env('MINIO_SECRET_KEY'),
      }),
  },
  lbs: { address: 'PUBLIC_BASE_URL' },
  map: {
    address: 'HUAWEI_MAP_API_BASE_URL',
    keys: ['HUAWEI_MAP_API_TOKEN'],
    // The script that draws the map may go on with its key in the browser, which it is made for.
    names: ['HUAWEI_MAP_JS_API_KEY'],
    headers: () => ({ authorization: `Bearer ${env('HUAWEI_MAP_API_TOKEN')}` }),
    parts: {
      '/mapApi/v1/routeService/': { address: 'HUAWEI_MAP_ROUTE_API_BASE_URL', key: 'HUAWEI_MAP_API_TOKEN' },
      '/mapjs/': { address: 'HUAWEI_MAP_ROUTE_API_BASE_URL', key: 'HUAWEI_MAP_JS_API_KEY' },
    },
  },
  plm: {
    address: 'PLM_BASE_URL',
    keys: ['PLM_CLIENT_SECRET', 'PLM_SERVICE_PASSWORD'],
    wantsWord: true,
    vouch: signInBy(({ tenantGuID, userGuid }) => ({
      username: `velkor_${tenantGuID}_${userGuid}`,
      password: env('PLM_SERVICE_PASSWORD'),
      scope: 'phone',
      client_secret: env('PLM_CLIENT_SECRET'),
      client_id: 'ww',
      grant_type: 'password',
    })),
  },
  llm: {
    address: 'LLM_BASE_URL',
    keys: ['LLM_API_KEY'],
    headers: () => ({ authorization: `Bearer ${env('LLM_API_KEY')}` }),
  },
  ocr: {
    address: 'OCR_BASE_URL',
    open: 30,
    keys: ['OCR_APP_CODE'],
    headers: () => ({ authorization: `APPCODE ${env('OCR_APP_CODE')}` }),
  },
};

/** Who answers behind a prefix: the company's own back end, the sandbox, or nobody. */
export const standing = ({ address }: BackEnd) => (env(address) ? 'real' : env('BASE_URL') ? 'missing' : 'played');

export const prefixes = [...Object.keys(backEnds), 'push', 'sandbox', 'session'].map((name) => `/${name}`);
