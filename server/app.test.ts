/*
 * Asks the gateway over HTTP as a page on a phone would, with played back ends behind it, and
 * checks whom it lets in, what it reads from a body and what it refuses. Before each test a new
 * company name is drawn, and `post` sends it along unless the test names another, so that what one
 * test changes does not meet the next. The echo operation shows what became of a request.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { backEnds } from './backEnds';
import { type Identity, unseal } from './identity';
import { companyOf } from './sandbox';
import { PASSWORD } from './sandbox/base/people';
import { main, openPathsOf } from './sandbox/base/sandbox';
import { smsCodes } from './sandbox/base/smsCodes';
import { cookie, gateway, me } from './testing';

const phone = gateway();
let name = '';
const company = () => companyOf(name);
beforeEach(() => {
  name = `server-${Math.random()}`;
});
afterEach(() => {
  vi.unstubAllEnvs();
  vi.restoreAllMocks();
});

/**
 * Only a plain object is turned into JSON. A string, a `FormData` or `URLSearchParams` goes out as
 * it is, and for the last two `fetch` sets the content type itself.
 */
const post = (path: string, body: object | BodyInit, headers: Record<string, string> = {}) =>
  fetch(phone(path), {
    method: 'POST',
    headers: { 'x-sandbox-company': name, ...headers },
    body: Object.getPrototypeOf(body) === Object.prototype ? JSON.stringify(body) : (body as BodyInit),
  });

/**
 * Takes the person out of the sealed cookie, not out of the answer's body: from `x=abc; Path=/` it
 * unseals `abc`. Without a readable cookie the result is undefined, which the tests below take as
 * nobody signed in.
 */
const signedInAs = (answer: Response) => {
  const [set] = answer.headers.getSetCookie();
  return unseal<{ caller: Identity }>(set && /=([^;]*)/.exec(set)?.[1])?.caller;
};

it('knows who signed in, by whichever way and to whichever tenant', async () => {
  const signIn = (path: string, body: object) => post(`/main/api/Operator/${path}`, body);
  const person = company().people[2]!;
  const byPassword = (tid?: number) => signIn('Login', { credential: person.number, password: PASSWORD, tid });
  expect(signedInAs(await byPassword())).toBeUndefined();
  expect(signedInAs(await byPassword(1))).toMatchObject({ userGuid: person.userGuid, tenantID: 1 });
  expect(signedInAs(await byPassword(2))).toMatchObject({ userGuid: person.userGuid, tenantID: 2 });

  vi.spyOn(console, 'log').mockImplementation(() => {});
  await signIn('SendLoginVerificationCode', { PhoneNumber: person.phoneNumber });
  const { code, id } = smsCodes(company()).all[0]!;
  const bySms = { credential: person.phoneNumber, verificationCode: code, verificationKey: id, tenantId: 2 };
  // The order matters: a wrong code must not use up the real one, and the first success must, so
  // that the same request fails the second time.
  expect(signedInAs(await signIn('SMSLogin', { ...bySms, verificationCode: 'no' }))).toBeUndefined();
  expect(signedInAs(await signIn('SMSLogin', bySms))).toMatchObject({ userGuid: person.userGuid, tenantID: 2 });
  expect(signedInAs(await signIn('SMSLogin', bySms))).toBeUndefined();
});

main.open.post('/api/test/Echo', '', ({ args }) => args);
const form = 'application/x-www-form-urlencoded';

// An index gives a place in the order, not a length: 4000000000 and 7 become a list of two, with 7
// first. A later nested field replaces a plain one of the same name. `__proto__` is dropped at the
// top and further down, while `constructor` and `toString` are ordinary names.
it.each([
  ['friends[0][id]=1&friends[1][id]=2&friends[0][name]=a', { friends: [{ id: '1', name: 'a' }, { id: '2' }] }],
  ['days[]=1&days[]=2&one[]=1&twice=a&twice=b', { days: ['1', '2'], one: ['1'], twice: ['a', 'b'] }],
  ['rows[4000000000]=late&rows[7]=early', { rows: ['early', 'late'] }],
  ['name=a&name[first]=b', { name: { first: 'b' } }],
  ['constructor[prototype][open]=1', { constructor: { prototype: { open: '1' } } }],
  ['days[]=1&days[constructor][prototype][open]=1', { days: { constructor: { prototype: { open: '1' } } } }],
  ['__proto__[open]=1&days[__proto__][open]=1&toString[open]=1', { toString: { open: '1' } }],
  ['{"__proto__":{"open":1},"deep":{"__proto__":{"open":1}}}', { deep: {} }],
])('reads %s into fields of its own', async (body, fields) => {
  const type = body.startsWith('{') ? 'application/json' : form;
  const answer = (await (await post('/main/api/test/Echo', body, { 'content-type': type })).json()) as { data: object };
  expect(JSON.stringify(answer.data)).toBe(JSON.stringify(fields));
  // The gateway runs in this process, so a field that had got into a shared prototype would turn
  // up on these fresh values.
  for (const each of [{}, [], () => {}]) expect(each).not.toHaveProperty('open');
});

