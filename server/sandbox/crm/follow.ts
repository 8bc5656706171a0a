import dayjs from 'dayjs';
import type { FollowRecord } from '../../../src/modules/crm/records';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { refuse } from '../base/sandbox';
import { at, crm } from './backEnd';
import { customers } from './customers';
import { filesOf, keepFiles } from './files';
import type { PlanRecord } from './plans/plans';
import { allowReading, mayReadRecord } from './rights';

interface Followed extends FollowRecord {
  relationId: string;
  /** Whose page shows it beside that of the lead or the opportunity. */
  customerId?: string;
  /** The photos' group, where they belong to a visit. */
  group?: string;
}
/** What was talked about with a customer, or about a lead or an opportunity. */
export const followRecords = collection<Followed>('crmFollowRecord', (company) => {
  const person = company.people.find(({ number }) => number === '30211')!;
  const day = (days: number) => dayjs().subtract(days, 'day').format('YYYY-MM-DD');
  const by = { operName: person.realName, image: undefined };
  return [
    {
      ...by,
      id: '1',
      relationId: 'l1',
      reporterDateName: day(1),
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
      reporterDateName: day(2),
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
});

crm.get(at('androidFollowPlan/androidGetPlanRecordPage'), 'relationId relationType', ({ company, me, args }) => {
  allowReading(company, me, args.relationId);
  const found = followRecords(company).all.filter((record) =>
    [record.relationId, record.customerId].includes(args.relationId),
  );
  return {
    rows: found.map(({ group, ...record }) => ({ ...record, files: filesOf(company, group ?? record.id) })),
  };
});

const talkedWith = (company: Company, customerId: string) =>
  customers(company).find(customerId) &&
  customers(company).change(customerId, { finalFollowTime: dayjs().format('YYYY-MM-DD HH:mm') });

/** A registered visit stands on its customer's page, and on that of the lead or the opportunity that it was about. */
export function noteVisit(
  company: Company,
  me: Person,
  plan: PlanRecord,
  visit: Pick<Followed, 'followResult' | 'reporterDateName' | 'group'>,
) {
  const { customerId = '', relationId, recentlyFollowWayName = '上门拜访' } = plan;
  if (!customerId && !relationId) return;
  followRecords(company).add({
    ...visit,
    relationId: relationId ?? customerId,
    customerId,
    operName: me.realName,
    recentlyFollowWayName,
  });
  talkedWith(company, customerId);
}

crm.post(
  at('androidFollowPlan/androidCreateRelateRecord'),
  'customerId relationId relationType followResult recentlyFollowWay contactList isNextRemind',
  ({ company, me, args }) => {
    allowReading(company, me, args.relationId);
    if (args.isNextRemind && !(args.nextRemindTime && args.nextRemindContent)) refuse('请填写下次提醒');
    const record = followRecords(company).add({
      relationId: args.relationId,
      reporterDateName: args.reporterDate ?? dayjs().format('YYYY-MM-DD'),
      operName: me.realName,
      recentlyFollowWayName: args.recentlyFollowWayName,
      followResult: args.followResult,
    });
    keepFiles(company, record.id, args.filesRoot);
    if (mayReadRecord(company, me, args.customerId)) talkedWith(company, args.customerId);
  },
);
