import { describe, expect, it } from 'vitest';
import type { CustomerFormParams } from './customerForm';
import { customerBody, customerDraft, flattenIndustryTree, fromRegister } from './customerForm';

const item = {
  id: '7',
  code: 'KH-7',
  name: '恒越机电',
  area: '江苏省 苏州市 吴中区',
  registeredCapital: 0,
  picUrl: 'files/a.jpg',
};
const mainContact = { id: 'p1', name: '顾明远', phone: '139' };
const latentItem = { id: 'i1', customerName: '新渡汽修', contactName: '田文清', phone: '13862145501 / 0512-66201188' };

describe('what a customer form sends', () => {
  it('a new customer: what stands there, and neither empty amounts nor an unknown point', () => {
    const draft = { ...customerDraft({}), name: '新客户', registeredCapital: ' ', latitude: '0', longitude: '120.5' };
    const body = customerBody(draft, {});
    expect(body.customerContactEditDtos).toBeUndefined();
    expect(JSON.parse(JSON.stringify(body.customerInfoEdit))).toEqual({
      name: '新客户',
      longitude: '120.5',
    });
  });

  it.each<[string, CustomerFormParams, object[]]>([
    [
      'the cards of a new one, the first as main contact',
      {},
      [
        { name: '甲', isMain: true },
        { name: '乙', isMain: false },
      ],
    ],
    [
      'the block of a known one, not the cards',
      { item, mainContact },
      [{ id: 'p1', customerId: '7', customerName: '恒越机电', isMain: true, name: '顾明远', phone: '139' }],
    ],
    [
      'the block of potential information, with the first of its numbers',
      { latentItem },
      [{ customerName: '新渡汽修', isMain: true, name: '田文清', phone: '13862145501' }],
    ],
  ])('contacts: %s', (_, params, contacts) => {
    const cards = [
      { id: '1', contactName: '甲' },
      { id: '2', contactName: '乙' },
    ];
    const body = customerBody({ ...customerDraft(params), contacts: cards }, params);
    expect(body.customerContactEditDtos).toEqual(contacts);
  });

  it('a known customer: capital in words as it is, and what was emptied as empty', () => {
    const known = { ...item, registeredCapital: '500万元人民币', annualOutput: 80 };
    const draft = { ...customerDraft({ item: known }), annualOutput: '', photos: [] };
    expect(customerBody(draft, { item: known }).customerInfoEdit).toMatchObject({
      registeredCapital: '500万元人民币',
      annualOutput: null,
      picUrl: null,
    });
    const untouched = customerBody(customerDraft({ item }), { item }).customerInfoEdit;
    expect(untouched.registeredCapital).toBeUndefined();
  });

  it('the picture: the one that was there until another was taken, none for potential information', () => {
    const draft = customerDraft({ item });
    expect(customerBody(draft, { item }).customerInfoEdit.picUrl).toBe('files/a.jpg');
    const taken = { ...draft, photos: [{ url: 'http://localhost/crm/files/b.jpg', filePath: 'files/b.jpg' }] };
    expect(customerBody(taken, { item }).customerInfoEdit.picUrl).toBe('files/b.jpg');
    expect(customerBody(taken, { latentItem }).customerInfoEdit).not.toHaveProperty('picUrl');
  });
});

it('the register fills in only what it knows, and cuts the size to its figures', () => {
  const found = {
    personScope: '50-99人',
    registeredCapital: 0,
    bankInfo: { bank: '苏州银行' },
    contactInfoPutDtos: [],
  };
  expect(fromRegister(found)).toEqual({ scale: '50-99', bankDeposit: '苏州银行', econKind: undefined });
});

it('lays the industries out in one list', () => {
  const tree = [{ id: '1', code: 'C', name: '制造业', children: [{ id: '11', code: 'C35', name: '专用设备' }] }];
  expect(flattenIndustryTree(tree).map(({ code, depth }) => [code, depth])).toEqual([
    ['C', 0],
    ['C35', 1],
  ]);
});
