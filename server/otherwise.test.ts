import { expect, it } from 'vitest';
import { companyOf } from './sandbox/base/company';
import { PASSWORD } from './sandbox/base/people';
import { main, refuse } from './sandbox/base/sandbox';
import { gateway } from './testing';

const phone = gateway();
const headers: Record<string, string> = { 'x-sandbox-company': 'other-itself', 'content-type': 'application/json' };
const ask = async (path: string, body?: object | string) => {
  const text = typeof body === 'object' ? JSON.stringify(body) : body;
  const answer = await fetch(phone(`/main/api/${path}`), { method: body ? 'POST' : 'GET', headers, body: text });
  const { token = '' } = headers;
  if (!token) Object.assign(headers, { cookie: answer.headers.getSetCookie()[0]?.split(';')[0] });
  return { status: answer.status, text: await answer.text() };
};

const names = [...'abcdefghijklmnopqrstuvwxyz'];
const named = (end: string, value: unknown) => Object.fromEntries(names.map((name) => [name + end, value]));
/** In so many fields each form occurs. */
const record = {
  ...{ id: '7', code: 'ZS-0301', name: '2027-03-09 会议', photo: 'a/7.jpg', state: 3 },
  ...{ ...named('Id', '12'), ...named('Time', '2027-03-09 07:30:00'), ...named('Amount', 9876.05) },
  lines: [{ id: '7-1', fileIds: ['3', '4'], hours: 1.5 }],
};
const heard: unknown[] = [];
main.get('/api/test/Records', 'page rows', ({ args }) => ({ rows: [record], total: 1, size: args.rows }));
main.post('/api/test/Keep', 'record', ({ args }) => void heard.push(args.record));
main.post('/api/test/Refuse', '', () => refuse('已经审批过了'));

it('understands what it has said in other forms, and takes no stored record that was rewritten', async () => {
  const { people } = companyOf('other-itself');
  const signedIn = await ask('Operator/Login', { credential: people[0]!.number, password: PASSWORD, tid: 1 });
  headers.token = JSON.parse(signedIn.text).data.token;

  const { text } = await ask('test/Records?page=1&rows=20');
  expect(text).toContain('"size":10');
  // As it is written: JavaScript can't hold its numbers.
  const row = /"rows":\[(.*)\],"size"/.exec(text)![1]!;
  const formsOf = (field: string) => new Set(row.match(new RegExp(`(?<="[a-z]${field}":)("[^"]*"|[^,]*)`, 'g'))).size;
  expect(['Id', 'Time', 'Amount'].map(formsOf)).toEqual([1, 5, 4]);
  // The same id, once as a number and once as a text.
  const [, id = ''] = /"id":(\d+)/.exec(row)!;
  expect(row).toContain(`"recordId":"${id}"`);

  expect(await ask('test/Keep', `{"record":${row}}`)).toMatchObject({ status: expect.any(Number) });
  expect(heard).toEqual([record]);
  for (const rewritten of [row.replace('"remark1":null,', ''), row.replace('"16.0000"', '16')])
    expect(await ask('test/Keep', `{"record":${rewritten}}`)).toMatchObject({ status: 400 });
  for (const body of [`{"record":{"id":"${id}"}}`, `{"record":{"code":${id}}}`, '{"record":1,"page":1,"rows":100}'])
    expect(await ask('test/Keep', body)).toMatchObject({ status: 400 });
  expect(heard).toHaveLength(1);
  expect((await ask('test/Refuse', {})).text).toContain('已经审批过了');
});
