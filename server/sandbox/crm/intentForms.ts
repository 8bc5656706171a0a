/*
 * Keeps letters of intent from launch through approval to the assignment of a supporter. Creating
 * one stores the form and submits it as a document under the same id; the approval comes back
 * through decided, which sets the form's state. An approved form has allot 1 until a manager names
 * a supporter, which makes it 2.
 */
import dayjs from 'dayjs';
import type { IntentForm } from '../../../src/modules/crm/records';
import { collection } from '../base/collection';
import { allow, refuse } from '../base/sandbox';
import { approverOf, audits, documentKind, submit } from './audits';
import { at, crm, holds, listed, mayActFor } from './backEnd';
import { tell } from './messages';
import { opportunities } from './opportunities';
import { rewardOf } from './people';

interface IntentRecord extends IntentForm {
  initiatorId: string;
  /**
   * The supporter, who may read the form without being its initiator or standing above them.
   */
  sqUserId?: string;
}
/**
 * The samples compare a form's auditStatusName with these texts, so forms must be written with
 * them and not with literals.
 */
const states = { waiting: '待审核', passed: '审核通过', refused: '已驳回' };

/**
 * Each row holds opportunity, account, amount, memo and allot. A missing allot means still
 * waiting, 1 approved without a supporter, 2 approved with one. The first row has 2, so y1 is
 * passed and supported by 赵海涛; the fifth has none, so y5 waits.
 */
export const intentForms = collection<IntentRecord>('crmIntentForm', (company) =>
  (
    [
      ['b1', '30211', 268, '已谈妥付款方式，预计本月签合同', 2],
      ['b2', '30211', 45.5, '客户要求五月底前交货', 1],
      ['b4', '30212', 96, '样品已确认', 1],
      ['b5', '30213', 12, '按年度框架执行', 1],
      ['b4', '30212', 18, '追加一批备件', undefined],
    ] as const
  ).map(([opportunityId, account, amount, memo, allot], index) => {
    const person = company.people.find(({ number }) => number === account)!;
    const { name, customername } = opportunities(company).get(opportunityId);
    return {
      id: `y${index + 1}`,
      strLaunchDate: dayjs()
        .subtract(index * 3 + 1, 'day')
        .format('YYYY-MM-DD'),
      initiatorId: person.userGuid,
      initiator: person.realName,
      opportunityName: name,
      customerName: customername,
      amount,
      rewardAmount: index === 3 ? undefined : 800,
      ...(allot === 2 && { sqUserId: company.guidOf('20420'), sqUserName: '赵海涛' }),
      auditStatusName: allot ? states.passed : states.waiting,
      memo,
      allot,
    };
  }),
);

/**
 * The form as the audits see it. The id is the form's own, which is how a decision finds its way
 * back.
 */
const asDocument = ({ id, initiator, customerName, opportunityName, amount, rewardAmount, memo }: IntentRecord) => ({
  id,
  code: 'LetterOfIntent',
  name: `${opportunityName}的意向确认单`,
  facts: {
    发起人员: initiator,
    商机名称: opportunityName,
    客户名称: customerName,
    预成交额: amount && `${amount}万元`,
    认定奖励: rewardAmount && `${rewardAmount}元`,
    描述说明: memo,
  },
});

/**
 * The search shared by the general list and the allotment list, so both filter alike.
 */
const finds = (args: Record<string, string>) => (form: IntentRecord) =>
  holds(form.customerName, args.customerName) &&
  holds(form.opportunityName, args.opportunityName) &&
  holds(form.initiator, args.initiator);

crm.get(at('letterOfIntent/getPaged'), 'page rows', ({ company, me, args }) =>
  intentForms(company).page(
    args,
    (form) => (form.sqUserId === me.userGuid || mayActFor(company, me, form.initiatorId)) && finds(args)(form),
  ),
);
crm.get(at('letterOfIntent/letterOfIntentInfo'), 'id', ({ company, me, args }) => {
  const form = intentForms(company).get(args.id);
  // The audit is found under the form's id. Its approver may read the form even without being
  // above the initiator.
  const decides = audits(company).find(form.id)?.approverId === me.userGuid;
  allow(decides || form.sqUserId === me.userGuid || mayActFor(company, me, form.initiatorId), '没有权限查看这份确认单');
  return form;
});

