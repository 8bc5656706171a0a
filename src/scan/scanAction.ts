import { AppConfig } from '@/config/AppConfig';
import { AppConstants } from '@/config/AppConstants';
import { readJson } from '@/utils/json';
import { normalized } from '@/utils/normalized';
import { webAddress } from '@/utils/webAddress';

/** What a scanned code asks for. */
export type ScanAction =
  | { kind: 'nothing' }
  /** The code says that it is one of ours, but can't be read. */
  | { kind: 'broken' }
  | { kind: 'open'; route: string; params?: object }
  | { kind: 'webSignIn'; item: { codeId: string; title?: string } }
  | { kind: 'canteenSignIn'; text: string }
  | { kind: 'bindDevice'; text: string }
  /** `address` leads to the console by way of the application's own server. */
  | { kind: 'consoleSignIn'; address: string; token: string }
  | { kind: 'plmReport' | 'plmPage' | 'link'; url: string }
  | { kind: 'text'; text: string };

const open = (route: string, params?: object): ScanAction => ({ kind: 'open', route, params });
const nothing: ScanAction = { kind: 'nothing' };

/** Whether an address belongs to a site: the same origin, and below its path. */
function belongsTo(url: URL, site: string) {
  const { origin, pathname } = new URL(site);
  return url.origin === origin && `${url.pathname}/`.startsWith(pathname.replace(/\/?$/, '/'));
}
const isPlmPage = (text: string) => {
  const url = webAddress(text);
  return !!url && AppConfig.PLM_WEB_URLS.some((site) => belongsTo(url, site));
};

function consoleSignIn(text: string, whole: string): ScanAction {
  const url = webAddress(text);
  const console = url && AppConfig.CONSOLES.find((each) => belongsTo(url, each.url));
  if (!console) return { kind: 'text', text: whole };
  const path = url.pathname.slice(new URL(console.url).pathname.replace(/\/$/, '').length);
  const token = /[?&]token=([^&]*)/.exec(url.search)?.[1] ?? '';
  return { kind: 'consoleSignIn', address: console.prefix + path + url.search, token };
}

type Act = (payload: string, whole: string) => ScanAction;

/** The action for the JSON behind a code's mark; JSON without a record asks for nothing. */
const json =
  <Payload extends object>(act: (payload: Payload) => ScanAction): Act =>
  (text) => {
    const payload = readJson(text);
    if (payload === text) return { kind: 'broken' };
    return payload && typeof payload === 'object' ? act(normalized(payload) as Payload) : nothing;
  };

const approvalRoutes: Record<string, string> = {
  DayRecord: 'SupplementCheckInDetail',
  OutSign: 'SupplementOutSignDetail',
};

/** Codes with a mark, which may stand anywhere in the text. The first row that fits decides. */
const marked: [mark: string, act: Act][] = [
  [AppConstants.LOGIN_BY_SCAN, json((item: { codeId: string }) => ({ kind: 'webSignIn', item }))],
  [AppConstants.LOGIN_BY_SCAN_IN_FOOD, (text) => (text ? { kind: 'canteenSignIn', text } : { kind: 'broken' })],
  [
    AppConstants.MIAN_QIAN,
    json((item: { type?: string }) =>
      item.type ? open(approvalRoutes[item.type] ?? 'AuditDetail', { item }) : nothing,
    ),
  ],
  [AppConstants.WAI_QIN_SHE_BEI_CODE, (_, whole) => ({ kind: 'bindDevice', text: whole })],
  [
    AppConstants.LOGIN_BY_SCAN_IN_BOSS_KANBAN,
    (text, whole) => consoleSignIn(text.replace(AppConstants.LOGIN_BY_SCAN_IN_WXZC, ''), whole),
  ],
  [AppConstants.LOGIN_BY_SCAN_IN_WXZC, consoleSignIn],
  [AppConstants.PMS_SPECIAL_TASK_AUDIT, json(({ id }: { id: string }) => open('PMSpecialTaskAuditDetail', { id }))],
  [
    AppConstants.PLM_DATA_REPORT_TO_WEB,
    (url, whole) => (isPlmPage(url) ? { kind: 'plmReport', url } : { kind: 'text', text: whole }),
  ],
];

/** What a scanned text asks for. */
export function scanAction(text: string): ScanAction {
  if (!text) return nothing;
  if (text === AppConstants.SCAN_TO_PAY) return open('FSVelkorScanToPay');
  const rule = marked.find(([mark]) => text.includes(mark));
  if (rule) return rule[1](text.replace(rule[0], ''), text);
  if (isPlmPage(text)) return { kind: 'plmPage', url: text };
  if (text === AppConstants.DOCUMENT_ADD_SUPPORTING_MATERIAL) return nothing;
  return webAddress(text) ? { kind: 'link', url: text } : { kind: 'text', text };
}
