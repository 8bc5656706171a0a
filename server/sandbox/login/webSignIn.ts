/*
 * Lets somebody sign in on a computer by scanning a code with the phone. The page creates a
 * waiting record and shows its id as a code; the phone first marks the record as scanned, then
 * allows or refuses it. Both sides meet only in the `webSignIns` collection, which the page reads
 * again at each refresh until `person` is set.
 */
import { Hono } from 'hono';
import { html } from 'hono/html';
import { AppConstants } from '../../../src/config/AppConstants';
import { collection } from '../base/collection';
import { companyOf, tenants } from '../base/company';
import { allow, main, refuse } from '../base/sandbox';
import { codePicture } from '../scan';

/** A sign-in that waits on a computer's screen until somebody scans its code and allows it. */
interface WebSignIn {
  id: string;
  /**
   * The userGuid of whoever scanned last; only that account may answer.
   */
  scannedBy?: string;
  /** "林晓梅，启衡精密", or empty when it was refused. */
  person?: string;
}
const webSignIns = collection<WebSignIn>('webSignIn', () => []);

main.post('/api/Operator/scannetLoginQRCode', 'codeId', ({ company, me, args }) => {
  const waiting = webSignIns(company).get(args.codeId);
  // Compared with undefined because a refusal is stored as an empty text, which also counts as
  // answered.
  if (waiting.person !== undefined) refuse('二维码已失效，请刷新后重新扫描');
  waiting.scannedBy = me.userGuid;
});

main.post('/api/Operator/bindLoginQRCode', 'codeId isAllow tenantId', ({ company, me, args }) => {
  const waiting = webSignIns(company).get(args.codeId);
  allow(waiting.scannedBy === me.userGuid);
  if (waiting.person !== undefined) refuse('二维码已失效，请刷新后重新扫描');
  // The phone sends the tenant's GUID, while a person's `tenants` hold the `tenantID`, hence the
  // detour through the list.
  const tenant = tenants.find(({ tenantGuID }) => tenantGuID === args.tenantId);
  if (!tenant || !me.tenants.includes(tenant.tenantID)) return refuse('您不属于该企业');
  waiting.person = args.isAllow ? `${me.realName}，${tenant.name}` : '';
});

const codeOf = (codeId: string) =>
  codePicture(`${AppConstants.LOGIN_BY_SCAN}${JSON.stringify({ codeId, title: '启衡管理后台' })}`);

/** The computer's side, to try it with: a page with a code that says who signed in. It looks again every 2 seconds. */
export const webSignInPage = new Hono().get('/', (context) => {
  const signIns = webSignIns(companyOf(context.req.header('x-sandbox-company')));
  const waiting = signIns.find(context.req.query('code') ?? '');
  // Without a known code a new record is made and its id put into the address, so that every
  // refresh returns to the same record.
  if (!waiting) return context.redirect(`?code=${signIns.add({}).id}`);
  const { id, person, scannedBy } = waiting;
  const state = person ? `已登录：${person}` : scannedBy ? '已扫描，请在手机上确认' : '请用手机首页的“扫一扫”登录';
  return context.html(html`<!doctype html>
    <html lang="zh-CN">
      <meta charset="utf-8" />
      <title>启衡管理后台</title>
      ${person === undefined && html`<meta http-equiv="refresh" content="2" />`}
      <body style="font: 20px system-ui, sans-serif; text-align: center; padding: 48px">
        <h1>启衡管理后台</h1>
        ${person === undefined && html`<div role="img" aria-label="登录二维码">${codeOf(id)}</div>`}
        <p role="status">${person === '' ? '手机上没有授权' : state}</p>
        <a href="?">重新登录</a>
      </body>
    </html>`);
});
