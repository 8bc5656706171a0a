/*
 * Takes customers back to the public pool by way of an approval. A request is checked, stored with
 * the owner of each customer at that time, and submitted under the same id, by which the decision
 * later finds its customers again. Only those whose owner is still the same are then released.
 */
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { audits, documentKind, submit } from './audits';
import { at, crm, mayActFor } from './backEnd';
import { customers, release } from './customers';

/** Applications to return customers to the public pool, each with whose it was then. */
const returns = collection<{ id: string; asked: { customerId: string; chargeId?: string }[] }>('crmReturn', () => []);

/** Those that still have the owner who returns them: nobody gives away what has gone to a colleague. */
const standing = (company: Company, id: string) =>
  returns(company)
    .get(id)
    .asked.flatMap(({ customerId, chargeId }) =>
      chargeId && customers(company).find(customerId)?.chargeId === chargeId ? [customerId] : [],
    );

crm.post(
  at('returnHighSeas/returnHighSeas'),
  'applyTime reason isCommit returnHighSeasCustomerEdits',
  ({ company, me, args }) => {
    const ids = (args.returnHighSeasCustomerEdits as { customerId: string }[]).map(({ customerId }) => customerId);
    // Every customer is checked before anything is stored, so one that isn't allowed stops the
    // whole request.
    const names = ids.map((id) => {
      const { name, chargeId } = customers(company).get(id);
      allow(mayActFor(company, me, chargeId), '只能退回自己和下属的客户');
      return name;
    });
    // An application blocks another one while it is undecided and the customer still has the owner
    // noted in it. After a change of owner, the new one can ask again.
    const isAsked = (id: string) =>
      returns(company).all.some(
        (each) => audits(company).find(each.id)?.isPass === undefined && standing(company, each.id).includes(id),
      );
    if (ids.some(isAsked)) refuse('该客户的退回申请正在审批');
    // The owner is noted now, because the decision compares it with whoever has the customer then.
    const asked = ids.map((customerId) => ({ customerId, chargeId: customers(company).get(customerId).chargeId }));
    const { id } = returns(company).add({ asked });
    submit(company, me, {
      id,
      code: 'ReturnHighSeas',
      name: `${names.join('、')}的退回申请`,
      facts: { 客户名称: names.join('、'), 退回原因: args.reason },
    });
  },
);
documentKind('ReturnHighSeas', {
  title: '退回申请单',
  // A refusal needs no undoing, since submitting left the customers where they were.
  decided: (company, id, isPass) => {
    if (isPass) release(company, standing(company, id));
  },
});
