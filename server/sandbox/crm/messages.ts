/*
 * Seeds a company's sales messages, lets other code write new ones through tell, and answers the
 * requests that page through them or mark them read. The records live in one collection per
 * company. Each handler compares the user with the caller before it shows or changes a message.
 */
import dayjs from 'dayjs';
import { collection, pageOf } from '../base/collection';
import type { Company, Person } from '../base/company';
import { allow } from '../base/sandbox';
import { at, crm } from './backEnd';

const messages = collection<{
  id: string;
  userId: string;
  isRead: boolean;
  msgTitle: string;
  msgContent: string;
  time: string;
}>('crmMessage', (company) => {
  // The first two entries are skipped, so four staff numbers get samples.
  const [, , ...sales] = ['', '', '30211', '30212', '30101', '10001'];
  const words = [
    ['客户很久没有跟进', '华阳模具已有一个多月没有跟进，请尽快联系。'],
    ['计划提醒', '明天 10:00 拜访恒越机电有限公司：年度供货谈判。'],
    ['意向确认单审核通过', '天衡电子传送设备的意向确认单已通过审核。'],
    ['新的潜在信息', '孙雨桐登记了新渡汽修中心，请尽快联系。'],
  ] as const;
  return company.people
    .filter(({ number }) => sales.includes(number))
    .flatMap(({ userGuid, number }) =>
      Array.from({ length: 26 }, (_, index) => {
        const [msgTitle, msgContent] = words[index % words.length]!;
        const time = dayjs()
          .subtract(index * 7 + 1, 'hour')
          .toISOString();
        // Index 0 is one hour old and index 25 is 176 hours old; the three oldest (23 to 25) start
        // as read.
        return { id: `${number}-${index + 1}`, userId: userGuid, isRead: index > 22, msgTitle, msgContent, time };
      }),
    );
});

/** Writes somebody a message. */
export const tell = (company: Company, person: Person, msgTitle: string, msgContent: string) =>
  messages(company).add({
    userId: person.userGuid,
    isRead: false,
    msgTitle,
    msgContent,
    time: new Date().toISOString(),
  });

const age = (time: string) => {
  // Whole minutes, rounded down: 176 hours are 10560 minutes, which gives 7 天前.
  const minutes = dayjs().diff(time, 'minute');
  if (minutes < 1) return '刚刚';
  if (minutes < 60) return `${minutes} 分钟前`;
  return minutes < 1440 ? `${Math.floor(minutes / 60)} 小时前` : `${Math.floor(minutes / 1440)} 天前`;
};
crm.get(at('message/messagePaged'), 'page rows OperatorGuid', ({ company, me, args }) => {
  allow(args.OperatorGuid === me.userGuid);
  // The query carries isRead as text, hence the comparison with String(isRead); without it both
  // kinds are listed.
  const { rows, total } = pageOf(
    messages(company).all.filter(
      ({ userId, isRead }) => userId === me.userGuid && (args.isRead === undefined || String(isRead) === args.isRead),
    ),
    args,
  );
  return { rows: rows.map(({ userId, time, ...message }) => ({ ...message, fromNow: age(time) })), total };
});
crm.post(at('message/setSingleMsgIsRead'), 'msgId userId', ({ company, me, args }) => {
  // The owner is checked before the change, so a foreign message stays as it was.
  allow(messages(company).get(args.msgId).userId === me.userGuid);
  messages(company).change(args.msgId, { isRead: true });
});
crm.post(at('message/allMessageRead'), 'userID', ({ company, me, args }) => {
  allow(args.userID === me.userGuid);
  for (const message of messages(company).all) if (message.userId === me.userGuid) message.isRead = true;
});
