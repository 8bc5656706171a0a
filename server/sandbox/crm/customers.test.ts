/*
 * Checks through requests which names a save of a customer accepts, and that the searches for
 * neighbours by place and by customer agree.
 */
import { expect, it } from 'vitest';
import { crm } from '../base/callers';
import { customers } from './customers';

it('a customer can be changed although another one has long had its name, which nobody takes anew', async () => {
  const { company, ask } = crm();
  const names = customers(company).all.map(({ name }) => name);
  expect(new Set(names).size).toBe(names.length);

  const [first, twin, third] = ['c1', 'c2', 'c3'].map(customers(company).get);
  // Sets the duplicate on the stored record itself, since the edit route would refuse the name.
  twin!.name = first!.name;
  const save = (id: string, name: string) =>
    ask('30211', 'customer/customerInfo2', { customerInfoEdit: { id, name, address: '新址' }, pcOrApp: 1 });
  expect((await save('c2', first!.name)).status).toBe(200);
  expect(twin).toMatchObject({ name: first!.name, address: '新址' });
  expect((await save('c3', first!.name)).said.error?.message).toBe(`客户「${first!.name}」已存在`);
  // The name is checked before anything is written, so the refused save has left the address alone
  // too.
  expect(third!.address).not.toBe('新址');
});

it('as many neighbours as were asked for lie around a customer, who isn’t one of them', async () => {
  const { company, ask } = crm();
  const { latitude, longitude } = customers(company).get('c1');
  const around = async (path: string) => {
    const { said } = await ask('30211', `customer/${path}&radiusKm=5&onlySameArea=false`);
    return said.map(({ id }: { id: string }) => id);
  };
  // The search by place also finds the customer standing at that very point, before the others;
  // five there therefore correspond to four around the customer.
  const [itself, ...others] = await around(
    `getNearbyCustomersByLocation?latitude=${latitude}&longitude=${longitude}&maxCount=5`,
  );
  expect(itself).toBe('c1');
  expect(await around('getNearbyCustomers?customerId=c1&maxCount=4')).toEqual(others);
});
