/*
 * Lets people order and cancel canteen meals for others. The right to do so comes from a binding,
 * made with a code sent to the client's phone, or from leading the client. Requests that name
 * clients turn their ids into people through clientOf, which refuses anybody out of reach, before
 * balances are read or orders touched.
 */
import type { Client } from '../../../src/modules/food/api';
import { cents } from '../../../src/utils/money';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, main, refuse } from '../base/sandbox';
import { checkCode, sendCode } from '../base/smsCodes';
import { balanceOf } from './accounts';
import { menus } from './canteen';
import { cancelOrders, orderOf, placeOrders } from './orders';

/** Ordering for others: for those who have agreed to it, and for the people whom one leads. */

/** Somebody lets another person order for them. */
interface Binding {
  id: string;
  agent: string;
  client: string;
}
const bindings = collection<Binding>('clientBinding', (company) => [
  { id: '1', agent: company.guidOf('20418'), client: company.guidOf('20419') },
]);
/**
 * Holds in one direction: the agent may order for the client, not the other way round.
 */
const isBound = (company: Company, agent: Person, client: Person) =>
  bindings(company).all.some((each) => each.agent === agent.userGuid && each.client === client.userGuid);

/** The person for whom somebody acts: themselves without an id. Refuses those who haven't agreed and aren't led. */
export function clientOf(company: Company, me: Person, id?: string | null): Person {
  if (!id || id === me.userGuid) return me;
  const client = company.person(id) ?? refuse('没有这个人');
  allow(isBound(company, me, client) || company.leads(me, client), `您不能代${client.realName}操作`);
  return client;
}

const asClient = ({ userGuid, realName, phoneNumber, image }: Person): Client => ({
  id: userGuid,
  name: realName,
  phoneNumber,
  imgUrl: image ?? null,
});
const at = (action: string) => `/api/Cafeteria/${action}`;

main.get(at('GetMyBoundClient'), '', ({ company, me }) =>
  company.people.filter((person) => isBound(company, me, person)).map(asClient),
);
main.post(at('RemoveClient'), 'args', ({ company, me, args }) => {
  // The filter makes a list of its own, so removing bindings inside the loop skips none. Ids that
  // aren't bound to the caller are passed over.
  for (const each of bindings(company).all.filter(
    ({ agent, client }) => agent === me.userGuid && args.args.includes(client),
  ))
    bindings(company).remove(each.id);
});
main.post(at('SendSMS2Client'), 'PhoneNumber', ({ company, args }) => sendCode(company, args.PhoneNumber));
main.post(at('BindClient'), 'verificationCode phoneNumber', ({ company, me, args }) => {
  // The check hands back useUp, which is called only when the refusals below are past, right
  // before the binding is added.
  const useUp = checkCode(company, args.phoneNumber, args.verificationCode, args.verificationKey);
  const client =
    company.people.find(({ phoneNumber }) => phoneNumber === args.phoneNumber) ?? refuse('该手机号不是本企业员工');
  if (client === me) refuse('不用绑定自己');
  if (isBound(company, me, client)) refuse(`${client.realName}已经绑定过了`);
  useUp();
  bindings(company).add({ agent: me.userGuid, client: client.userGuid });
});

/** The people of a department and of those below it, as far as one leads them. */
main.get(at('GetMyDepartmentClient'), '', ({ company, me, args }) => {
  allow(me.role !== 'employee');
  // Without a department one's own is taken. Naming a foreign one gains nothing, since each person
  // must also be led by the caller.
  const below = company.departmentsBelow(args.DepartmentId || me.departmentId);
  return company.people
    .filter((person) => below.includes(person.departmentId) && company.leads(me, person))
    .map(asClient);
});

/**
 * One refused client ends the whole request, so a group is never served in part because of missing
 * rights.
 */
const clientsOf = (company: Company, me: Person, ids: string[]) => ids.map((id) => clientOf(company, me, id));

// Only reports and places nothing. Each client's balance, in cents, is held against the full
// totalPrice: a price of 12.5 yuan needs 1250.
main.post(at('ClientsCheck'), 'clients mealId', ({ company, me, args }) =>
  clientsOf(company, me, args.clients).map(({ userGuid }) => ({
    clientId: userGuid,
    isAllowOrder: !orderOf(company, userGuid, args.mealId),
    isEnoughMoney: balanceOf(company, userGuid) >= cents(args.totalPrice),
  })),
);
main.post(at('OrderMealDelegate'), 'clients mealId foods', ({ company, me, args }) => {
  const { mealId, foods, canteenId } = args;
  placeOrders(company, clientsOf(company, me, args.clients), { menu: menus(company).get(mealId), foods, canteenId });
});
// The caller is passed along beside the clients, so cancelOrders knows who acts as well as whose
// meals are meant.
main.post(at('CancelMealBatch'), 'clients mealId', ({ company, me, args }) =>
  cancelOrders(company, me, clientsOf(company, me, args.clients), args.mealId, '部门批量退餐'),
);
