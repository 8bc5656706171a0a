/*
 * Checks how the lead form turns a stored lead, potential information or a chosen customer into a
 * draft, and a draft into the body that is sent. Most cases guard the contact's id: it may go
 * along only while the lead keeps its customer.
 */
import { expect, it } from 'vitest';
import { draftOfLead, draftOfProspect, leadBody, ofCustomer } from './leadForm';

const customer = { id: 'c1', name: '恒越机电', area: '江苏省 苏州市 吴中区', chargeId: 'u1', chargeName: '陈志远' };
const known = {
  clueInfo: {
    id: 'l1',
    name: '二期改造',
    describe: '六月前要方案',
    customerid: 'c1',
    customername: '恒越机电',
    chargeId: 'u1',
  },
  customerContactStakeholderDto: { id: 'p1', name: '顾明远', wechat: 'gmy' },
};
/**
 * The round trip through JSON drops keys that are undefined and keeps empty texts and null, so the
 * comparison sees what the server would get.
 */
const sent = (body: object) => JSON.parse(JSON.stringify(body));

it('a new lead goes with its customer’s owner and without any id; an empty contact stays away', () => {
  const body = sent(leadBody({ name: '新线索', customer }));
  expect(body).toEqual({
    clueEdit: {
      name: '新线索',
      area: customer.area,
      chargeUser: { id: 'u1', name: '陈志远' },
      customerid: 'c1',
      customername: '恒越机电',
    },
  });
});

it('a position alone is a contact', () => {
  const { customerContactEditDto } = leadBody({ customer, position: { id: 'P2', text: '采购总监' } });
  expect(sent(customerContactEditDto!)).toEqual({
    customerId: 'c1',
    customerName: '恒越机电',
    positionDictCode: 'P2',
    positionDictName: '采购总监',
  });
});

it('an unchanged lead keeps its description, and an emptied WeChat is emptied', () => {
  // The customer is still c1, so the contact keeps its id p1. The empty WeChat must survive as an
  // empty text, since a dropped key would not tell the server to clear it.
  const body = leadBody({ ...draftOfLead(known), wechat: '' });
  expect(body.clueEdit).toMatchObject({ id: 'l1', describe: '六月前要方案', customerid: 'c1' });
  expect(body.customerContactEditDto).toMatchObject({ id: 'p1', associationId: 'l1', name: '顾明远', wechat: '' });
});

it('the contact of another customer doesn’t overwrite the one who was there', () => {
  // The draft still carries p1 from the stored lead. Because c2 differs from c1, leadBody clears
  // that id before it builds the contact.
  const draft = { ...draftOfLead(known), customer: { id: 'c2', name: '乙公司' }, contactName: '乙' };
  expect(leadBody(draft).customerContactEditDto).not.toHaveProperty('id');
});

it('potential information without a number keeps the way that it names, until another is typed', () => {
  const latentItem = { id: 'i1', customerName: '东仓物流园', phone: '内线 8016' };
  expect(draftOfProspect(latentItem).phone).toBe('内线 8016');
  const { customerContactEditDto } = leadBody({ ...draftOfProspect(latentItem), phone: '138' }, true);
  expect(customerContactEditDto).toMatchObject({ selectObjects: 1, phone: '138' });
});

it('a lead that was converted meanwhile stays so', () => {
  const converted = { clueInfo: { ...known.clueInfo, status: '4', statusName: '已转商机' } };
  // The draft asks for status 2, but the stored name is the converted one, so leadBody takes 4
  // from the stored lead and ignores the choice.
  const draft = { ...draftOfLead(converted), status: { id: '2', text: '联系中' } };
  expect(leadBody(draft).clueEdit).toMatchObject({ status: '4', statusName: '已转商机' });
});

it('another customer replaces the whole contact, also by nothing', () => {
  const before = { contactName: '甲', phone: '1', qq: '2' };
  // The spread only clears phone and qq if ofCustomer returns these keys as undefined; a result
  // without them would leave 1 and 2 of the former contact in place.
  expect(sent({ ...before, ...ofCustomer({ id: 'c2', name: '乙公司', contactName: '乙' }) })).toEqual({
    contactName: '乙',
  });
});
