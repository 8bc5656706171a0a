/*
 * Checks the way into the customer form and out of it: what a draft takes from a stored customer,
 * potential information or the company register, and what customerBody makes of a draft. The cases
 * on saving mostly start from the fixtures below, change a field or two as a user would, and look
 * at the body. The last ones test the register's data and the industry list by themselves.
 */
import { describe, expect, it } from 'vitest';
import type { Registration } from '../records';
import {
  type CustomerDraft,
  customerBody,
  draftOfCustomer,
  draftOfProspect,
  flattenIndustryTree,
  fromRegister,
} from './customerForm';

/**
 * The capital of 0 matters: the draft shows it as blank, and it must not count as something that
 * was emptied.
 */
const item = {
  id: '7',
  code: 'KH-7',
  name: '恒越机电',
  area: '江苏省 苏州市 吴中区',
  registeredCapital: 0,
  picUrl: 'files/a.jpg',
};
const mainContact = { id: 'p1', name: '顾明远', phone: '139' };
/**
 * Whatever a case passes in replaces the customer's own fields; the main contact stays the same.
 */
const known = (more = {}) => ({
  customerInfoListOutputDto: { ...item, ...more },
  customerContactStakeholderDto: mainContact,
});
/**
 * Holds two numbers in one text, so that a case can show which one is taken for the contact.
 */
const latentItem = { id: 'i1', customerName: '新渡汽修', contactName: '田文清', phone: '13862145501 / 0512-66201188' };

describe('what a customer form sends', () => {
  it('a new customer: what stands there, and neither empty amounts nor an unknown point', () => {
    const body = customerBody({ name: '新客户', registeredCapital: ' ', latitude: '0', longitude: '120.5' });
    expect(body.customerContactEditDtos).toBeUndefined();
    // The trip through JSON leaves what would really be sent: undefined keys vanish, while a null
    // would stay. The blank capital is trimmed to nothing and the latitude "0" counts as none, yet
    // the longitude is kept without its partner.
    expect(JSON.parse(JSON.stringify(body.customerInfoEdit))).toEqual({
      name: '新客户',
      longitude: '120.5',
    });
  });

  it.each<[string, CustomerDraft, boolean, object[]]>([
    [
      'the cards of a new one, the first as main contact',
      {},
      false,
      [
        { name: '甲', isMain: true },
        { name: '乙', isMain: false },
      ],
    ],
    [
      'the block of a known one, not the cards',
      draftOfCustomer(known()),
      false,
      [{ id: 'p1', customerId: '7', customerName: '恒越机电', isMain: true, name: '顾明远', phone: '139' }],
    ],
    [
      'the block of potential information, with the first of its numbers',
      draftOfProspect(latentItem),
      true,
      [{ customerName: '新渡汽修', isMain: true, name: '田文清', phone: '13862145501' }],
    ],
  ])('contacts: %s', (_, draft, wasPotential, contacts) => {
    const cards = [
      { id: '1', contactName: '甲' },
      { id: '2', contactName: '乙' },
    ];
    // The cards are put on each draft, also where a contact is known already. Only the first draft
    // has none of its own, so only there may they be sent, with isMain true at index 0 alone.
    const body = customerBody({ ...draft, contacts: cards }, wasPotential);
    expect(body.customerContactEditDtos).toEqual(contacts);
  });

  it('a known customer: capital in words as it is, and what was emptied as empty', () => {
    const stored = known({ registeredCapital: '500万元人民币', annualOutput: 80 });
    // The output of 80 was there before, so an empty text now gives null. The capital in words
    // isn't the number 0 and therefore passes through unchanged.
    const draft = { ...draftOfCustomer(stored), annualOutput: '', photos: [] };
    expect(customerBody(draft).customerInfoEdit).toMatchObject({
      registeredCapital: '500万元人民币',
      annualOutput: null,
      picUrl: null,
    });
    // The stored 0 is falsy, so nothing before and nothing now gives undefined, which leaves the
    // field alone, and not null.
    const untouched = customerBody(draftOfCustomer(known())).customerInfoEdit;
    expect(untouched.registeredCapital).toBeUndefined();
  });

  it('a customer that has moved: without a place where the new address wasn’t found', () => {
    const draft = { ...draftOfCustomer(known({ latitude: '31.3', longitude: '120.5' })), address: '新址' };
    // customerBody doesn't compare addresses. What yields the nulls is that both coordinates are
    // gone from the draft while the stored customer has them.
    const moved = { ...draft, latitude: undefined, longitude: undefined };
    expect(customerBody(moved).customerInfoEdit).toMatchObject({ latitude: null, longitude: null });
  });

  it('the contact that somebody has entered, whomever the register names', () => {
    // A contact in the draft itself makes hasCards false, so the card is dropped and not added as
    // a second contact.
    const body = customerBody({ contactName: '丙', contacts: [{ id: '1', contactName: '甲' }] });
    expect(body.customerContactEditDtos).toEqual([{ name: '丙', isMain: true }]);
  });

  it('one who has bought meanwhile: that status', () => {
    // The stored 10 is one of the fixed statuses, so it wins over the 5 that the form still holds.
    const draft = { ...draftOfCustomer(known({ intentionStatus: 10 })), status: 5 };
    expect(customerBody(draft).customerInfoEdit.intentionStatus).toBe(10);
  });

  it('the picture: the one that was there until another was taken, none for potential information', () => {
    const draft = draftOfCustomer(known());
    expect(customerBody(draft).customerInfoEdit.picUrl).toBe('files/a.jpg');
    // The url and the path differ on purpose: only filePath may reach the body.
    const taken = { ...draft, photos: [{ url: 'http://localhost/crm/files/b.jpg', filePath: 'files/b.jpg' }] };
    expect(customerBody(taken).customerInfoEdit.picUrl).toBe('files/b.jpg');
    // For potential information the body is returned before the picture is added, so the key
    // itself is missing.
    expect(customerBody(taken, true).customerInfoEdit).not.toHaveProperty('picUrl');
  });
});

