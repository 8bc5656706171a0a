/*
 * Plays a special task through with three phone-sized pages: the leader dispatches it, the worker
 * brings up its code, the leader approves it, and at the end the worker fills in a field form. The
 * steps build on one another, because the task saved in the first is what the second and third
 * look for. A step that fails is logged with pictures of all three pages, and the next one still
 * runs.
 */
import { chromium, type Page } from '@playwright/test';
import { chromiumPath } from './browser';
const browser = await chromium.launch({ executablePath: chromiumPath() });
const company = `flow-${Date.now()}`;
/**
 * Each call makes its own context, so the accounts do not overwrite each other's local storage.
 * The waits keep the order: `window.velkor` has to exist before the sign-in, and the navigation
 * has to show before the second one.
 */
async function phone(who: string) {
  const context = await browser.newContext({ viewport: { width: 390, height: 844 }, locale: 'zh-CN', timezoneId: 'Asia/Shanghai', hasTouch: true, isMobile: true, extraHTTPHeaders: { 'x-sandbox-company': company }, geolocation: { latitude: 31.2989, longitude: 120.5853 }, permissions: ['geolocation'] });
  const page = await context.newPage();
  page.setDefaultTimeout(8000);
  page.on('pageerror', (e) => console.log(who, 'page error', e));
  await page.goto('http://localhost:4012');
  await page.waitForFunction(() => window.velkor);
  await page.evaluate((a) => window.velkor.signIn(a, 'Office#2027'), who);
  await page.getByRole('navigation').waitFor();
  await page.evaluate((a) => window.velkor.signInBeside(a, 'Office#2027'), who);
  return page;
}
const open = (p: Page, n: string, a: object = {}) => p.evaluate(([n, a]) => window.velkor.open(n as string, a as object), [n, a] as const);
/**
 * `exact` counts for names given as strings only; a pattern matches as it is written. Of several
 * buttons with the name, the last in the document is pressed.
 */
const press = (p: Page, name: string | RegExp) => p.getByRole('button', { name, exact: true }).last().click();
const shot = async (p: Page, n: string) => { await p.waitForTimeout(500); await p.screenshot({ path: `/tmp/shots/f-${n}.png` }); };
/**
 * Swallows the error after logging its first 700 characters. The number in a picture's name is the
 * place in `all`: 0 worker, 1 leader, 2 admin.
 */
const step = async (name: string, run: () => Promise<unknown>) => { try { await run(); console.log('ok', name); } catch (e) { console.log('FAILED', name, String(e).slice(0, 700)); for (const [i, p] of all.entries()) await p.screenshot({ path: `/tmp/shots/fail-${name}-${i}.png` }); } };
const all: Page[] = [];
const [worker, leader, admin] = [await phone('20418'), await phone('20107'), await phone('10001')];
all.push(worker, leader, admin);
const home = (p: Page) => p.evaluate(() => window.velkor.home());

await step('special', async () => {
  await home(leader); await open(leader, 'AttendanceManagement');
  await press(leader, '林晓梅');
  await press(leader, '派特殊任务');
  await shot(leader, 'special0');
  await leader.getByRole('textbox', { name: '任务名称' }).fill('搬迁备件柜');
  await press(leader, /^项目负责人/); await shot(leader, 'people');
  await leader.getByRole('radio', { name: /周建国/ }).click();
  // Both moments are picked in the same way, and the second picture named `day` replaces the
  // first.
  for (const n of [/^开始时间/, /^结束时间/]) { await press(leader, n); await leader.waitForTimeout(300); await shot(leader, 'day'); await leader.getByRole('button', { name: /^1月1日|今天/ }).last().click(); await leader.waitForTimeout(400); }
  await leader.getByRole('textbox', { name: '工作内容' }).first().fill('搬到三号线');
  // The text in the last box of this name is how the next step finds the task among the worker's
  // buttons.
  await leader.getByRole('textbox', { name: '工作内容' }).last().fill('清点并搬运');
  await shot(leader, 'special1');
  await press(leader, '保存');
  await leader.getByText('特殊任务派工成功').waitFor(); await shot(leader, 'special2');
});
let code = '';
await step('code', async () => {
  await home(worker); await open(worker, 'PMSpecialMissionList'); await shot(worker, 'waiting');
  await worker.getByRole('button', { name: /清点并搬运/ }).click();
  await press(worker, '出示审批码'); await shot(worker, 'code');
});
await step('audit', async () => {
  // Asks from inside the page, where the relative address and the worker's stored token are at
  // hand. The token is stored as JSON and has to be parsed first. With an empty list there is no
  // first item, and the step fails here.
  const id = await worker.evaluate(async () => { const r = await (window as any).fetch('/project/api/SpecialTaskApplicationMobile/GetAllPendingAuditApplication', { method: 'POST', headers: { 'content-type': 'application/json', authorization: `Bearer ${JSON.parse(localStorage.getItem('session.ERP_TOKEN')!)}` }, body: '{"page":1,"rows":10,"isEnablePage":true}' }); return (await r.json()).data.items[0].id; });
  await home(leader); await open(leader, 'PMSpecialTaskAuditDetail', { id }); await shot(leader, 'audit');
  // The admin looks at the same task before the leader decides, so this picture shows it still
  // undecided.
  await home(admin); await open(admin, 'PMSpecialTaskAuditDetail', { id }); await shot(admin, 'notmine');
  await press(leader, '通过'); await leader.getByText('已通过').first().waitFor(); await shot(leader, 'audited');
});
await step('field', async () => {
  await home(worker); await open(worker, 'WorkOutsideSignRedesign'); await worker.waitForTimeout(1500); await press(worker, '客户模式'); await shot(worker, 'modes'); await worker.getByRole('radio', { name: /任务/ }).click(); await press(worker, /^任务/); await shot(worker, 'choose'); await worker.getByRole('radio', { name: /3 号线 夹具制作/ }).click(); await shot(worker, 'field');
});
await browser.close();
