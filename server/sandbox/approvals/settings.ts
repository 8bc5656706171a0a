import dayjs from 'dayjs';
import { collection } from '../base/collection';
import { type Company, departments, type Person } from '../base/company';
import { allow, type Call, refuse } from '../base/sandbox';
import { checkVersion, documents, now } from './documents';
import { at, colleagues, kanban } from './requests';

/** An approver's own rules: who stands in for them, up to which amount they decide, and their signature. */

const businessTypes = [
  ['VEHICLE', '用车'],
  ['SEAL', '用章'],
  ['OFFICE_SUPPLY', '物品领用'],
  ['PURCHASE', '采购'],
  ['CONTRACT', '合同'],
  ['EXPENSE', '费用'],
] as const;
const permissions = [
  ['VIEW', '查看'],
  ['AGREE', '同意'],
  ['REJECT', '驳回'],
  ['TRANSFER', '转签'],
] as const;
const thresholdActions = [
  ['TRANSFER_TO_BOSS', '转老板审批'],
  ['REQUIRE_CO_REVIEW', '增加协审'],
  ['BLOCK', '暂停审批'],
] as const;
const options = (list: readonly (readonly [code: string, name: string])[]) =>
  list.map(([code, name]) => ({ code, name }));

kanban.get(at('settings/options'), '', ({ company, me }) => ({
  persons: colleagues(company, me).map((person) => ({
    id: person.userGuid,
    name: person.realName,
    departmentId: person.departmentId,
    departmentName: company.departmentName(person),
  })),
  departments: departments.map(({ id, text }) => ({ id, name: text })),
  businessTypes: options(businessTypes),
  permissions: options(permissions),
  thresholdActions: options(thresholdActions),
}));

/**
 * Holds a rule of either kind. The named fields are common to both, and the rest are those of the
 * form. The keeper of a limit may be someone other than its approver, namely a superior who set
 * it.
 */
interface Rule {
  id: string;
  version: number;
  enabled: boolean;
  /** Who keeps it. */
  keeperId: string;
  // biome-ignore lint/suspicious/noExplicitAny: what the phone sent
  [field: string]: any;
}
const delegates = collection<Rule>('approvalDelegate', () => []);
const thresholds = collection<Rule>('approvalThreshold', (company) => {
  const approverId = company.guidOf('20107');
  return [
    {
      id: '9',
      version: 1,
      enabled: true,
      keeperId: approverId,
      approverId,
      approverName: '周建国',
      businessType: 'ALL',
      singleLimit: 100000,
      monthlyLimit: 500000,
      overLimitAction: 'TRANSFER_TO_BOSS',
    },
  ];
});

/**
 * Both states are kept as text, so later edits of the live rule do not alter the log. A creation
 * has no state before it.
 */
interface Change {
  id: string;
  settingType: 'DELEGATE' | 'THRESHOLD';
  operation: 'CREATE' | 'UPDATE' | 'DISABLE';
  settingId: string;
  operatorId: string;
  operatorName: string;
  changeTime: string;
  beforeJson?: string;
  afterJson?: string;
}
const changes = collection<Change>('approvalSettingChange', (company) => {
  const [rule] = thresholds(company).all;
  return [
    {
      id: '1',
      settingType: 'THRESHOLD',
      operation: 'CREATE',
      settingId: rule!.id,
      operatorId: rule!.keeperId,
      operatorName: '周建国',
      changeTime: dayjs().subtract(40, 'day').format('YYYY-MM-DDTHH:mm:ss'),
      afterJson: JSON.stringify(rule),
    },
  ];
});

function delegateRecord(company: Company, rule: Rule) {
  // The status is worked out at each reading by comparing times as text, hence the "T" to match
  // the form of the phone's times. A rule from 2027-03-09T00:00:00 to 2027-03-12T00:00:00 is
  // ACTIVE on the 10th and EXPIRED on the 13th. It reflects time alone, so `enabled` has to be
  // looked at beside it.
  const today = now().replace(' ', 'T');
  const status = rule.startTime > today ? 'PENDING' : rule.endTime < today ? 'EXPIRED' : 'ACTIVE';
  const { keeperId, ...record } = rule;
  return { ...record, status, delegateName: company.person(rule.delegateId)?.realName };
}

/** What the approver has agreed to this month: reckoned here, whatever the phone says. */
function thresholdRecord(company: Company, rule: Rule) {
  const month = dayjs().format('YYYY-MM');
  // Handling times start with year and month, so "2027-03" picks those of March 2027. A document
  // counts once with its whole amount, even if the approver agreed to two of its steps, and one
  // without an amount adds 0.
  const currentMonthApprovedAmount = documents(company)
    .all.filter(({ steps }) =>
      steps.some(
        ({ assigneeId, status, handledTime }) =>
          assigneeId === rule.approverId && status === 'APPROVED' && handledTime?.startsWith(month),
      ),
    )
    .reduce((sum, { amount = 0 }) => sum + amount, 0);
  const approver = company.person(rule.approverId);
  const { keeperId, ...record } = rule;
  return {
    ...record,
    id: Number(rule.id),
    currentMonthApprovedAmount,
    departmentName: approver && company.departmentName(approver),
  };
}