// The sizes lie on both sides of two limits: a stranger's falls between 19 and 21 MB, that of
// somebody signed in between 21 and 101.
it.each([
  [19, 'a stranger', 200],
  [21, 'a stranger', 413],
  [21, 'somebody who has signed in', 200],
  [101, 'somebody who has signed in', 413],
])('answers an upload of %i MB by %s with %i', async (size, who, status) => {
  const fields = new FormData();
  fields.append('film', new File([Buffer.alloc(size * 2 ** 20)], 'film.mp4', { type: 'video/mp4' }));
  const answer = post('/main/api/test/Echo', fields, who === 'a stranger' ? {} : { cookie: cookie() });
  // Whoever goes on sending is cut off, and may not come to read why.
  expect(await answer.then((each) => each.status).catch(() => 413)).toBe(status);
});

it('hands the message service on to the open pages of a person or a tenant', async () => {
  const send = (to: object, key = 'the-key') =>
    post('/push/messages', { title: '开会', extras: { type: 'crmnotice' }, ...to }, { authorization: `Bearer ${key}` });
  // Without a key of its own the entrance is closed, also to an empty one.
  for (const key of ['', 'the-key']) expect((await send({ tag: '7' }, key)).ok).toBe(false);
  // The gateway reads the key at each request, so this takes effect at once; `afterEach` takes it
  // away again.
  vi.stubEnv('VELKOR_PUSH_KEY', 'the-key');
  expect((await send({ tag: '7' }, 'another')).status).toBe(401);
  expect((await send({})).status).toBe(400);

  const open = new AbortController();
  const account = { credential: '20418', password: PASSWORD, tid: 1 };
  const signIn = await post('/main/api/Operator/Login', account, { 'x-sandbox-company': 'demo' });
  const { data } = (await signIn.json()) as { data: { token: string } };
  const headers = { cookie: cookie(me, data.token) };
  const page = await fetch(phone('/push/events'), { headers, signal: open.signal });
  const heard = page.body!.pipeThrough(new TextDecoderStream()).getReader();
  // Waits for the stream's first piece, so that the page is listening before a message is counted.
  await heard.read();
  const reached = async (to: object) => ((await (await send(to)).json()) as { reached: number }).reached;
  // A service may write the same GUID otherwise than the sign-in.
  expect(await reached({ alias: me.userGuid.replaceAll('-', '').toUpperCase() })).toBe(1);
  expect((await heard.read()).value).toMatch(/"notificationArrived".*"title":"开会".*"type":"crmnotice"/);
  expect([await reached({ tag: '7' }), await reached({ tag: 8 }), await reached({ alias: 'abc', tag: '8' })]).toEqual([
    1, 0, 0,
  ]);
  open.abort();
  // The server learns of the closed page a little later, so the question is repeated until nobody
  // is reached.
  await vi.waitFor(async () => expect(await reached({ tag: '7' })).toBe(0));
});

it('does nothing for a page that shows somebody else than the one who signed in last', async () => {
  const ask = (shown: string) =>
    post('/main/api/test/Echo', { id: 1 }, { cookie: cookie(), 'x-velkor-person': shown }).then(({ status }) => status);
  // Both halves, tenant and person, have to match the cookie: one wrong half is enough for a 409.
  expect(await ask(`${me.tenantID}/${me.userGuid}`)).toBe(200);
  expect(await ask(`${me.tenantID}/x-y-z`)).toBe(409);
  expect(await ask(`8/${me.userGuid}`)).toBe(409);
});

it('plays without a sign-in what a real main back end is asked without one', () => {
  // A picture comes without a token, but not before the sign-in.
  const played = openPathsOf('main').filter((path) => !path.endsWith('/Picture') && !path.includes('/test/'));
  // Sorted as a copy, as `sort` works in place and the gateway itself uses `openPaths`.
  expect(played.sort()).toEqual([...backEnds.main!.openPaths!].sort());
});

it('shows the bank’s page to a form in a new window of an iPhone, and takes a payment from that page alone', async () => {
  const signIn = await post('/main/api/Operator/Login', { credential: '20418', password: PASSWORD, tid: 1 });
  const { data } = (await signIn.json()) as { data: { token: string } };
  const asked = await post('/main/api/Cafeteria/CreateH5PayPayment', { amount: 50 }, { token: data.token });
  const { data: form } = (await asked.json()) as { data: string };
  const [, method, action] = /method="(\w+)" action="(.*?)"/.exec(form)!;
  const fields = new URLSearchParams([...form.matchAll(/name="(\w+)" value="(.*?)"/g)].map(([, ...pair]) => pair));
  const headers = { 'x-sandbox-company': name, origin: 'null', 'sec-fetch-site': 'cross-site' };

  // The gateway refuses a cross-site POST, so the page with its ¥50 appears only if the form uses
  // GET.
  const page =
    method === 'get' ? await fetch(phone(`${action}?${fields}`), { headers }) : await post(action!, fields, headers);
  expect(await page.text()).toContain('¥50');
  const paid = async (site: string) => (await post(`${action}/paid`, fields, { 'sec-fetch-site': site })).status;
  expect([await paid('cross-site'), await paid('same-origin')]).toEqual([403, 200]);
});
