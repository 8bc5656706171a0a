/*
 * Finds what is amiss in attendance, projects and contracts, turns it into anomalies that name a
 * recipient, and sends reminders for them in one go. The dashboard reads the latest batch back
 * with its counts and recipients, while recipients list, open and mark their reminders through
 * kanban routes. Both sides work on the same reminder records, so a reminder marked as read also
 * shows up in the counts of its batch.
 */
import dayjs from 'dayjs';
import { kanban } from '../approvals/requests';
import type { Company } from '../base/company';
import { may } from '../base/permissions';
import { allow, refuse } from '../base/sandbox';
import { projectStanding, projects, taskStanding, tasksOf } from '../projectManagement';
import { at, dashboard, photoOf } from './backEnd';
import { asAnomaly, contracts, overdueDays } from './contracts';
import { type Anomaly, groupsOf, isRead, type Reminder, remind, reminders, textOf } from './reminders';
import { anomaliesOf } from './staff';

/** Urging everybody whose business something is that is amiss, and what became of it. */

/** Projects that should be over, and those that go on with tasks that should be: their leaders' business. */
const lateProjects = (company: Company) =>
  projects(company).all.flatMap((project): Anomaly[] => {
    const { id, name, leader, end } = project;
    const standing = projectStanding(company, project);
    // Completed and suspended projects are passed over, even with overdue tasks.
    if (standing.state === 'completed' || standing.state === 'suspended') return [];
    const late = tasksOf(company, project).filter((task) => taskStanding(company, task).isOverdue);
    if (!standing.isOverdue && !late.length) return [];
    // The project's own delay takes precedence: the fault and the date then speak of the project,
    // and its late tasks go unmentioned. Only a project still in time is reported by its tasks,
    // dated by the first late one. Id 7 is shown as XM-0007.
    return [
      {
        module: 'PROJECT',
        urgent: standing.isOverdue,
        recipientId: leader,
        sourceName: name,
        sourceNo: `XM-${id.padStart(4, '0')}`,
        fault: standing.isOverdue ? `项目逾期 ${dayjs().diff(end, 'day')} 天` : `${late.length} 个任务逾期`,
        businessDate: standing.isOverdue ? end : late[0]!.end,
      },
    ];
  });

/** Those who were missing or late of late: the business of whoever leads their department. */
const absences = (company: Company) =>
  company.people
    .filter(({ role }) => role === 'leader')
    .flatMap((leader): Anomaly[] => {
      // The leader is left out, being the one who receives the notice.
      const people = company.people.filter(
        (person) => person !== leader && person.departmentId === leader.departmentId,
      );
      const date = dayjs().format('YYYY-MM-DD');
      // The list comes sorted by days, so the first entry is the worst and gets named. The others
      // are counted as rows, not as people: three rows read as one named and two more. An empty
      // list leaves worst undefined and yields no notice.
      const [worst, ...others] = anomaliesOf(company, people, date);
      return worst
        ? [
            {
              module: 'PERSONNEL',
              recipientId: leader.userGuid,
              sourceName: `${company.departmentName(leader)}考勤`,
              sourceNo: '',
              fault: `${worst.personName}${worst.statusType} ${worst.days} 天${others.length ? `，还有 ${others.length} 项异常` : ''}`,
              businessDate: date,
            },
          ]
        : [];
    });

/**
 * The contracts are filtered by the number of days itself, so zero days overdue drops a contract.
 */
const openAnomalies = (company: Company) => [
  ...absences(company),
  ...lateProjects(company),
  ...contracts(company).all.filter(overdueDays).map(asAnomaly),
];

dashboard.post('OneClickReminder', '', ({ company }) => {
  const anomalies = openAnomalies(company);
  if (!anomalies.length) refuse('现在没有异常需要催办');
  remind(company, anomalies, true);
});

/**
 * A reminder on record counts as sent, so only the read count varies: five reminders with two read
 * give 5, 5, 2 and 0.
 */
const countsOf = (list: Reminder[]) => ({
  totalCount: list.length,
  sentCount: list.length,
  readCount: list.filter(isRead).length,
  failedCount: 0,
});

dashboard.get('GetLatestReminder', '', ({ company }) => {
  // Takes the first match, so this relies on the collection listing the newest reminders first.
  const newest = reminders(company).all.find(({ isOfAll }) => isOfAll);
  if (!newest) return null;
  const batch = reminders(company).all.filter(({ batchId }) => batchId === newest.batchId);
  return {
    data: {
      batchId: newest.batchId,
      generationStatus: 'GENERATED',
      deliveryStatus: 'SENT',
      ...countsOf(batch),
      modules: groupsOf(batch, ({ module }) => module).map(([module, own]) => ({
        module,
        ...countsOf(own),
        recipients: own.map((reminder) => {
          const { recipientId } = reminder;
          const person = company.person(recipientId);
          return {
            recipientId,
            recipientName: person?.realName,
            recipientAvatar: photoOf(person),
            read: isRead(reminder),
          };
        }),
      })),
    },
  };
});

const asDetail = (company: Company, reminder: Reminder) => {
  const person = company.person(reminder.recipientId);
  return {
    id: reminder.id,
    module: reminder.module,
    ...textOf(reminder),
    recipientName: person?.realName,
    recipientAvatar: photoOf(person),
    deliveryStatus: 'SENT',
    readStatus: isRead(reminder) ? 'READ' : 'UNREAD',
  };
};

// The module isn't among the declared fields; it narrows the list only when it is given.
dashboard.get('GetReminderDetails/:batchId', 'batchId', ({ company, args }) =>
  reminders(company)
    .all.filter(({ batchId, module }) => batchId === args.batchId && (!args.module || module === args.module))
    .map((reminder) => asDetail(company, reminder)),
);

// What the recipients ask, who are no executives.
kanban.get(at('GetReminderMessageList'), 'personId readStatus', ({ company, me, args }) => {
  allow(args.personId === me.userGuid, '只能查看自己的催办');
  // Only READ asks for the read ones; any other value, or none, gives the unread ones.
  return reminders(company)
    .all.filter((reminder) => reminder.recipientId === me.userGuid && isRead(reminder) === (args.readStatus === 'READ'))
    .map((reminder) => {
      // Takes out the fields that go by another name in this answer: id becomes detailId and
      // content becomes contentSummary. Left in the rest, they would be sent under both names.
      const { id, readStatus, content, ...detail } = asDetail(company, reminder);
      const { createTime, anomalies } = reminder;
      return {
        ...detail,
        detailId: id,
        readStatus,
        contentSummary: content,
        createTime,
        sourceCount: anomalies.length,
      };
    });
});
kanban.get(at('GetReminderDetail'), 'detailId', ({ company, me, args }) => {
  const reminder = reminders(company).get(args.detailId);
  // Holders of the dashboard permission may open the reminders of others. Opening changes nothing;
  // marking as read is a request of its own that only the recipient may make.
  allow(reminder.recipientId === me.userGuid || may(me, 'CEODashboard'), '只能查看自己的催办');
  return asDetail(company, reminder);
});
kanban.post(at('ReadReminder'), 'detailId', ({ company, me, args }) => {
  const reminder = reminders(company).get(args.detailId);
  allow(reminder.recipientId === me.userGuid);
  reminder.read = true;
  // The linked message has a read flag of its own, which has to follow the reminder's. A reminder
  // may have no message.
  if (reminder.message) reminder.message.isRead = true;
});
