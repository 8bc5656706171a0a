/*
 * Keeps the reward rules of a company, for visits and for new prospects, and works out what a
 * visit earns. The handlers read and replace the same state that visitReward reads, so an edit
 * counts from the next visit worked out. Plain employees are refused on reading as well as on
 * editing.
 */
import type { IntentionReward, VisitReward, VisitRewards } from '../../../../src/modules/crm/rules/records';
import type { Company, Person } from '../../base/company';
import { allow, refuse } from '../../base/sandbox';
import { at, crm, elements } from '../backEnd';
import { positions } from '../choices';

/** What visits and new prospects earn. */
const rules = (company: Company) =>
  company.state('crmRewardRules', () => ({
    visit: {
      totalAmount: 2500,
      items: positions.slice(0, 5).flatMap(({ code, text }, index) =>
        [0, 1].map((employeeType) => ({
          id: `${code}-${employeeType}`,
          attrValueCode: code,
          attrDefName: text,
          employeeType,
          amount: (employeeType ? 100 : 60) - index * 10,
          type: 1,
        })),
      ),
    } as VisitRewards,
    intention: [
      { id: 'i0', employeeType: 0, amount: 500 },
      { id: 'i1', employeeType: 1, amount: 800 },
    ] as (IntentionReward & { id: string })[],
  }));
/** What a visit to people of these positions earns, of which so much of the month's is paid already. */
export function visitReward(company: Company, positionCodes: (string | undefined)[], paid: number): number {
  const { totalAmount, items } = rules(company).visit;
  // Everybody here is regular staff.
  const amounts = positionCodes.map(
    (code) => items?.find((item) => item.attrValueCode === code && item.employeeType !== 0)?.amount,
  );
  // A position without a rule, or a rule without an amount, adds 0.
  const earned = amounts.reduce<number>((sum, amount) => sum + (Number(amount) || 0), 0);
  // Pays no more than the rest of the month's limit: with 2500 allowed and 2450 paid, positions
  // worth 100 and 90 bring 50. If more than the limit is paid already, it is 0 and not negative.
  return Math.max(Math.min(earned, Number(totalAmount) - paid), 0);
}
const mayKeep = (me: Person) => allow(me.role !== 'employee', '没有权限查看奖励规则');
/**
 * Tells an empty field from a zero: empty or missing becomes undefined, 0 stays 0, and negative
 * numbers or other text are refused.
 */
const amountOf = (amount: unknown) => {
  if (amount !== undefined && amount !== '' && !(Number(amount) >= 0)) refuse('奖励金额不正确');
  return amount === undefined || amount === '' ? undefined : Number(amount);
};

crm.get(at('rule/visitCustomerOutput'), '', ({ company, me }) => {
  mayKeep(me);
  return rules(company).visit;
});
crm.post(at('rule/editVisitCustomerInfos'), 'totalAmount items', ({ company, me, args }) => {
  mayKeep(me);
  // A limit of 0 passes, because ?? reacts only to the undefined of an empty field.
  const totalAmount = amountOf(args.totalAmount) ?? refuse('请输入当月拜访奖励合计上限');
  // The new rules are built completely before they replace the old ones, so a refused amount
  // leaves the old ones standing. Names are looked up again by code, whatever the form sent.
  rules(company).visit = {
    totalAmount,
    items: (args.items as VisitReward[]).map((item) => ({
      ...item,
      id: item.id ?? company.nextId(),
      attrDefName: positions.find(({ code }) => code === item.attrValueCode)?.text,
      amount: amountOf(item.amount),
    })),
  };
});
crm.get(at('rule/prospectiveCustomerInfos'), '', ({ company, me }) => {
  mayKeep(me);
  return rules(company).intention;
});
crm.post(at('rule/editProspectiveCustomerInfos'), '', ({ company, me, args }) => {
  mayKeep(me);
  const given = elements<IntentionReward & { id: string }>(args);
  // Demands exactly two rules, employee type 0 before type 1; a missing, doubled or swapped one is
  // refused.
  if (given.map(({ employeeType }) => employeeType).join() !== '0,1') refuse('奖励规则不完整');
  rules(company).intention = given.map((rule) => ({ ...rule, amount: amountOf(rule.amount) }));
});
