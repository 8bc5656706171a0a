import { collection } from '../base/collection';
import { allow, refuse } from '../base/sandbox';
import { audits, documentKind, submit } from './audits';
import { at, crm, mayActFor } from './backEnd';
import { customers, release } from './customers';

/** Applications to return customers to the public pool. */
const returns = collection<{ id: string; customerIds: string[] }>('crmReturn', () => []);

crm.post(
  at('returnHighSeas/returnHighSeas'),
  'applyTime reason isCommit returnHighSeasCustomerEdits',
  ({ company, me, args }) => {
    const ids = (args.returnHighSeasCustomerEdits as { customerId: string }[]).map(({ customerId }) => customerId);
    const names = ids.map((id) => {
      const { name, chargeId } = customers(company).get(id);
      allow(mayActFor(company, me, chargeId), '只能退回自己和下属的客户');
      return name;
    });
    const isAsked = (id: string) =>
      returns(company).all.some(
        (each) => each.customerIds.includes(id) && audits(company).find(each.id)?.isPass === undefined,
      );
    if (ids.some(isAsked)) refuse('该客户的退回申请正在审批');
    const { id } = returns(company).add({ customerIds: ids });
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
  decided: (company, id, isPass) => {
    if (isPass) release(company, returns(company).get(id).customerIds);
  },
});
