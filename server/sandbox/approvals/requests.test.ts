import { expect, it } from 'vitest';
import { app } from '../../app';
import { companyOf } from '../base/company';
import { issueToken } from '../base/sandbox';

const company = companyOf('requests');
const ask = (number: string, path: string, body?: object) =>
  app.request(`/kanban/mobilemasterapi/approval/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: {
      token: issueToken(company, company.people.find((person) => person.number === number)!, 1),
      'x-sandbox-company': company.name,
      'content-type': 'application/json',
    },
    body: body && JSON.stringify(body),
  });

it.each([
  ['20418', 200],
  ['20419', 403],
])('%s names a file that 20418 has uploaded: %i', async (number, status) => {
  const request = {
    clientRequestId: number,
    applicantId: company.guidOf(number),
    relatedName: '',
    reason: '盖章',
    attachmentIds: ['1'],
    useTime: '2027-03-09',
    documentName: '合同',
    sealType: 'COMPANY',
    copyCount: 1,
    crossPageSeal: false,
    archivePolicy: 'PAPER',
  };
  expect((await ask(number, 'applications/seal', request)).status).toBe(status);
});

it('what waits is found by its customer', async () => {
  const answer = await ask('20107', `pending?pageNum=1&pageSize=20&keyword=${encodeURIComponent('恒越机电')}`);
  const { records } = (await answer.json()) as { records: { title: string }[] };
  expect(records.map(({ title }) => title)).toContain('F-210 法兰盘产线改造');
});
