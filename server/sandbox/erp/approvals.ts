/*
 * Shows a document's approval log and takes decisions on it. Both rest on the document's steps:
 * one without `isPass` is undecided, and `nextStep` names the one whose turn it is. A decision is
 * written into that very step, from where the log reads it again.
 */
import dayjs from 'dayjs';
import type { AuditNode } from '../../../src/components/claims/ApprovalLog';
import { allow, refuse } from '../base/sandbox';
import { at, erp } from './backEnd';
import { decidersOf, documents, mayRead, nextStep } from './records';
import { flows } from './trustees';

/** A document's way through its approvers. */
erp.get(at('businessAuditLog'), 'id', ({ company, me, args }) => {
  const document = documents(company).get(args.id);
  allow(mayRead(company, me, document), '没有权限查看这份单据');
  const next = nextStep(document);
  const nameOf = (id = '') => company.person(id)?.realName ?? '';
  const nodes = document.steps.flatMap((step): AuditNode[] => {
    const { isPass, approverId, byId = approverId, finishTime, remark } = step;
    const common = { name: flows[step.flow].displayName, isNeedAllAgree: false };
    if (isPass !== undefined) {
      // A trustee's decision names both people: decided by B for A, it reads `B（受A委托）`. Where no
      // `byId` is stored, the approver counts as the one who decided.
      const userName = byId === approverId ? nameOf(byId) : `${nameOf(byId)}（受${nameOf(approverId)}委托）`;
      const [result, resultStr] = isPass ? [1, '通过'] : [3, '驳回'];
      const handler = { state: 3, stateStr: resultStr, userName, finishTime, remark };
      return [{ ...common, state: 3, result, resultStr, handlers: [handler] }];
    }
    // Compared by identity, so `nextStep` has to return the object from `steps`, not a copy. The
    // decision below needs that as well.
    if (step === next)
      return [
        {
          ...{ ...common, state: 2, result: 4, resultStr: '处理中' },
          handlers: decidersOf(company, document).map(({ realName }) => ({ state: 2, userName: realName })),
        },
      ];
    // Behind a document that was returned nobody is asked any more.
    return next
      ? [{ ...common, state: 0, result: 0, resultStr: '待激活', handlers: [{ userName: nameOf(approverId) }] }]
      : [];
  });
  return nodes.length ? [{ nodes }] : [];
});

erp.post(at('auditBatchReturnExpense'), 'isPass remark ids', ({ company, me, args }) => {
  if (!String(args.remark)) refuse('请填写审批意见');
  const chosen = (args.ids as string[]).map((id) => documents(company).get(id));
  // All documents are checked before the first is written: if the third of three isn't this
  // person's to decide, the other two stay undecided too.
  for (const document of chosen) {
    if (!nextStep(document)) refuse('这份单据已经处理过了');
    allow(decidersOf(company, document).includes(me), '这份单据现在不由您审批');
  }
  const finishTime = dayjs().format('YYYY-MM-DD HH:mm');
  for (const document of chosen)
    Object.assign(nextStep(document)!, { isPass: args.isPass, remark: args.remark, byId: me.userGuid, finishTime });
});
