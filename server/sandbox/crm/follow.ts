/*
 * Keeps the records of talks with customers and about leads and opportunities, and serves and
 * extends them. The samples are derived from the last-talk times that those three collections
 * already carry, so lists and pages agree from the start. Later talks come in through the route at
 * the end or, for visits, through noteVisit; both add a record and then call noteTalk, which moves
 * the times in the lists.
 */
import dayjs from 'dayjs';
import type { FollowRecord } from '../../../src/modules/crm/records';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { refuse } from '../base/sandbox';
import { at, crm } from './backEnd';
import { customers } from './customers';
import { filesOf, keepFiles } from './files';
import { leads } from './leads';
import { opportunities } from './opportunities';
import type { PlanRecord } from './plans/plans';
import { allowReading, mayReadRecord } from './rights';

interface Followed extends FollowRecord {
  /**
   * Id of the customer, lead or opportunity that was talked about; one field serves for them all.
   */
  relationId: string;
  /** Whose page shows it beside that of the lead or the opportunity. */
  customerId?: string;
  /** The photos' group, where they belong to a visit. */
  group?: string;
}
const results = [
  '对方在比较两家的报价，下周给答复。',
  '交期没有问题，先寄一套样件。',
  '预算还在批，月底再问。',
  '参数已经确认，等他们的图纸。',
];
/** Whose rows say when they were last spoken with, and by whom. */
const spokenWith = (company: Company) => [
  ...customers(company).all.map(({ id, finalFollowTime: last, chargeName: by }) => ({ id, last, by })),
  ...leads(company).all.map(({ id, lastFollowTime: last, chargeName: by }) => ({ id, last, by })),
  ...opportunities(company).all.map(({ id, lastFollowerTime: last, principal: by }) => ({ id, last, by })),
];

/** What was talked about with a customer, or about a lead or an opportunity. */
export const followRecords = collection<Followed>('crmFollowRecord', (company) => {
  const person = company.people.find(({ number }) => number === '30211')!;
  const day = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');
  const by = { operName: person.realName, image: undefined };
  const told: Followed[] = [
    {
      ...by,
      id: '1',
      relationId: 'l1',
      reporterDateName: day(0),
      recentlyFollowWayName: '上门拜访',
      followResult: '看了现场，四条线里两条可以先改，客户要两套方案比较。',
    },
    {
      ...by,
      id: '2',
      relationId: 'l1',
      reporterDateName: day(9),
      recentlyFollowWayName: '电话',
      followResult: '约好下周到现场。',
    },
    {
      ...by,
      id: '3',
      relationId: 'b1',
      reporterDateName: day(0),
      recentlyFollowWayName: '微信',
      followResult: '合同草稿已发给采购总监。',
    },
    {
      ...by,
      id: '4',
      relationId: 'c1',
      reporterDateName: day(0),
      recentlyFollowWayName: '电话',
      followResult: '确认了年度供货的付款方式。',
    },
  ];
  // Gives each row that has a last-talk time, but no record told above, one record of that day.
  // The id l1 is skipped because it is told above; a row at index 6 gets results[2], as 6 % 4 is
  // 2, and a visit, as 6 is even. The index also counts skipped rows. A row without a person in
  // charge falls back to the sample person's name.
  const others = spokenWith(company).flatMap(({ id, last, by = person.realName }, index): Followed[] =>
    last && !told.some(({ relationId }) => relationId === id)
      ? [
          {
            id: `${id}/last`,
            relationId: id,
            reporterDateName: last.slice(0, 10),
            operName: by,
            recentlyFollowWayName: index % 2 ? '电话' : '上门拜访',
            followResult: results[index % results.length],
          },
        ]
      : [],
  );
  return [...told, ...others];
});

crm.get(at('androidFollowPlan/androidGetPlanRecordPage'), 'relationId relationType', ({ company, me, args }) => {
  allowReading(company, me, args.relationId);
  // A talk about a lead or an opportunity also names its customer, so it turns up on both pages
  // while being stored once.
  const found = followRecords(company).all.filter((record) =>
    [record.relationId, record.customerId].includes(args.relationId),
  );
  // Files hang on the visit's photo group if there is one, otherwise on the record's own id. The
  // group is taken out of the row that is sent.
  return {
    rows: found.map(({ group, ...record }) => ({ ...record, files: filesOf(company, group ?? record.id) })),
  };
});

/** The lists say when somebody was last spoken with, and what about. */
function noteTalk(company: Company, ...ids: (string | null | undefined)[]) {
  const now = dayjs().format('YYYY-MM-DD HH:mm');
  // Callers pass ids that may be missing, such as a plan without a lead, and those are dropped
  // here.
  for (const id of ids.filter((each) => !!each) as string[]) {
    // An id doesn't tell its kind, so each collection is asked whether it has it. The field
    // differs too: finalFollowTime, lastFollowTime or lastFollowerTime.
    if (customers(company).find(id)) customers(company).change(id, { finalFollowTime: now });
    if (leads(company).find(id)) leads(company).change(id, { lastFollowTime: now, lastModificationTime: now });
    if (opportunities(company).find(id)) opportunities(company).change(id, { lastFollowerTime: now });
  }
}

/** A registered visit stands on its customer's page, and on that of the lead or the opportunity that it was about. */
export function noteVisit(
  company: Company,
  me: Person,
  plan: PlanRecord,
  visit: Pick<Followed, 'followResult' | 'reporterDateName' | 'group'>,
) {
  const { customerId = '', relationId, recentlyFollowWayName = '上门拜访' } = plan;
  // A plan tied to neither a customer nor a record has no page to stand on, so nothing is kept.
  if (!customerId && !relationId) return;
  // For a plan with a customer alone, relationId takes the customer's id. Both fields then hold
  // the same id, and the page's filter still finds the record once.
  followRecords(company).add({
    ...visit,
    relationId: relationId ?? customerId,
    customerId,
    operName: me.realName,
    recentlyFollowWayName,
  });
  noteTalk(company, customerId, relationId);
}

crm.post(
  at('androidFollowPlan/androidCreateRelateRecord'),
  'customerId relationId relationType followResult recentlyFollowWay contactList isNextRemind',
  ({ company, me, args }) => {
    allowReading(company, me, args.relationId);
    // A reminder needs both its time and its text. This is checked before anything is added, so a
    // refused request leaves no record behind.
    if (args.isNextRemind && !(args.nextRemindTime && args.nextRemindContent)) refuse('请填写下次提醒');
    // Somebody may read a lead without being allowed to read its customer. The talk then stays on
    // the lead's page, and the customer's last-talk time isn't touched.
    const customerId = mayReadRecord(company, me, args.customerId) ? args.customerId : undefined;
    const record = followRecords(company).add({
      relationId: args.relationId,
      customerId,
      reporterDateName: args.reporterDate ?? dayjs().format('YYYY-MM-DD'),
      operName: me.realName,
      recentlyFollowWayName: args.recentlyFollowWayName,
      followResult: args.followResult,
    });
    // The files can only be attached now, because their group is the id that the new record has
    // just received.
    keepFiles(company, record.id, args.filesRoot);
    noteTalk(company, args.relationId, customerId);
  },
);