it('a contact without a position has the one that stands at the customer', () => {
  // The main contact brings no position, so spreading it over the customer's own data leaves this
  // one in place.
  const departmentPosition = { code: 'CG', text: '采购' };
  expect(draftOfCustomer(known({ departmentPosition })).position).toEqual({ id: 'CG', text: '采购' });
});

it('the register fills in only what it knows, and cuts the size to its figures', () => {
  // The capital of 0 becomes an empty text and is filtered out, and an empty list of contacts adds
  // no key, so neither can overwrite what the form holds.
  const found = {
    personScope: '50-99人',
    registeredCapital: 0,
    bankInfo: { bank: '苏州银行' },
    contactInfoPutDtos: [],
  };
  expect(fromRegister(found)).toEqual({ scale: '50-99', bankDeposit: '苏州银行', econKind: undefined });
});

it('takes over what the register says in figures, as texts', () => {
  const contactInfoPutDtos = [{ name: '贺敏', phone: 13862149001 }];
  // A number has no split, so the size has to become a text before it is cut at 人; the account and
  // the phone become texts too.
  const found = { personScope: 50, bankInfo: { bankAccount: 6222 }, contactInfoPutDtos };
  expect(fromRegister(found as unknown as Registration)).toMatchObject({
    scale: '50',
    accountOpening: '6222',
    contacts: [{ contactName: '贺敏', phone: '13862149001' }],
  });
});

it('lays the industries out in one list', () => {
  // Depth starts at 0 and grows by one with each level, and a parent stands directly before its
  // children.
  const tree = [{ id: '1', code: 'C', name: '制造业', children: [{ id: '11', code: 'C35', name: '专用设备' }] }];
  expect(flattenIndustryTree(tree).map(({ code, depth }) => [code, depth])).toEqual([
    ['C', 0],
    ['C35', 1],
  ]);
});
