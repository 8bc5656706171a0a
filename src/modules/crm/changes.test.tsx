/*
 * Checks that saving a form does not overwrite what somebody else has changed since it was opened.
 * In each case the screen loads first, the data is then changed behind its back, and only then is
 * the form saved. Both changes must be there at the end.
 */
import { screen, waitFor } from '@testing-library/react';
import userEvent from '@testing-library/user-event';
import { expect, it } from 'vitest';
import { erpIdentity } from '@/api/erpIdentity';
import { company, openScreen, signIn } from '@/test/sandbox';
import { PASSWORD } from '../../../server/sandbox/base/people';
import { stages } from '../../../server/sandbox/crm/choices';
import { customers } from '../../../server/sandbox/crm/customers';
import { leads } from '../../../server/sandbox/crm/leads';
import { opportunities } from '../../../server/sandbox/crm/opportunities';
import { RuleApi } from './rules/api';

const converted = { status: '4', statusName: '已转商机' };
/**
 * The fourth stage, taken from the sandbox's own choices so that id and words belong together.
 */
const negotiated = { stageId: stages[3]!.id, stage: stages[3]!.text };

// Each row names the screen, the record's id, its store, the field to edit, what the form should
// change and what the colleague changes.
it.each([
  ['CustomerAdd', 'c2', customers, '客户简称', { shortName: '新名' }, { chargeName: '黄嘉怡', dutyParagraph: '913' }],
  ['TrackAdd', 'l1', leads, '线索名称', { name: '新名' }, converted],
  ['CrmBusinessAdd', 'b3', opportunities, '商机名称', { name: '新名' }, negotiated],
] as const)('%s leaves what a colleague has changed meanwhile', async (form, id, records, field, mine, theirs) => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  // Kept as the live object: the colleague's change is written into it, and the saved result is
  // read from it.
  const record = records(company()).get(id);
  await openScreen(form, { id }, 'administrator');
  const input = await screen.findByRole('textbox', { name: new RegExp(field) });
  await userEvent.clear(input);
  await userEvent.type(input, '新名');
  // Only the customer case changes the person in charge, who needs an id besides the name.
  // Otherwise this is false, which `Object.assign` and the spread below both ignore.
  const owner = 'chargeName' in theirs && { chargeId: company().guidOf('30212') };
  Object.assign(record, theirs, owner);
  await userEvent.click(screen.getByRole('button', { name: '保存' }));
  await waitFor(() => expect(record).toMatchObject(mine));
  // Checked after the wait for one's own change, since before the save these values would be there
  // anyway.
  expect(record).toMatchObject({ ...theirs, ...owner });
});

it('two who change rewards at once don’t undo one another', async () => {
  await signIn('administrator');
  await erpIdentity.signIn('10001', PASSWORD, '1');
  await openScreen('CrmRuleVisitCustomer', {}, 'administrator');
  const amounts = await screen.findAllByRole('textbox', { name: /试用期/ });
  await userEvent.clear(amounts[0]!);
  await userEvent.type(amounts[0]!, '65');
  const rules = async () => (await RuleApi.visitCustomerOutput())!.items!;
  // Only the third rule changes, while the open form edits the first; the others go back as they
  // were read.
  const items = (await rules()).map((rule, place) => (place === 2 ? { ...rule, amount: 55 } : rule));
  await RuleApi.editVisitCustomerInfos({ totalAmount: '3000', items });
  await userEvent.click(screen.getByRole('button', { name: '保存' }));
  await waitFor(async () => expect((await rules())[0]!.amount).toBe(65));
  // The form was loaded before 55 was set, so sending back its own old copy of the third rule
  // would fail here.
  expect((await rules())[2]!.amount).toBe(55);
  expect(await RuleApi.visitCustomerOutput()).toMatchObject({ totalAmount: 3000 });
});
