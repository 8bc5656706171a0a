/*
 * Serves a page of sample codes, drawn as SVG, to hold in front of the app's scan button. For each
 * request, samples and jobs gather texts from the company's current data, codesOf pairs them with
 * their pictures, and the page prints picture, label and text together. The company comes from a
 * request header, so the codes belong to the same sandbox data that the scanned result will be
 * looked up in.
 */
import { Hono } from 'hono';
import { html, raw } from 'hono/html';
import { AppConfig } from '../../src/config/AppConfig';
import { AppConstants as codes } from '../../src/config/AppConstants';
import { qrCode } from '../../src/utils/qrCode';
import { devices } from './afterSalesMaintenance/devices';
import { applications } from './attendance/applications';
import { gpsDevices } from './attendance/clockIn';
import { barCode } from './base/barCode';
import { type Company, companyOf } from './base/company';
import { printPass } from './base/passes';
import { equipment } from './maintenance/equipment';
import { codeJobs } from './taskDispatch/codeJobs';

/** A code of each kind that the scan button understands. */
function samples(company: Company): [what: string, text: string][] {
  const now = Date.now();
  // The id of a waiting application of this type, so that scanning leads to something that can be
  // decided. With none waiting it falls back to '1', and the code can still be drawn.
  const waiting = (type: string) =>
    applications(company).all.find((each) => each.type === type && each.status === 'Waiting')?.id ?? '1';
  // The constant in front tells the scanner what kind of code it is; the JSON after it says which
  // application is meant.
  const faceToFace = (type: string) => `${codes.MIAN_QIAN}${JSON.stringify({ type, id: waiting(type) })}`;
  // Taken by position: the first console goes with the kanban prefix below and the second with the
  // other, so the order of CONSOLES matters.
  const [kanban, console] = AppConfig.CONSOLES.map(({ url }) => `${url}/confirm?token=${now}`);
  return [
    ['食堂付款', codes.SCAN_TO_PAY],
    ['食堂终端登录', `${codes.LOGIN_BY_SCAN_IN_FOOD}${now}`],
    ['当面审批：请假', faceToFace('Proposal')],
    ['当面审批：补卡', faceToFace('DayRecord')],
    ['当面审批：外勤补签', faceToFace('OutSign')],
    ['外勤设备', `${codes.WAI_QIN_SHE_BEI_CODE}${gpsDevices(company).all.at(-1)?.code}`],
    ['看板登录', `${codes.LOGIN_BY_SCAN_IN_BOSS_KANBAN}${kanban}`],
    ['控制台登录', `${codes.LOGIN_BY_SCAN_IN_WXZC}${console}`],
    ['专项任务审批', `${codes.PMS_SPECIAL_TASK_AUDIT}${JSON.stringify({ id: '1' })}`],
    ['PLM 报表', `${codes.PLM_DATA_REPORT_TO_WEB}${AppConfig.PLM_WEB_URLS[0]}/report/1`],
    ['PLM 网页', `${AppConfig.PLM_WEB_URLS[0]}/drawings`],
    ...equipment(company)
      .all.slice(0, 3)
      .map(({ name, code }): [string, string] => [`设备码：${name}`, code]),
    ['设备码：还没有录入', 'KY-0013'],
    ...company.people
      .slice(0, 4)
      .map((person): [string, string] => [`员工码：${person.realName}`, printPass(company, person)]),
    ...devices(company)
      .all.slice(0, 2)
      .map(({ matName, barCode }): [string, string] => [`售后设备码：${matName}`, barCode]),
    ['网页', 'https://example.com/'],
    ['文字', '三号线备件柜 B-12'],
  ];
}

export const codePicture = (text: string) => {
  const rows = qrCode(text);
  // Each dark module becomes a closed unit square in one path: column 3 of row 2 gives "M3
  // 2h1v1h-1z". Light modules add nothing.
  const path = rows.map((row, y) => row.map((dark, x) => (dark ? `M${x} ${y}h1v1h-1z` : '')).join('')).join('');
  // The view box leaves four modules of quiet margin on each side, which QR readers need: 21 rows
  // give a box of 29 from -4. `raw` keeps the html template from escaping the tags.
  return raw(`<svg width="240" viewBox="-4 -4 ${rows.length + 8} ${rows.length + 8}"><path d="${path}"/></svg>`);
};

/** As printed on the papers that go with the work. */
const barPicture = (text: string) => {
  // One entry per module, so neighbouring dark ones join into a wider bar. Ten modules stay blank
  // at either end, for a reader to find where the code starts and stops.
  const bars = barCode(text);
  const path = bars.map((dark, x) => (dark ? `M${x} 0h1v60h-1z` : '')).join('');
  return raw(`<svg width="240" viewBox="-10 -4 ${bars.length + 20} 68"><path d="${path}"/></svg>`);
};

/** Each job's code twice: as a QR code and in bars. */
const jobs = (company: Company) =>
  codeJobs(company)
    .all.slice(0, 2)
    .flatMap(({ stepName, barCode }) =>
      [codePicture, barPicture].map((draw) => ({ what: `报工：${stepName}`, text: barCode, drawn: draw(barCode) })),
    );

/**
 * Samples are drawn here, while jobs arrive with their pictures, because a job's text is drawn in
 * two ways.
 */
const codesOf = (company: Company) => [
  ...samples(company).map(([what, text]) => ({ what, text, drawn: codePicture(text) })),
  ...jobs(company),
];

/** To try the scan button with, from another screen. */
export const codesPage = new Hono().get('/', (context) =>
  context.html(html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <title>扫码示例</title>
      <body style="font: 16px system-ui, sans-serif; display: flex; flex-wrap: wrap; gap: 32px; padding: 32px">
        <p style="width: 100%">用手机首页的“扫一扫”扫描，设备码在“呼叫维修”“开始维修”和“设备录入”里扫描，售后设备码在“报修”里扫描，任务条码在扫码报工里扫描，员工码在健康检测里扫描。登录网页的码在 <a href="/sandbox/web-sign-in">这里</a>。</p>
        ${codesOf(companyOf(context.req.header('x-sandbox-company'))).map(
          ({ what, text, drawn }) => html`<figure style="width: 240px; margin: 0">
            ${drawn}
            <figcaption><b>${what}</b><br /><small style="word-break: break-all">${text}</small></figcaption>
          </figure>`,
        )}
      </body>
    </html>`),
);