crm.post(
  at('letterOfIntent/letterOfIntentCreate'),
  'customerId opportunityId opportunityName launchDate amount isSumbit',
  ({ company, me, args }) => {
    // What the server decides itself is taken out of the body here, so that rest can't bring it
    // back in: initiator, reward and launch date are set below.
    const { launchDate, initiatorId, initiator, isSumbit, customerId, opportunityId, rewardAmount, ...rest } = args;
    allow(!initiatorId || initiatorId === me.userGuid, '只能以自己的名义发起');
    const { principalId } = opportunities(company).get(opportunityId);
    // The check goes by who is in charge of the opportunity, not by the initiator named in the
    // request.
    allow(mayActFor(company, me, principalId), '只能为自己和下属的商机发起');
    // Written as a negation so that text which is no number is refused too: it becomes NaN, and
    // NaN >= 0 is false, just as for -5.
    if (!(Number(args.amount) >= 0)) refuse('预成交额不正确');
    const form = intentForms(company).add({
      ...rest,
      strLaunchDate: launchDate,
      initiatorId: me.userGuid,
      initiator: me.realName,
      // The form shows what the person gets for a sale; it doesn't decide it.
      rewardAmount: rewardOf(me),
      auditStatusName: states.waiting,
    });
    // The form must be stored first, since the document carries its id.
    submit(company, me, asDocument(form));
    return form.id;
  },
);
documentKind('LetterOfIntent', {
  title: '意向确认单',
  decided(company, id, isPass) {
    // A form that already names a supporter goes straight to 2 on approval; otherwise it becomes 1
    // and enters the allotment list. A refusal clears allot, which keeps it out of both.
    const { sqUserName } = intentForms(company).get(id);
    intentForms(company).change(id, {
      auditStatusName: isPass ? states.passed : states.refused,
      allot: isPass ? (sqUserName ? 2 : 1) : undefined,
    });
  },
  samples: (company) =>
    intentForms(company).all.map((form) => {
      const applicant = company.person(form.initiatorId)!;
      // True or undefined, never false, so the spread below adds the decision's fields for passed
      // forms and nothing for the rest.
      const isPass = form.auditStatusName === states.passed || undefined;
      return {
        ...asDocument(form),
        applicantId: applicant.userGuid,
        applicantName: applicant.realName,
        creationTime: `${form.strLaunchDate} 10:20`,
        approverId: approverOf(company, applicant).userGuid,
        ...(isPass && { isPass, finishTime: `${form.strLaunchDate} 16:05`, remark: '审批通过' }),
      };
    }),
});

/** Approved forms wait for somebody who supports the sale. */
crm.get(at('letterOfIntent/getLetterOfIntentAllotPage'), 'allot', ({ company, me, args }) => {
  allow(me.role !== 'employee', '没有权限分配售前人员');
  // The query brings allot as text while forms hold a number, hence the conversion.
  const rows = intentForms(company).all.filter((form) => form.allot === Number(args.allot) && finds(args)(form));
  return { rows, total: rows.length };
});
crm.post(at('letterOfIntent/letterOfIntentAllot'), 'ids sqUserId sqUserName', ({ company, me, args }) => {
  allow(me.role !== 'employee', '没有权限分配售前人员');
  const person = company.person(args.sqUserId) ?? refuse('没有这位员工');
  // The whole selection is checked before any form changes. With y2 at 1 and y1 at 2, the request
  // is refused and y2 stays at 1.
  const late = listed(args.ids)
    .map((id) => intentForms(company).get(id))
    .find(({ allot }) => allot !== 1);
  if (late) refuse(`${late.opportunityName}已分配给${late.sqUserName}`);
  for (const id of listed(args.ids)) {
    const form = intentForms(company).change(id, {
      allot: 2,
      sqUserId: person.userGuid,
      sqUserName: person.realName,
    });
    if (person !== me)
      tell(company, person, '请您支持售前', `${form.initiator}的${form.opportunityName}由您支持售前。`);
  }
});
