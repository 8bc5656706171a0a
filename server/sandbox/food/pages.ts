/*
 * Serves small HTML pages that are opened by link: a meal ticket, a pretend bank checkout, surveys
 * and kitchen pictures. The ticket carries all it shows in its own encoded text, while the other
 * pages find their company through a request header and read its data. Paying and answering a
 * survey are posts that change that data, and a link that leads to nothing ends in the shared 404
 * page.
 */
import { type Context, Hono } from 'hono';
import { html } from 'hono/html';
import { AppConfig } from '../../../src/config/AppConfig';
import { decodeShareText } from '../../../src/modules/food/tickets/shareLink';
import { inYuan } from '../../../src/utils/money';
import { companyOf } from '../base/company';
import { page } from '../base/webPage';
import { codePicture } from '../scan';
import { dishes } from './canteen';
import { rooms, surveys } from './feedback';
import { payIn, paymentOf } from './till';

/** Web pages around the canteen: the bank's, a guest's meal ticket, the surveys, the cameras of the kitchen. */

const companyIn = (context: Context) => companyOf(context.req.header('x-sandbox-company'));
const missing = (context: Context, title: string) =>
  page(context, title, html`<p role="alert">请核对链接，或向发给您的人再要一次。</p>`, 404);

/** What a link says of a ticket, or nothing when it was cut off or changed. */
function ticketIn(encoded = '') {
  try {
    // The first four parts have fixed places and the rest is joined again, so "a;b;c;d;x;y" gives
    // the text "x;y". With only four parts the rest is empty, and the ticket counts as cut off.
    const [company, day, meal, code, ...text] = decodeShareText(encoded, AppConfig.VOUCHER_LINK_KEY).split(';');
    // Only the last part was typed by somebody; it may hold the sign that parts them.
    return text.length ? { company, day, meal, code, text: text.join(';') } : undefined;
  } catch {
    // Text that can't be decoded is treated like a missing ticket, so the visitor gets the 404
    // page instead of a server error.
    return undefined;
  }
}

/**
 * These words are both the labels and the field names of the form, so they become the keys of the
 * stored answers.
 */
const questions = ['口味', '分量', '卫生'];

export const canteenPages = new Hono()
  .get('/voucher', (context) => {
    const ticket = ticketIn(context.req.query('ticket'));
    if (!ticket) return missing(context, '没有找到餐券');
    const { company, day, meal, code, text } = ticket;
    return page(
      context,
      text,
      html`<p>${company} · Velkor餐券</p>
        <p>${day} ${meal}</p>
        <div role="img" aria-label="餐券二维码">${codePicture(code ?? '')}</div>
        <p>请在食堂取餐机上扫码用餐。券码 <b>${code}</b></p>`,
    );
  })
  .get('/bank', (context) => {
    const order = context.req.query('order');
    const payment = paymentOf(companyIn(context), order);
    if (!payment) return missing(context, '没有找到这笔付款');
    // Opening the link again after paying shows this notice in place of the form.
    if (payment.paid) return page(context, '这笔付款已经完成', html`<p role="status">请回到应用查看余额。</p>`);
    return page(
      context,
      '银行收银台',
      html`<small>示例网页，不会真的扣款</small>
        <p>食堂充值</p>
        <h2>¥${inYuan(payment.amount)}</h2>
        <form method="post" action="bank/paid">
          <input type="hidden" name="order" value="${order}" />
          <button type="submit">支付宝付款</button>
        </form>`,
    );
  })
  .post('/bank/paid', async (context) => {
    const company = companyIn(context);
    // The order number comes from the hidden field of the form, not from the address as on the
    // page before.
    const payment = paymentOf(company, (await context.req.parseBody()).order);
    if (!payment) return missing(context, '没有找到这笔付款');
    payIn(company, payment);
    return page(context, '付款成功', html`<p role="status">请关闭本页，回到应用查看余额。</p>`);
  })
  .get('/survey', (context) => {
    const survey = surveys(companyIn(context)).find(context.req.query('id') ?? '');
    if (!survey) return missing(context, '没有找到问卷');
    // The form has no action, so it posts to the address it was opened with, and the survey's id
    // in the query reaches the post handler.
    return page(
      context,
      survey.name,
      html`<form method="post">
        ${questions.map(
          (question) =>
            html`<label>${question}<select name="${question}"><option>满意</option><option>一般</option><option>不满意</option></select></label>`,
        )}
        <label>还想说什么<input name="more" /></label>
        <button type="submit">提交问卷</button>
      </form>`,
    );
  })
  .post('/survey', async (context) => {
    const survey = surveys(companyIn(context)).find(context.req.query('id') ?? '');
    if (!survey) return missing(context, '没有找到问卷');
    survey.answers.push((await context.req.parseBody()) as Record<string, string>);
    return page(context, '谢谢您的回答', html`<p role="status">已收到 ${survey.answers.length} 份回答。</p>`);
  })
  .get('/kitchen', (context) => {
    const place = Number(context.req.query('room'));
    // Without a room in the query the number is NaN, which finds no room and leads to the 404
    // page.
    const room = rooms[place];
    if (!room) return missing(context, '没有这个画面');
    // Each room gets up to four dishes with a picture, starting three further on than the room
    // before: room 0 takes places 0 to 3, room 1 places 3 to 6.
    const plates = dishes(companyIn(context))
      .all.filter(({ imgUrl }) => imgUrl)
      .slice(place * 3, place * 3 + 4);
    return page(
      context,
      room.name,
      html`<style>
          img { width: 45%; animation: stir 6s linear infinite; border-radius: 50%; }
          @keyframes stir { to { transform: rotate(1turn); } }
        </style>
        <small>示例画面</small>
        <div>${plates.map(({ imgUrl, name }) => html`<img src="/pictures/${imgUrl}" alt="${name}" /> `)}</div>`,
    );
  });
