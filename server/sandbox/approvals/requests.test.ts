/*
 * Calls the request routes as particular people to check that a file can only be attached by its
 * uploader, and that waiting work is found by customer.
 */
import { expect, it } from 'vitest';
import { callersOf } from '../base/callers';

const { ask, id } = callersOf('/kanban/mobilemasterapi/approval');

it.each([
  ['20418', 200],
  ['20419', 403],
])('%s names a file that 20418 has uploaded: %i', async (number, status) => {
  const request = {
    clientRequestId: number,
    applicantId: id(number),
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
  // The sample's title lacks the customer, who stands only in its fields and project, so matching
  // titles alone would fail here.
  const { said } = await ask('20107', `pending?pageNum=1&pageSize=20&keyword=${encodeURIComponent('恒越机电')}`);
  expect(said.records.map(({ title }: { title: string }) => title)).toContain('F-210 法兰盘产线改造');
});
