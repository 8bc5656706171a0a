/*
 * Keeps the register of presents to customers and sends each entry through approval. Adding and
 * editing check the form with typed, store the record, file its pictures and submit a document,
 * all under the gift's own id. That shared id is what lets the approver's decision find its way
 * back to the record through documentKind. A gift starts in state 1 and moves to 3 or 4; from 4 an
 * edit takes it back to 1.
 */
import dayjs from 'dayjs';
import type { Gift } from '../../../../src/modules/crm/gifts/records';
import { collection } from '../../base/collection';
import type { Company, Person } from '../../base/company';
import { allow, refuse } from '../../base/sandbox';
import { approverOf, audits, documentKind, submit } from '../audits';
import { at, crm, holds, mayActFor, within } from '../backEnd';
import { contacts, customers, mainContactOf } from '../customers';
import { files, filesOf, keepFiles } from '../files';
import { allowReading, guard } from '../rights';
import { worksPicture } from '../works';

/** Presents to customers, from the salesperson's note to the approver's word. */
const states = { 1: '待审核', 3: '已通过', 4: '已驳回' } as const;

type Sample = [
  account: string,
  daysAgo: number,
  customerId: string,
  what: string,
  value: string,
  state: keyof typeof states,
];
/**
 * Dates are kept as days ago, so the samples stay recent whenever the sandbox starts. Each account
 * has to belong to somebody in the company, and all three states occur.
 */
const samples: Sample[] = [
  ['30211', 1, 'c1', '碧螺春礼盒', '260', 1],
  ['30212', 3, 'c7', '企业定制保温杯', '88', 1],
  ['30211', 9, 'c2', '中秋月饼', '168', 3],
  ['30211', 14, 'c4', '进口红酒', '1280', 4],
  ['30213', 18, 'c11', '台历与笔记本', '45', 3],
];
const gifts = collection<Gift>('crmGift', (company) =>
  samples.map(([account, daysAgo, customerId, giftName, giftValue, auditStatus], index) => {
    const person = company.people.find(({ number }) => number === account)!;
    const contact = mainContactOf(company, customerId);
    // The group equals the id that the gift gets below, and filesOf looks the picture up by it.
    files(company).add({
      group: `gift${index + 1}`,
      filePath: worksPicture(company, index + 2),
      fileName: '现场照片.svg',
      creatorId: person.userGuid,
      suffix: '.svg',
    });
    return {
      id: `gift${index + 1}`,
      givDate: dayjs().subtract(daysAgo, 'day').format('YYYY-MM-DD'),
      customerId,
      customerName: customers(company).get(customerId).name,
      debitContactIds: contact?.id,
      debitContactNames: contact?.name,
      sendOperId: person.userGuid,
      sendOperName: person.realName,
      sendDeptId: person.departmentId,
      sendDeptTitle: company.departmentName(person),
      giftName,
      giftQuantity: String(1 + (index % 3)),
      giftValue,
      remark: index % 2 ? undefined : '节前拜访时赠送',
      auditStatus,
    };
  }),
);
/**
 * The words are worked out on reading and not stored, so a change of auditStatus can't leave old
 * ones behind.
 */
const withWords = (gift: Gift): Gift => ({
  ...gift,
  auditStatusSrt: states[gift.auditStatus as keyof typeof states],
});

crm.get(at('gift/getGiftRegistrationPaged'), 'page rows', ({ company, me, args }) => {
  // Rights and search words form one condition, so other people's gifts are left out of the rows
  // before the page is answered.
  const { rows, total } = gifts(company).page(
    args,
    (gift) =>
      mayActFor(company, me, gift.sendOperId) &&
      holds(gift.customerName, args.customerName) &&
      holds(gift.debitContactNames, args.debitContactNames) &&
      holds(gift.sendOperName, args.sendOperName) &&
      within(gift.givDate, args.startGivDate, args.endGivDate),
  );
  return { rows: rows.map(withWords), total };
});
guard((company, me, id) => {
  const gift = gifts(company).find(id);
  // The audit bears the gift's id. Its approver may read the gift even without leading the sender,
  // which the list above doesn't allow for.
  const decides = audits(company).find(id)?.approverId === me.userGuid;
  // For an id that isn't a gift's the answer is undefined, not a refusal.
  return gift && { read: decides || mayActFor(company, me, gift.sendOperId) };
});
crm.get(at('gift/giftRegistrationById'), 'id', ({ company, me, args }) => {
  const gift = gifts(company).get(args.id);
  allowReading(company, me, gift.id);
  return { ...withWords(gift), giftPictures: filesOf(company, gift.id).map(({ filePath }) => filePath) };
});

