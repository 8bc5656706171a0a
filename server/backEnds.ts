/**
 * The back ends as the phones know them: an address prefix on the application's own origin, and the setting that holds
 * the real address. A prefix without an address is played by the sandbox.
 */
export interface BackEnd {
  /** The setting with the address. */
  address: string;
  /** Served before anybody has signed in, with a rate limit. */
  open?: boolean;
  /** Headers with the keys that no phone may hold; added only for a caller who has signed in through this server. */
  headers?: () => Record<string, string>;
}

/** A setting of the server: the environment variable of that name behind "VELKOR_". */
export const env = (name: string) => process.env[`VELKOR_${name}`] ?? '';

export const backEnds: Record<string, BackEnd> = {
  main: { address: 'BASE_URL', open: true },
  pictures: { address: 'PIC_URL', open: true },
  dispatch: { address: 'TASK_DISPATCH_BASE_URL' },
  contact: { address: 'CONTACT_BASE_URL' },
  crm: { address: 'CRM_BASE_URL' },
  erp: { address: 'ERP_BASE_URL' },
  lbs: { address: 'PUBLIC_BASE_URL' },
  map: {
    address: 'HUAWEI_MAP_API_BASE_URL',
    headers: () => ({ Authorization: `Bearer ${env('HUAWEI_MAP_API_TOKEN')}` }),
  },
  plm: { address: 'PLM_BASE_URL' },
  ocr: { address: 'OCR_BASE_URL', open: true, headers: () => ({ Authorization: `APPCODE ${env('OCR_APP_CODE')}` }) },
};

export const prefixes = [...Object.keys(backEnds), 'push', 'sandbox'].map((name) => `/${name}`);
