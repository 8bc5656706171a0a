/*
 * Keeps a company's appointments, lets their operator list, create, edit, delete, lock, pin and
 * sort them, and sends news and reminders to the people named in them. Requests pass one wrapper
 * that checks the page permission and that operatorId is the caller, then reach the store through
 * an accessor that also sets the company's reminder timer going. Changes to an existing
 * appointment go through an ownership check, and editing and deleting through the lock check as
 * well. Creating, editing and deleting compare the readers before and after to word the news.
 */
import { setInterval } from 'node:timers';
import dayjs from 'dayjs';
import type { Schedule } from '../../../src/modules/management/schedule/schedule';
import { kanban } from '../approvals/requests';
import { tell } from '../attendance/applicationNews';
import { collection } from '../base/collection';
import type { Company, Person } from '../base/company';
import { may } from '../base/permissions';
import { allow, type Call, refuse } from '../base/sandbox';

interface Appointment extends Schedule {
  id: string;
  operatorId: string;
  isLocked: boolean;
  isTop: boolean;
}
const samples = (company: Company): Appointment[] => {
  const member = (number: string) => {
    const userId = company.guidOf(number);
    return { userId, userName: company.person(userId)?.realName };
  };
  const sample = (
    id: string,
    inDays: number,
    [from, to]: [string, string],
    title: string,
    eventType: number,
    addressName: string,
    more: Partial<Appointment> = {},
  ): Appointment => {
    const day = dayjs().add(inDays, 'day').format('YYYY-MM-DD');
    // The extras are spread last, so a sample can override any default above them, such as isTop
    // or memberInfos.
    return {
      id,
      operatorId: company.guidOf('10001'),
      title,
      eventType,
      startTime: `${day}T${from}:00`,
      endTime: `${day}T${to}:00`,
      wholeDay: false,
      addressName,
      richTextContent: '',
      isTop: false,
      isLocked: false,
      sortOrder: 0,
      memberInfos: [],
      visibleMemberInfos: [],
      reminders: [],
      ...more,
    };
  };
  return [
    sample('1', 0, ['08:30', '09:00'], '生产早会', 0, '二厂会议室', {
      memberInfos: [member('20107'), member('20108')],
    }),
    sample('2', 0, ['10:00', '11:30'], '接待恒越机电顾总一行', 1, '一号会客室', {
      isTop: true,
      isLocked: true,
      reminders: [{ minutesBefore: 30 }],
      memberInfos: [member('30101')],
      richTextContent: '<p>先看<b>装配三车间</b>，再谈年度供货。</p>',
    }),
    sample('3', 0, ['13:30', '14:30'], '面试：设备主管 2 人', 3, '人事面试间'),
    sample('4', 0, ['15:00', '16:30'], '产能会', 0, '二号会议室'),
    sample('5', 1, ['09:00', '10:00'], '体检安排核对', 5, ''),
    sample('6', 3, ['18:40', '21:05'], '去深圳拜访新港仪表', 2, '硕放机场'),
  ];
};
/**
 * For a given day only the samples that start on it are returned, with the day put before their
 * ids, so that they don't clash with the plain ids 1 to 6.
 */
const stored = collection<Appointment>('bossCalendar', samples, (company, day) =>
  samples(company).flatMap((each) => (each.startTime?.startsWith(day) ? { ...each, id: `${day}-${each.id}` } : [])),
);

const wordsOf = ({ startTime, endTime, wholeDay, addressName }: Appointment) => {
  const [start, end] = [dayjs(startTime), dayjs(endTime)];
  // The end repeats its date only when it falls on another day than the start: 08:30 to 09:00
  // shows the date once, a stay overnight shows both.
  const until = end.format(end.isSame(start, 'day') ? 'HH:mm' : 'M月D日 HH:mm');
  const time = wholeDay ? `${start.format('M月D日')} 全天` : `${start.format('M月D日 HH:mm')} 到 ${until}`;
  return [time, addressName].filter(Boolean).join('，');
};
/**
 * Members without a userId drop out, because the empty array adds nothing to flatMap. A missing
 * list counts as empty.
 */
const idsOf = (members: Schedule['memberInfos'] = []) => members.flatMap(({ userId }) => userId ?? []);

/** Tells those who take part, and those who may see it, what has become of an appointment. */
function tellReaders(company: Company, before?: Appointment, after?: Appointment) {
  // At least one of the two has to be given: creating passes only the later state, deleting only
  // the earlier one, editing both.
  const { operatorId, title } = (after ?? before)!;
  const owner = company.person(operatorId)?.realName;
  const readersOf = (one?: Appointment) => new Set([...idsOf(one?.memberInfos), ...idsOf(one?.visibleMemberInfos)]);
  const [knew, know] = [readersOf(before), readersOf(after)];
  // Only the title and the words for time and place count as a change. An edit of the text, the
  // reminders or the sort order alone sends nothing to those who already knew.
  const isSame = before && after && before.title === title && wordsOf(before) === wordsOf(after);
  for (const id of new Set([...knew, ...know])) {
    // The operator is skipped even when listed as a member. If A and B knew before and B and C
    // know now, A hears of a cancellation, C of an invitation or a notice, and B only of a real
    // change.
    if (id === operatorId || (knew.has(id) && know.has(id) && isSame)) continue;
    const does = !know.has(id)
      ? '取消了'
      : knew.has(id)
        ? '更改了'
        : idsOf(after?.memberInfos).includes(id)
          ? '邀请您参加'
          : '请您知悉';
    tell(company, id, `${owner}${does}：${title}`, wordsOf((after ?? before)!));
  }
}

