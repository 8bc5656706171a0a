/*
 * Carries CRM documents through a single approval. Other modules register their kinds with
 * `documentKind` and send documents with `submit`, which picks the approver and tells them. The
 * approver's decision is stored on the audit record, then handed to the kind's `decided` so that
 * the business record follows, and at last reported to the applicant. Audit and business record
 * share one id, which ties the steps together.
 */
import dayjs from 'dayjs';
import type { AuditNode } from '../../../src/modules/crm/records';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow, refuse } from '../base/sandbox';
import { at, crm, holds, listed } from './backEnd';
import { tell } from './messages';

/** A document that waits for its approver, or has been decided. Its id is the record's own. */
interface AuditRecord {
  id: string;
  /** Its kind, such as "LetterOfIntent". */
  code: string;
  name: string;
  applicantId: string;
  applicantName: string;
  creationTime: string;
  approverId: string;
  /** What the approver's list shows of it, by its Chinese labels. */
  facts: Record<string, string | number | undefined>;
  /**
   * Undefined as long as the document waits. False means refused, so test against undefined and
   * not for truthiness.
   */
  isPass?: boolean;
  finishTime?: string;
  remark?: string;
}
interface Kind {
  /** What the approver can narrow the list down to. */
  title: string;
  /** What a decision changes in the record itself. */
  decided: (company: Company, recordId: string, isPass: boolean) => void;
  samples?: (company: Company) => AuditRecord[];
}
/**
 * Filled by `documentKind`. A kind has to be declared before the samples of `audits` are gathered,
 * or its own will be missing.
 */
const kinds: Record<string, Kind> = {};
/** Declares a kind of document that goes through an approval. */
export const documentKind = (code: string, kind: Kind) => {
  kinds[code] = kind;
};
export const audits = collection<AuditRecord>('crmAudit', (company) =>
  Object.values(kinds).flatMap(({ samples }) => samples?.(company) ?? []),
);

/** Who decides about somebody's documents: the department's leader; about a leader's own, the administration. */
export const approverOf = (company: Company, person: Person) =>
  company.people.find(
    (each) => each.role === 'leader' && each.departmentId === person.departmentId && each !== person,
  ) ?? company.people.find((each) => each.role === 'administrator')!;

/** Sends a document on its way. */
export function submit(company: Company, me: Person, document: Pick<AuditRecord, 'id' | 'code' | 'name' | 'facts'>) {
  const approver = approverOf(company, me);
  // Sending a document again replaces its earlier record, so an id occurs once and an old refusal
  // no longer counts.
  audits(company).remove(document.id);
  audits(company).all.unshift({
    ...document,
    applicantId: me.userGuid,
    applicantName: me.realName,
    creationTime: dayjs().format('YYYY-MM-DD HH:mm'),
    approverId: approver.userGuid,
  });
  tell(company, approver, '有新的单据待审批', `${me.realName}提交了${document.name}`);
}

export const waitingFor = (company: Company, me: Person) =>
  audits(company).all.filter(({ approverId, isPass }) => approverId === me.userGuid && isPass === undefined).length;

/** What waits for somebody's word (state 2), and what they have decided (3). */
crm.get(at('audit/getMyAuditList'), 'page rows state', ({ company, me, args }) => {
  // Anything without a 3 in `state` is taken as a request for the waiting ones.
  const handled = listed(args.state).includes('3');
  const found = audits(company)
    .all.filter(
      ({ approverId, isPass, applicantName, code }) =>
        approverId === me.userGuid &&
        (isPass !== undefined) === handled &&
        holds(applicantName, args.filter) &&
        (!args.code || code === args.code),
    )
    .sort((a, b) => (a.creationTime < b.creationTime ? 1 : -1));
  const { rows, total } = pageOf(found, args);
  // `id` is only the entry's own in this list; details and decisions look documents up by the
  // record's id, given as `businessId`.
  return {
    rows: rows.map(({ id, code, name, applicantName, creationTime, facts }) => ({
      id: `a-${id}`,
      businessId: id,
      code,
      name,
      applicantName,
      creationTime,
      businessJsonData: JSON.stringify(facts),
    })),
    total,
  };
});
crm.get(at('audit/flowSettingList'), '', () =>
  Object.entries(kinds).map(([code, { title }], index) => ({ id: String(index + 1), code, displayName: title })),
);

/**
 * A Map, because the keys are undefined, true and false. Its three entries cover every value of
 * `isPass`, which is why the lookup below can do without a fallback.
 */
const results = new Map<boolean | undefined, [result: number, words: string]>([
  [undefined, [0, '待审批']],
  [true, [1, '通过']],
  [false, [3, '驳回']],
]);
crm.get(at('audit/auditDetail'), 'id', ({ company, me, args }) => {
  const audit = audits(company).find(args.id);
  // A record that was never submitted has no approval yet; it gets an empty list rather than an
  // error.
  if (!audit) return { nodes: [] };
  // Open to the applicant, the approver and administrators.
  allow([audit.applicantId, audit.approverId].includes(me.userGuid) || me.role === 'administrator');
  const [result, resultStr] = results.get(audit.isPass)!;
  const userName = company.person(audit.approverId)?.realName ?? '';
  const handler = { stateStr: resultStr, userName, finishTime: audit.finishTime, remark: audit.remark };
  const state = audit.isPass === undefined ? 2 : 3;
  return { nodes: [{ state, result, resultStr, isNeedAllAgree: false, handlers: [handler] }] satisfies AuditNode[] };
});

crm.post(at('audit/auditMultiCombineBiz'), 'businessIds isPass remark', ({ company, me, args }) => {
  // Everything is checked before anything changes: one document of another approver, or one
  // already decided, refuses the whole batch, and none of it is half done.
  const chosen = listed(args.businessIds).map((id) => audits(company).get(id));
  allow(
    chosen.every(({ approverId }) => approverId === me.userGuid),
    '您不是这份单据的审批人',
  );
  const late = chosen.find(({ isPass }) => isPass !== undefined);
  if (late) refuse(`${late.name}已被处理`);
  for (const { id, code, name, applicantId } of chosen) {
    const finishTime = dayjs().format('YYYY-MM-DD HH:mm');
    audits(company).change(id, { isPass: args.isPass, remark: args.remark, finishTime });
    // Runs after the audit has been changed, so the kind's handler already finds the decision
    // there. A code without a registered kind changes only the audit.
    kinds[code]?.decided(company, id, args.isPass);
    const applicant = company.person(applicantId);
    if (applicant) tell(company, applicant, args.isPass ? '审批通过' : '审批被驳回', `${name}：${args.remark}`);
  }
});
