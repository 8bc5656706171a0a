/*
 * Checks how the opportunity form fills a draft from a lead or a stored opportunity, and what it
 * sends back. Three rules stand out: a contact's id stays with its own customer, figures that
 * nobody touched go back as they were stored, and missing names never become empty texts.
 */
import { expect, it } from 'vitest';
import { normalized } from '@/utils/normalized';
import { contactAfter, opportunityBody, opportunityDraft } from './opportunityForm';

/**
 * The contact has an id and nothing else, to show that it isn't mistaken for an empty one.
 */
const clueInfo = {
  clueInfo: {
    id: 'l1',
    name: '二期改造',
    customerid: 'c1',
    customername: '恒越机电',
    chargeId: 'u1',
    chargeName: '陈志远',
  },
  customerContactStakeholderDto: { id: 'p1' },
};
const preData = {
  opportunityInfo: {
    id: 'b1',
    name: '年度供货',
    customerid: 'c1',
    customername: '恒越机电',
    estimateprice: 0,
    winrate: 60,
  },
  customerContactStakeholderDto: { id: 'p1', name: '顾明远' },
};

it('a converted lead names itself, its customer’s owner and its contact, also one without any field', () => {
  const draft = { ...opportunityDraft({ clueInfo }), name: '二期商机' };
  const { opportunityEdit, customerContactEditDto } = opportunityBody(draft);
  expect(opportunityEdit).toMatchObject({
    clueId: 'l1',
    clueName: '二期改造',
    name: '二期商机',
    customerid: 'c1',
    principalUser: { id: 'u1', name: '陈志远' },
  });
  // The lead's id goes out as clueId only; as the opportunity's own id it would point at a record
  // that doesn't exist yet.
  expect(opportunityEdit.id).toBeUndefined();
  expect(customerContactEditDto).toMatchObject({ id: 'p1', customerId: 'c1' });
});

it('a changed one sends its contact’s id', () => {
  const draft = opportunityDraft({ preData });
  // A stored price of 0 appears as an empty field, and 60 as the text that an input holds.
  expect(draft).toMatchObject({ estimateprice: '', winrate: '60' });
  expect(opportunityBody(draft).customerContactEditDto).toMatchObject({ id: 'p1', name: '顾明远' });
  const other = { ...draft, customer: { id: 'c2', name: '乙公司' } };
  // The new customer names no owner, so there is none to send.
  expect(opportunityBody(other).opportunityEdit.principalUser).toBeUndefined();
});

it('a new one without contact sends none', () => {
  expect(opportunityBody({ name: '新商机' }).customerContactEditDto).toBeUndefined();
});

it('figures that are stored in words stay when only the name is changed', () => {
  const came = { ...preData.opportunityInfo, winrate: '60%', estimateprice: '1,200.00' };
  // The record passes through normalized before the draft is made, and the stored spellings must
  // outlast that too. The cast gives the result its former type back.
  const opportunityInfo = normalized(came) as typeof came;
  const draft = { ...opportunityDraft({ preData: { opportunityInfo } }), name: '新名' };
  expect(draft).toMatchObject({ winrate: '60', estimateprice: '1200' });
  // The fields show 60 and 1200, yet the body carries '60%' and '1,200.00', since the figures
  // behind them are unchanged.
  expect(opportunityBody(draft).opportunityEdit).toMatchObject({ winrate: '60%', estimateprice: '1,200.00' });
  // Each figure is judged by itself: the typed 70 replaces '60%', and the price keeps its stored
  // spelling.
  const typed = opportunityBody({ ...draft, winrate: '70' }).opportunityEdit;
  expect(typed).toMatchObject({ winrate: '70', estimateprice: '1,200.00' });
});

it('a lead’s contact goes along with its id, also where only the opportunity names a customer', () => {
  // Takes the customer out of the lead, so that choosing c2 later is a first choice and not a
  // change. The contact p1 may therefore go along.
  const { customerid, customername, ...lead } = clueInfo.clueInfo;
  const draft = opportunityDraft({ clueInfo: { ...clueInfo, clueInfo: lead } });
  const { customerContactEditDto } = opportunityBody({ ...draft, customer: { id: 'c2', name: '乙公司' } });
  expect(customerContactEditDto).toMatchObject({ id: 'p1', customerId: 'c2' });
});

it.each([
  ['an opportunity', { preData }],
  ['a lead', { clueInfo: { ...clueInfo, customerContactStakeholderDto: { id: 'p1', name: '顾明远' } } }],
])('the contact of %s stays with its customer, and goes to another only where somebody has typed it', (_, known) => {
  const stored = opportunityDraft(known);
  // Imitates the form's customer field: contactAfter sees the draft as it was before the choice,
  // and what it returns is laid over the draft last.
  const choose = (id: string, draft: typeof stored) => {
    const customer = { id, name: '' };
    return { ...draft, customer, ...contactAfter(customer, draft) };
  };
  // Nobody has touched the contact, so it must not follow to c2, and nothing is sent for it.
  const other = choose('c2', stored);
  expect(opportunityBody(other).customerContactEditDto).toBeUndefined();
  // A typed phone makes the contact the person's own entry. It goes to c2 with the name that was
  // there, but without p1, which would overwrite the contact of c1.
  const typed = opportunityBody(choose('c2', { ...stored, phone: '138' })).customerContactEditDto;
  expect(typed).toMatchObject({ name: '顾明远', phone: '138', customerId: 'c2' });
  expect(typed?.id).toBeUndefined();
  // Going back to c1 brings the stored contact back with its id, although the draft in between had
  // lost it.
  expect(opportunityBody(choose('c1', other)).customerContactEditDto).toMatchObject({ id: 'p1', name: '顾明远' });
});

it('what lacks its name was never chosen, and isn’t sent as an empty text', () => {
  // Stage and source have ids but no names here. The body may leave such fields out, but must not
  // fill them with an empty text.
  const opportunityInfo = { ...preData.opportunityInfo, stageId: 's1', source: 'q1' };
  const { opportunityEdit } = opportunityBody(opportunityDraft({ preData: { ...preData, opportunityInfo } }));
  expect(Object.values(opportunityEdit)).not.toContain('');
});