const MINUTE = 60_000;
/** Looks every minute whose appointments begin soon. */
function keepReminding(company: Company) {
  // Each look covers the span after the last one up to now. Since the spans join without
  // overlapping, a late tick neither loses a reminder nor tells it twice; what was due before the
  // start stays untold.
  let last = dayjs();
  const look = () => {
    const now = dayjs();
    for (const appointment of stored(company).all)
      for (const { minutesBefore } of appointment.reminders ?? []) {
        // A start at 10:00 with 30 minutes before is due at 09:30, and the first look at or after
        // that time tells it.
        const due = dayjs(appointment.startTime).subtract(Number(minutesBefore), 'minute');
        if (!due.isAfter(last) || due.isAfter(now)) continue;
        for (const id of new Set([appointment.operatorId, ...idsOf(appointment.memberInfos)]))
          tell(company, id, `日程提醒：${appointment.title}`, wordsOf(appointment));
      }
    last = now;
  };
  // Without unref the timer would keep the Node process alive after its other work is done.
  return setInterval(look, MINUTE).unref();
}
const appointments = (company: Company) => {
  // The timer is held as company state under its own key, with its creation passed as a callback.
  // Calling keepReminding here directly would start another timer at each request.
  company.state('bossCalendar reminding', () => keepReminding(company));
  return stored(company);
};

const mine = ({ company, me, args }: Call) => {
  const appointment = appointments(company).get(args.id);
  allow(appointment.operatorId === me.userGuid, '只能处理自己的日程');
  return appointment;
};
/**
 * Pinning, sorting and the lock switch itself don't ask for this; otherwise a locked appointment
 * could not be unlocked again.
 */
const unlocked = (appointment: Appointment) =>
  appointment.isLocked ? refuse('日程已锁定，请解锁后再操作') : appointment;

const operation = (method: 'get' | 'post', name: string, fields: string, handler: (call: Call) => unknown) =>
  kanban[method](`/mobilemasterapi/bossCalendar/${name}`, `operatorId ${fields}`, (call) => {
    allow(may(call.me, 'ScheduleListPage'), '您没有日程的权限');
    allow(call.args.operatorId === call.me.userGuid, '只能处理自己的日程');
    return handler(call);
  });

const known = (company: Company, members: { userId: string }[]) =>
  members.map(({ userId }): Person => company.person(userId) ?? refuse('参与人不存在'));
function checked({ company, args }: Call): Partial<Appointment> {
  const { title, eventType, startTime, endTime, wholeDay, addressName, richTextContent, sortOrder } = args;
  const { reminders, memberInfos, visibleMemberInfos } = args;
  if (!title.trim()) refuse('请输入日程标题');
  // Compares strings, so both times must have the same fixed format. The negated form also refuses
  // equal times and a missing one.
  if (!(endTime > startTime)) refuse('结束时间必须晚于开始时间');
  known(company, [...memberInfos, ...visibleMemberInfos]);
  // Picks the fields by name, so operatorId and isLocked can't come in from the request through
  // creating or editing.
  return {
    ...{ title, eventType, startTime, endTime, wholeDay, addressName, richTextContent, sortOrder },
    ...{ reminders, memberInfos, visibleMemberInfos },
  };
}
const body =
  'title eventType startTime endTime wholeDay addressName richTextContent sortOrder reminders memberInfos visibleMemberInfos';

operation('get', 'GetBossCalendarList', 'startDate endDate', ({ company, me, args }) =>
  appointments(company).all.filter(
    ({ operatorId, startTime = '', endTime = '' }) =>
      operatorId === me.userGuid && startTime.slice(0, 10) <= args.endDate && endTime.slice(0, 10) >= args.startDate,
  ),
);
operation('post', 'CreateBossCalendar', `${body} isTop`, (call) => {
  const isTop = call.args.isTop === true;
  const own = { operatorId: call.me.userGuid, isLocked: false, isTop };
  tellReaders(call.company, undefined, appointments(call.company).add({ ...checked(call), ...own }));
});
operation('post', 'EditBossCalendar', `id ${body}`, (call) => {
  const appointment = unlocked(mine(call));
  // Object.assign changes the appointment in place, so without this copy both states would be the
  // same object and a change would never be noticed. A shallow copy is enough, as the lists are
  // replaced whole.
  const before = { ...appointment };
  tellReaders(call.company, before, Object.assign(appointment, checked(call)));
});
operation('post', 'DeleteBossCalendar', 'id', (call) => {
  const appointment = unlocked(mine(call));
  appointments(call.company).remove(appointment.id);
  tellReaders(call.company, appointment);
});
operation('post', 'SetBossCalendarLock', 'id isLocked', (call) => {
  mine(call).isLocked = call.args.isLocked;
});
operation('post', 'TopBossCalendar', 'id isTop', (call) => {
  mine(call).isTop = call.args.isTop;
});
operation('post', 'SortBossCalendar', 'sortItems', (call) => {
  // Puts the id of the item in place of the arguments, so that the ownership check runs for it.
  for (const { id, sortOrder } of call.args.sortItems) mine({ ...call, args: { id } }).sortOrder = sortOrder;
});
