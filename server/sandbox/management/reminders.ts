import dayjs from 'dayjs';
import { tell } from '../attendance/applicationNews';
import { collection } from '../base/collection';
import type { Company } from '../base/company';
import type { StoredMessage } from '../personal';

/** Something that is amiss, and whose business it is. */
export interface Anomaly {
  module: 'PERSONNEL' | 'FINANCE' | 'PROJECT';
  urgent?: boolean;
  recipientId: string;
  sourceName: string;
  sourceNo: string;
  /** What is wrong with it, in a few words. */
  fault: string;
  /** Since when, or on which day. */
  businessDate: string;
}

export interface Reminder {
  id: string;
  batchId: string;
  module: Anomaly['module'];
  recipientId: string;
  createTime: string;
  /** It went to everybody about everything, not to those of some contracts. */
  isOfAll: boolean;
  read?: boolean;
  /** What its recipient finds among their messages. */
  message?: StoredMessage;
  anomalies: Anomaly[];
}

/** Whether its recipient has opened it, as a reminder or as a message. */
export const isRead = ({ read, message }: Reminder) => !!(read || message?.isRead);

export function groupsOf<Row>(rows: Row[], key: (row: Row) => string): [key: string, rows: Row[]][] {
  const groups = new Map<string, Row[]>();
  for (const row of rows) groups.set(key(row), [...(groups.get(key(row)) ?? []), row]);
  return [...groups];
}

/** One for each person and each part of the company, however much is amiss there. */
const perPerson = (anomalies: Anomaly[]) =>
  groupsOf(anomalies, ({ module, recipientId }) => `${module} ${recipientId}`).map(([, own]) => ({
    module: own[0]!.module,
    recipientId: own[0]!.recipientId,
    anomalies: own,
  }));

const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

/** The newest first. */
export const reminders = collection<Reminder>('reminder', (company) => {
  const before = dayjs().subtract(1, 'day').format('YYYY-MM-DD');
  const fault = (module: Anomaly['module'], number: string, sourceName: string, sourceNo: string, fault: string) => ({
    module,
    recipientId: company.guidOf(number),
    sourceName,
    sourceNo,
    fault,
    businessDate: before,
  });
  return perPerson([
    fault('PERSONNEL', '10001', '装配工招聘', 'ZP-0312', '6 个空缺，已面试的人还没有答复'),
    fault('PERSONNEL', '20107', '装配三车间排班', 'PB-1104', '下周的排班还没有确认'),
    fault('FINANCE', '30101', '华阳模具回款', 'HK-0087', '回款计划还没有更新'),
  ]).map((reminder, index) => ({
    ...reminder,
    id: String(index + 1),
    batchId: '1',
    createTime: `${before} 09:20:00`,
    isOfAll: true,
    read: index === 2,
  }));
});

/** Writes to everybody whose business it is. */
export function remind(company: Company, anomalies: Anomaly[], isOfAll = false) {
  const batchId = company.nextId();
  const known = reminders(company);
  for (const reminder of perPerson(anomalies)) {
    const added = known.add({ ...reminder, batchId, createTime: now(), isOfAll });
    const { title, content } = textOf(added);
    added.message = tell(company, reminder.recipientId, `催办：${title}`, `${content}\n请在右上角的“催办”里查看。`);
  }
}

/** What a reminder says. */
export function textOf({ anomalies }: Reminder) {
  const [first] = anomalies as [Anomaly];
  return {
    severity: anomalies.some(({ urgent }) => urgent) ? 'URGENT' : 'WARNING',
    title: anomalies.length > 1 ? `${first.sourceName}等 ${anomalies.length} 项` : first.sourceName,
    content:
      anomalies.length > 1
        ? anomalies.map(({ sourceName, fault }) => `${sourceName}：${fault}`).join('\n')
        : first.fault,
    sourceName: first.sourceName,
    sourceNo: anomalies.flatMap(({ sourceNo }) => sourceNo || []).join('、'),
    businessDate: first.businessDate,
  };
}
