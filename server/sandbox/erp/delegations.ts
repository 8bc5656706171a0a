/*
 * Lets approvers hand their approvals to somebody else for a time: list, create, change and
 * disable such delegations. Changing and disabling go through `own`, which ties a delegation to
 * the person asking and refuses one that is over. Its state is worked out by `stateOf` when
 * needed.
 */
import type { FlowSetting } from '../../../src/modules/erp/delegation/api';
import { pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, refuse } from '../base/sandbox';
import { at, erp } from './backEnd';
import { delegations, flows, stateOf, states } from './trustees';

erp.get(at('flowSettingList'), '', () => Object.values(flows));

const approves = (me: Person) => allow(may(me, 'ErpTemporaryAuthList'), '只有审批人可以授权');

erp.get(at('auditProxyList'), 'page rows', ({ company, me, args }) => {
  approves(me);
  // The state is computed from the full record, while `userId` and `isDisable` are left out of the
  // answer. Filtering comes before paging, so the total counts matching rows.
  const rows = delegations(company)
    .all.filter(({ userId }) => userId === me.userGuid)
    .map(({ userId, isDisable, ...one }) => {
      const status = stateOf({ userId, isDisable, ...one });
      const flowNames = one.flowSettings.map(({ flowName }) => flowName).join('、');
      return { ...one, flowNames, status, statusStr: states[status] };
    })
    .filter(({ proxyUserName, flowNames }) => `${proxyUserName} ${flowNames}`.includes(args.filter ?? ''));
  return pageOf(rows, args);
});
const own = (company: Company, me: Person, id: string) => {
  const one = delegations(company).get(id);
  allow(one.userId === me.userGuid, '只能处理自己的授权');
  // States 0 and 1 can still be changed; higher ones are final.
  if (stateOf(one) > 1) refuse('这份授权已经失效，请新建');
  return one;
};
erp.post(at('editAuditProxy'), 'proxyUserId userId startTime endTime flowSettings', ({ company, me, args }) => {
  approves(me);
  allow(args.userId === me.userGuid, '只能授权自己的审批');
  const trustee = company.person(args.proxyUserId) ?? refuse('受托人不存在');
  if (trustee === me) refuse('不能授权给自己');
  // Compares text, which follows time as long as both have the form `2027-03-09 10:00:00`. Equal
  // times are refused.
  if (args.endTime <= args.startTime) refuse('结束时间要晚于开始时间');
  const record = {
    userId: me.userGuid,
    proxyUserId: trustee.userGuid,
    proxyUserName: trustee.realName,
    startTime: args.startTime as string,
    endTime: args.endTime as string,
    flowSettings: args.flowSettings as FlowSetting[],
  };
  if (args.id) delegations(company).change(own(company, me, args.id).id, record);
  else delegations(company).add(record);
});
// The record is kept and marked, not removed, so it stays in its owner's list.
erp.post(at('setAuditProxyDisable'), 'id isDisable userId', ({ company, me, args }) => {
  delegations(company).change(own(company, me, args.id).id, { isDisable: true });
});
