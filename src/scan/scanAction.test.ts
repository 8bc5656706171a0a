/*
 * Checks scanAction with a table of scanned texts and the action each must give, then checks the
 * marks it searches for. The rows roughly follow its order of decision: exact texts, marks, PLM
 * pages, other links, plain text. Several rows differ from a valid code in one detail only, to
 * show where the line is drawn.
 */
import { expect, it } from 'vitest';
import { AppConstants } from '@/config/AppConstants';
import { type ScanAction, scanAction } from './scanAction';

const {
  LOGIN_BY_SCAN,
  LOGIN_BY_SCAN_IN_FOOD,
  LOGIN_BY_SCAN_IN_BOSS_KANBAN,
  LOGIN_BY_SCAN_IN_WXZC,
  MIAN_QIAN,
  WAI_QIN_SHE_BEI_CODE,
  PMS_SPECIAL_TASK_AUDIT,
  PLM_DATA_REPORT_TO_WEB,
  DOCUMENT_ADD_SUPPORTING_MATERIAL,
} = AppConstants;
/**
 * These two must agree with the sites in AppConfig, because belongsTo compares whole origins. A
 * host that merely begins like one of them, or has it in front of an @, is another origin and
 * falls back to a text or a plain link.
 */
const plm = 'https://plm.velkor072.example';
const kanban = 'https://kanban.velkor072.example';
/**
 * A row for a code that ends as plain text: the whole input must come back, with the mark still in
 * it.
 */
const text = (words: string): [string, ScanAction] => [words, { kind: 'text', text: words }];
/**
 * Its type has no entry in approvalRoutes, so it must lead to the general AuditDetail.
 */
const proposal = { type: 'Proposal', id: '7' };

// Two results are easy to confuse: JSON that can be read but holds no record, such as null or 9,
// gives 'nothing', while unreadable JSON gives 'broken'. For consoles the site is replaced by its
// prefix and the query stays whole, so token=a%2Bb yields a%2Bb, still encoded.
it.each<[string, ScanAction]>([
  ['', { kind: 'nothing' }],
  ['scanToPay', { kind: 'open', route: 'FSVelkorScanToPay', params: undefined }],
  [`${LOGIN_BY_SCAN}{"codeId":"9","title":"后台"}`, { kind: 'webSignIn', item: { codeId: '9', title: '后台' } }],
  // A console may write its ids as numbers, longer than JavaScript holds them.
  [
    `${LOGIN_BY_SCAN}{"codeId":1858312345678901234}`,
    { kind: 'webSignIn', item: expect.objectContaining({ codeId: '1858312345678901234' }) },
  ],
  [
    `${LOGIN_BY_SCAN}{"codeId":"0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10"}`,
    { kind: 'webSignIn', item: { codeId: '0F3A6C1E-7B52-4D1A-9C55-3E2B8A7D6F10' } },
  ],
  [`${LOGIN_BY_SCAN}null`, { kind: 'nothing' }],
  [`${LOGIN_BY_SCAN}9`, { kind: 'nothing' }],
  [`${LOGIN_BY_SCAN}no json`, { kind: 'broken' }],
  // The earlier kind wins.
  [`${LOGIN_BY_SCAN}${MIAN_QIAN}{}`, { kind: 'broken' }],
  [`${LOGIN_BY_SCAN_IN_FOOD}terminal 3`, { kind: 'canteenSignIn', text: 'terminal 3' }],
  [LOGIN_BY_SCAN_IN_FOOD, { kind: 'broken' }],
  [`${MIAN_QIAN}${JSON.stringify(proposal)}`, { kind: 'open', route: 'AuditDetail', params: { item: proposal } }],
  [
    `${MIAN_QIAN}{"type":"DayRecord","id":"7"}`,
    { kind: 'open', route: 'SupplementCheckInDetail', params: { item: { type: 'DayRecord', id: '7' } } },
  ],
  [
    `${MIAN_QIAN}{"type":"OutSign","id":"7"}`,
    { kind: 'open', route: 'SupplementOutSignDetail', params: { item: { type: 'OutSign', id: '7' } } },
  ],
  [`${MIAN_QIAN}{"id":"7"}`, { kind: 'nothing' }],
  [`GPS${WAI_QIN_SHE_BEI_CODE}0318`, { kind: 'bindDevice', text: `GPS${WAI_QIN_SHE_BEI_CODE}0318` }],
  [
    `${LOGIN_BY_SCAN_IN_BOSS_KANBAN}${kanban}/confirm?x=1&token=a%2Bb&y=2`,
    { kind: 'consoleSignIn', address: '/kanban/confirm?x=1&token=a%2Bb&y=2', token: 'a%2Bb' },
  ],
  [
    `${LOGIN_BY_SCAN_IN_WXZC}https://console.velkor072.example/confirm`,
    { kind: 'consoleSignIn', address: '/wxzc/confirm', token: '' },
  ],
  text(`${LOGIN_BY_SCAN_IN_BOSS_KANBAN}https://kanban.velkor072.example.evil.example/confirm?token=a`),
  text(`${LOGIN_BY_SCAN_IN_BOSS_KANBAN}https://kanban.velkor072.example@evil.example/confirm?token=a`),
  [`${PMS_SPECIAL_TASK_AUDIT}{"id":"5"}`, { kind: 'open', route: 'PMSpecialTaskAuditDetail', params: { id: '5' } }],
  [`${PLM_DATA_REPORT_TO_WEB}${plm}/report/1`, { kind: 'plmReport', url: `${plm}/report/1` }],
  text(`${PLM_DATA_REPORT_TO_WEB}${plm}.evil.example/report`),
  [`${plm}/drawings`, { kind: 'plmPage', url: `${plm}/drawings` }],
  // A look-alike is a page like any other: it gets no token.
  [`${plm}.evil.example/`, { kind: 'link', url: `${plm}.evil.example/` }],
  [DOCUMENT_ADD_SUPPORTING_MATERIAL, { kind: 'nothing' }],
  ['http://example.com/a', { kind: 'link', url: 'http://example.com/a' }],
  text('javascript:alert(1)'),
  text('tel:110'),
  text('备件柜 B-12'),
])('%j', (code, action) => {
  expect(scanAction(code)).toEqual(action);
});

it('has no mark that contains another', () => {
  const values = Object.values(AppConstants);
  // scanAction finds a mark anywhere in a text, so a mark inside another would also catch the
  // other's codes. Each value must find itself alone; two equal values would give a list of two
  // and fail as well.
  for (const value of values) expect(values.filter((other) => other.includes(value))).toEqual([value]);
});
