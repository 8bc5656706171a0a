import { readFileSync } from 'node:fs';
import { Hono } from 'hono';
import { seal, unseal } from '../../identity';
import { collection } from '../base/collection';
import { companyOf } from '../base/company';
import { main } from '../base/sandbox';
import { canteenPages } from '../food/pages';
import { visitorPages } from '../visitor/pages';

/** Web applications of the company, small ones: they use whatever the application offers the pages that it shows. */

/** What somebody has sent by the form of such a page. */
interface SentForm {
  id: string;
  form: string;
  sender: string;
  fields: Record<string, string>;
}
const sentForms = collection<SentForm>('sentForm', () => []);

/** The outside workshops' application has tokens of its own, which open nothing else. */
main.get('/api/Account/GetOutsourcingAccount', '', ({ company, me }) =>
  seal({ company: company.name, sender: me.userGuid }),
);

const types = { html: 'text/html; charset=utf-8', js: 'text/javascript', css: 'text/css' };

export const hostedPages = new Hono()
  .route('/canteen', canteenPages)
  .route('/visitor', visitorPages)
  .post('/forms/:form', async (context) => {
    const token = unseal<{ company: string; sender?: string; userGuid?: string }>(context.req.header('token'));
    const sender = token?.sender ?? token?.userGuid;
    if (!token || !sender) return context.json({ message: '登录已失效，请关闭后重新打开' }, 401);
    const { form } = context.req.param();
    const all = sentForms(companyOf(token.company));
    all.add({ form, sender, fields: await context.req.json() });
    return context.json(all.all.filter((each) => each.form === form && each.sender === sender));
  })
  .get('/:name{[a-z]+\\.(html|js|css)}', (context) => {
    const { name } = context.req.param();
    const type = types[name.split('.')[1] as keyof typeof types];
    try {
      return context.body(readFileSync(new URL(`./pages/${name}`, import.meta.url)), 200, { 'content-type': type });
    } catch {
      return context.notFound();
    }
  });