// Each entry holds the path, the type for the log, the store, the names of the form's fields, the
// function that shapes the answer, and the check that runs before anything is stored.
for (const [path, type, rules, fields, record, check] of [
  [
    'delegates',
    'DELEGATE',
    delegates,
    'ownerId delegateId departmentIds personIds businessTypes permissions startTime endTime',
    delegateRecord,
    (args: Call['args'], me: Person) => {
      allow(args.ownerId === me.userGuid, '只能授权自己的审批');
      if (args.endTime <= args.startTime) refuse('结束日期必须晚于开始日期');
    },
  ],
  [
    'thresholds',
    'THRESHOLD',
    thresholds,
    'approverId businessType singleLimit monthlyLimit overLimitAction',
    thresholdRecord,
    (args: Call['args'], me: Person, company: Company) => {
      const approver = company.person(args.approverId) ?? refuse('没有这位审批人');
      allow(approver === me || company.leads(me, approver), '只能设置自己和下属的审批上限');
      // A monthly limit equal to the single one is allowed. The negation also refuses missing
      // amounts, because comparisons with undefined are false.
      if (!(args.singleLimit > 0 && args.monthlyLimit >= args.singleLimit)) refuse('月度累计上限不能小于单次审批上限');
    },
  ],
] as const) {
  // Call this after the rule has been altered, since the state afterwards is read here. The state
  // before must be turned into text by the caller ahead of the change, as the rule is altered in
  // place.
  const change = (company: Company, me: Person, operation: Change['operation'], rule: Rule, before?: string) => {
    changes(company).add({
      settingType: type,
      operation,
      settingId: rule.id,
      operatorId: me.userGuid,
      operatorName: me.realName,
      changeTime: now().replace(' ', 'T'),
      beforeJson: before,
      afterJson: JSON.stringify(rule),
    });
    return record(company, rule);
  };
  // Only the keeper may alter a rule. An approver whose limit was set by a superior can read it
  // but not change it.
  const mine = ({ company, me, args }: Call) => {
    const rule = rules(company).get(args.id);
    allow(rule.keeperId === me.userGuid, '只能修改自己设置的规则');
    return rule;
  };
  // Drops what belongs to the request and not to the rule, so that the version expected and the
  // operator's details are not stored as settings.
  const contentOf = ({ expectedVersion, operatorId, operatorName, id, ...content }: Call['args']) => content;

  kanban.post(at(`settings/${path}`), fields, ({ company, me, args }) => {
    check(args, me, company);
    // The server's own fields come after the form's content, so they win over fields of the same
    // name.
    const rule = rules(company).add({ ...contentOf(args), version: 1, enabled: true, keeperId: me.userGuid });
    return change(company, me, 'CREATE', rule);
  });
  kanban.post(at(`settings/${path}/:id`), `${fields} expectedVersion`, (call) => {
    const { company, me, args } = call;
    const rule = mine(call);
    // The check runs again because an edit may name another approver or other amounts. Then the
    // version is compared: two phones that both read version 1 cannot both save, as the first save
    // makes it 2 and the second is refused.
    check(args, me, company);
    checkVersion(rule, args.expectedVersion);
    const before = JSON.stringify(rule);
    Object.assign(rule, contentOf(args), { version: rule.version + 1 });
    return change(company, me, 'UPDATE', rule, before);
  });
  kanban.post(at(`settings/${path}/:id/disable`), '', (call) => {
    const rule = mine(call);
    const before = JSON.stringify(rule);
    Object.assign(rule, { enabled: false, version: rule.version + 1 });
    return change(call.company, call.me, 'DISABLE', rule, before);
  });
}

kanban.get(at('settings/delegates/mine'), 'ownerId', ({ company, me, args }) => {
  allow(args.ownerId === me.userGuid);
  return delegates(company)
    .all.filter(({ ownerId }) => ownerId === me.userGuid)
    .map((rule) => delegateRecord(company, rule));
});
// Shows a limit to its approver and to its keeper. Others get an empty list, not a refusal.
kanban.get(at('settings/thresholds/of'), 'approverId', ({ company, me, args }) =>
  thresholds(company)
    .all.filter(
      ({ approverId, keeperId }) => approverId === args.approverId && [approverId, keeperId].includes(me.userGuid),
    )
    .map((rule) => thresholdRecord(company, rule)),
);
kanban.get(at('settings/changes'), 'operatorId', ({ company, me, args }) => {
  allow(args.operatorId === me.userGuid);
  return changes(company).all.filter(({ operatorId }) => operatorId === me.userGuid);
});

/**
 * Holds one signature for each person; saving again replaces it, and until the first save the
 * answer is null.
 */
const signatures = (company: Company) => company.state('approvalSignatures', () => new Map<string, string>());
kanban.get(at('signature'), '', ({ company, me }) => ({ signatureUrl: signatures(company).get(me.userGuid) ?? null }));
kanban.post(at('signature/save'), 'signatureUrl', ({ company, me, args }) => {
  signatures(company).set(me.userGuid, args.signatureUrl);
  return { saved: true, signatureUrl: args.signatureUrl };
});