/**
 * The code has to match the name given to documentKind below, and the id comes back as the one
 * that decided changes.
 */
const asDocument = (gift: Gift) => ({
  id: gift.id,
  code: 'GiftRegistration',
  name: `给${gift.customerName}的${gift.giftName}`,
  facts: {
    客户名称: gift.customerName,
    收方姓名: gift.debitContactNames,
    送方姓名: gift.sendOperName,
    送礼日期: gift.givDate,
  },
});

/** What the form sends, checked. */
function typed(
  company: Company,
  me: Person,
  { id, uploadFiles, isCommit, ...gift }: Record<string, string | undefined>,
): Omit<Gift, 'id'> {
  // The sender may be left out; if given, it is the person asking or somebody for whom they may
  // act.
  allow(!gift.sendOperId || mayActFor(company, me, gift.sendOperId), '只能为自己和下属登记伴手礼');
  if (!customers(company).find(gift.customerId ?? '')) refuse('请选择客户');
  allowReading(company, me, gift.customerId);
  // An empty text splits into one empty id, not into none, so the check below also runs when no
  // receiver was chosen.
  const receivers = (gift.debitContactIds ?? '').split(',');
  // One receiver from another customer, or one that isn't found, is enough to refuse the whole
  // form.
  if (receivers.some((contactId) => contacts(company).find(contactId)?.customerId !== gift.customerId))
    refuse('收方不是这个客户的联系人');
  // The comparisons are negated so that text which isn't a number fails too: NaN > 0 is false. A
  // quantity of 0 is refused, a value of 0 is not.
  if (!(Number(gift.giftQuantity) > 0) || !(Number(gift.giftValue) >= 0)) refuse('伴手礼的数量或价值不正确');
  // The state comes after the spread, so one sent with the form is overwritten. The id, the
  // uploads and isCommit were taken out above and don't reach the record.
  return { ...gift, auditStatus: 1 };
}
const fields = 'givDate customerId debitContactIds debitContactNames giftName giftQuantity giftValue isCommit';
crm.post(at('gift/giftRegistrationAdd'), fields, ({ company, me, args }) => {
  // Checks run before anything is stored, and the record comes first because files and audit need
  // its id.
  const gift = gifts(company).add(typed(company, me, args));
  keepFiles(company, gift.id, args.uploadFiles);
  submit(company, me, asDocument(gift));
  return gift.id;
});
crm.post(at('gift/giftRegistrationEdit'), `id ${fields}`, ({ company, me, args }) => {
  const before = gifts(company).get(args.id);
  // Asks about the stored sender; typed looks only at the one in the form, which could name
  // somebody else.
  allow(mayActFor(company, me, before.sendOperId), '只能修改自己登记的伴手礼');
  // Waiting and approved gifts are closed to editing, so an approver decides on what was
  // submitted.
  if (before.auditStatus !== 4) refuse('只有被驳回的登记可以修改');
  const gift = gifts(company).change(args.id, typed(company, me, args));
  keepFiles(company, gift.id, args.uploadFiles);
  submit(company, me, asDocument(gift));
});

documentKind('GiftRegistration', {
  title: '伴手礼登记',
  decided: (company, id, isPass) => void gifts(company).change(id, { auditStatus: isPass ? 3 : 4 }),
  // Gives the sample gifts their audits. One in state 1 gets neither isPass nor finishTime, as
  // spreading false adds nothing, and so stays undecided.
  samples: (company) =>
    gifts(company).all.map((gift) => {
      const applicant = company.person(gift.sendOperId ?? '')!;
      const finishTime = `${gift.givDate} 17:10`;
      return {
        ...asDocument(gift),
        applicantId: applicant.userGuid,
        applicantName: applicant.realName,
        creationTime: `${gift.givDate} 11:30`,
        approverId: approverOf(company, applicant).userGuid,
        ...(gift.auditStatus === 3 && { isPass: true, finishTime, remark: '审批通过' }),
        ...(gift.auditStatus === 4 && { isPass: false, finishTime, remark: '超过 500 元，请换一份' }),
      };
    }),
});
