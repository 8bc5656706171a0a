/*
 * Serves the pass and the registration form as HTML from a Hono app. For the form, formFor turns
 * the query into a sender, a possible fault, and either a card or a channel type. What is sent
 * goes through file, which answers a stored invitation or a text saying why not, and a text draws
 * the form again with what was typed. The stored invitation's id then leads to its pass, which
 * shows the code once the company has approved.
 */
import dayjs from 'dayjs';
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';
import { type Company, companyOf, tenants } from '../base/company';
import { type Content, page } from '../base/webPage';
import { codePicture } from '../scan';
import { cards } from './invitations';
import {
  addInvitation,
  attributes,
  channelCodes,
  closed,
  EXPIRED,
  interviewees,
  invitations,
  mainVisitor,
  stateNames,
  stateOf,
} from './records';

/** What visitors see, in their own browsers and without a sign-in: their pass, and the form by which they register. */

const companyIn = (context: Context) => companyOf(context.req.header('x-sandbox-company'));

/** The form for a standing code, or for a card by which another company invites. */
function formFor(company: Company, { code, visitId }: Record<string, string>) {
  // A known visitId wins over the code; an unknown one falls through to it. The result for a card
  // has no type, which keeps the on-site fields out of its form.
  const card = visitId ? cards(company).find(visitId) : undefined;
  if (card) return { sender: card.companyName, fault: card.status ? '这张请柬已经用过或已失效' : undefined, card };
  const type = ([0, 2] as const).find((each) => channelCodes(company)[each] === code);
  // Type 0 is a valid find, so this asks for undefined and not for just any falsy value.
  if (type === undefined) return undefined;
  return { sender: tenants[0]!.name, fault: closed(company, type), type };
}

const register = (context: Context, sender: string, isOnSite: boolean, fault?: string, typed: Typed = {}) => {
  // What was typed comes back as the value, escaped by html. The names must match those that file
  // reads.
  const input = (name: string, label: string, more: Content | string = '') =>
    html`<label>${label}<input name="${name}" value="${typed[name] ?? ''}" ${more} /></label>`;
  const required = html`required`;
  const company = companyIn(context);
  const kinds = attributes(company).all.filter(({ attrDefCode }) => attrDefCode === '00002');
  return page(
    context,
    '访客登记',
    html`<p>${sender}欢迎您来访，请先登记。</p>
      <p role="alert">${fault ?? ''}</p>
      <form method="post">
        ${input('userName', '姓名', required)} ${input('phoneNumber', '手机', html`type="tel" required`)}
        ${input('company', '单位')} ${input('day', '来访日期', html`type="date" required`)}
        ${
          isOnSite
            ? html`${input('interviewee', '您找谁', required)}
                <label>来访类型<select name="kind">${kinds.map(({ code, text }) => html`<option value="${code}">${text}</option>`)}</select></label>`
            : ''
        }
        ${input('memo', '来访事由', required)}
        <button type="submit">提交登记</button>
      </form>`,
    fault ? 400 : 200,
  );
};

type Typed = Record<string, string>;

/** Files what somebody has registered; otherwise answers why it can't be taken. */
function file(company: Company, type: 0 | 2, typed: Typed): { id: string } | string {
  const { userName = '', phoneNumber = '', day = '', interviewee = '', kind = '', memo = '' } = typed;
  if (!userName.trim() || !/^1\d{10}$/.test(phoneNumber)) return '请填写姓名和 11 位手机号';
  // Comparing as text works because a date input sends YYYY-MM-DD. Today itself passes.
  if (!dayjs(day).isValid() || day < dayjs().format('YYYY-MM-DD')) return '请选择今天或以后的日期';
  // Takes the first person whose whole name matches. The poster form has no such field, so nobody
  // is found there and the interviewee stays open until the company fills it in.
  const person = interviewees(company).all.find(({ operatorName }) => operatorName === interviewee.trim());
  const isOnSite = type === 2;
  if (isOnSite && !person) return '没有找到您要见的人，请核对姓名';
  return addInvitation(company, {
    type,
    // Whoever stands at the gate has said all there is to say; the others are completed by the company.
    state: isOnSite ? 1 : 0,
    company: typed.company ?? '',
    startTime: `${day} 00:00`,
    endTime: `${day} 23:59`,
    visitorsTypeCode: isOnSite ? kind : '',
    receptionLevel: isOnSite ? (attributes(company).all[0]?.code ?? '') : '',
    intervieweeId: person?.operatorId ?? '',
    memo,
    members: [{ userName: userName.trim(), phoneNumber, role: '', idCard: '', idCardImg: '', sort: 0 }],
    cars: [],
  });
}

const gone = (context: Context) =>
  page(context, '二维码已失效', html`<p role="alert">请向邀请您的公司索取新的二维码。</p>`, 404);

export const visitorPages = new Hono()
  .get('/pass', (context) => {
    const company = companyIn(context);
    const invitation = invitations(company).find(context.req.query('id') ?? '');
    if (!invitation) return page(context, '没有找到访问证', html`<p role="alert">请核对链接。</p>`, 404);
    const state = stateOf(invitation);
    const { members, startTime, endTime, code } = invitation;
    const name = mainVisitor(members)?.userName;
    // Stands in place of the code in every state but 2, so a pass that was approved and has
    // expired shows no code either.
    const words = state === EXPIRED ? '访问证已过期。' : `邀请${stateNames[state]}，通过后这里会显示访客码。`;
    return page(
      context,
      '电子访问证',
      html`<p>${tenants[0]!.name}邀请${name}${members.length > 1 ? `等 ${members.length} 人` : ''}来访</p>
        <p>${startTime} 至 ${endTime}</p>
        ${
          state === 2
            ? html`<div role="img" aria-label="访客码">${codePicture(code)}</div>
                <p>请在门口出示。核验码 <b>${code}</b></p>`
            : html`<p role="status">${words}</p>`
        }`,
    );
  })
  .get('/register', (context) => {
    const form = formFor(companyIn(context), context.req.query());
    if (!form) return gone(context);
    if (form.fault) return page(context, '暂时不能登记', html`<p role="alert">${form.fault}</p>`);
    return register(context, form.sender, form.type === 2);
  })
  .post('/register', async (context) => {
    const company = companyIn(context);
    // The form posts to its own address, query included. The query is judged once more because the
    // channel may have been shut, or the card used, since the form was drawn.
    const form = formFor(company, context.req.query());
    if (!form) return gone(context);
    const typed = (await context.req.parseBody()) as Typed;
    // The order matters: a fault comes first, so nothing is filed through a closed channel; a card
    // stands for itself and files no invitation; without a card the type is set, which the !
    // relies on.
    const filed = form.fault ?? (form.card ? form.card : file(company, form.type!, typed));
    if (typeof filed === 'string') return register(context, form.sender, form.type === 2, filed, typed);
    // The other company has the application now; here only the card knows of it.
    if (form.card) form.card.status = 1;
    return page(
      context,
      '登记成功',
      html`<p role="status">${form.sender}审核通过后，您就可以来访。</p>
        ${form.card ? '' : html`<nav><a href="pass?id=${filed.id}">查看访问证</a></nav>`}`,
    );
  });
