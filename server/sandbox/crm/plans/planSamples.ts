/*
 * Builds the plans and the progress with which the sandbox is filled, and those that a new day
 * adds. Plans written out by hand and visits generated in rounds take the same form, Sample, and
 * asPlans turns it into records. Progress comes from doneOn, which also writes follow records,
 * moves the customers' last follow-up and adds files, so calling it changes the company. Plans and
 * progress meet through the ids of dispatchId. Days are counted from today, which keeps the
 * samples current.
 */
import dayjs from 'dayjs';
import type { Company } from '../../base/company';
import { sampleVoice } from '../../maintenance/pictures';
import { followWays } from '../choices';
import { customers } from '../customers';
import { files } from '../files';
import { followRecords } from '../follow';
import { worksPicture } from '../works';
import { asParticipant, customerFields, dispatchId } from './parts';
import type { PlanRecord, Progress } from './plans';
import { pastVisits, tookPlace, type Visit, visitsOn } from './rounds';

const dayFrom = (days: number) => dayjs().add(days, 'day').format('YYYY-MM-DD');

/**
 * The last element overrides the defaults of asPlans, apart from two lists of account numbers:
 * those under with take part already, those under invited have yet to answer.
 */
type Sample = [
  account: string,
  days: number,
  hours: [from: string, to: string],
  content: string,
  /** Nobody's for work at the desk. */
  customerId: string | undefined,
  more: Partial<PlanRecord> & { id: string } & { with?: string[]; invited?: string[] },
];

/** Today and the days around it; the first three stand on the pages of their customer, lead and opportunity. */
const near: Sample[] = [
  ['30211', 1, ['10:00', '11:30'], '年度供货谈判', 'c1', { id: '1', relationId: 'c1', relationBusiness: 0 }],
  ['30211', 3, ['14:00', '15:30'], '带工程师看现场', 'c1', { id: '2', relationId: 'l1', relationBusiness: 15 }],
  ['30211', 8, ['09:30', '10:30'], '签年度合同', 'c1', { id: '3', relationId: 'b1', relationBusiness: 5 }],
  ['30211', 0, ['08:30', '09:15'], '整理恒越机电报价单', undefined, { id: 'd1' }],
  ['30211', 0, ['10:00', '11:30'], '恒越机电 供货条款确认', 'c1', { id: 'd2', with: ['30212'], hours: '2' }],
  ['30211', 0, ['14:00', '15:00'], '远岸模具 样件确认', 'c2', { id: 'd3', travelMode: 1, travelCost: '18' }],
  ['30211', 0, ['16:30', '17:00'], '天衡电子 回访', 'c4', { id: 'd4', kind: 'follow', auditStatus: 1 }],
  ['30211', 2, ['09:00', '10:00'], '蓝湾包装厂 封口机方案', 'c3', { kind: 'follow', auditStatus: 1, id: 'd5' }],
  ['30211', -3, ['15:00', '16:00'], '瑞禾五金 常备件清单', 'c5', { kind: 'follow', auditStatus: 4, id: 'd6' }],
  ['30211', 5, ['00:00', '23:59'], '苏州机电展', undefined, { isFullDay: true, isVisit: true, id: 'd7' }],
  [
    '30211',
    -25,
    ['08:30', '09:00'],
    '销售周例会',
    undefined,
    { id: 'd8', rule: { id: 'r1', name: '每周', repeatType: 1, interval: 1, isActive: true, isCustom: false } },
  ],
  ['30212', 1, ['13:30', '15:00'], '澄江泵业 现场测绘', 'c7', { id: 'd9', invited: ['30211'] }],
  ['30212', 4, ['09:30', '11:00'], '启明自动化 技术交流', 'c9', { id: 'd10', invited: ['30211', '30213'] }],
  ['30212', 0, ['14:00', '15:30'], '澄江泵业 订单跟进', 'c7', { id: 'd11' }],
  ['30213', 0, ['13:00', '14:30'], '金澜精密 设备选型', 'c11', { id: 'd12' }],
  ['30101', 0, ['15:00', '16:00'], '客户投诉复盘', undefined, { id: 'd13' }],
  [
    '30101',
    1,
    ['09:00', '10:00'],
    '陪同验收减速箱',
    'c1',
    { id: 'd14', kind: 'mission', auditStatus: 3, with: ['30211'], hours: '1' },
  ],
  [
    '30211',
    2,
    ['13:00', '17:00'],
    '送样机到无锡展厅',
    'c2',
    { id: 'd15', kind: 'mission', auditStatus: 1, with: ['30212'], hours: '4' },
  ],
];

/**
 * With nothing but an id to override, a generated visit becomes an approved calendar plan with its
 * customer.
 */
const asSample = ({ account, days, hours, content, customerId, id }: Visit): Sample => [
  account,
  days,
  hours,
  content,
  customerId,
  { id },
];

/** Those that were planned since the company began, for customers that the sellers still have. */
const later = (company: Company, day: string) =>
  visitsOn(dayjs(day).diff(dayjs().startOf('day'), 'day'), dayjs(day).diff('2020-01-01', 'day') * 3, 'n').filter(
    ({ customerId, account }) => customers(company).find(customerId)?.chargeId === company.guidOf(account),
  );
/** So many days before a visit it is planned. */
const AHEAD = 3;
/**
 * Counts from a given day, where dayFrom counts from today. A plan made on day 10 is for day 13,
 * and newProgress on day 14 looks back at day 13; the number that later derives from the calendar
 * day is then the same both times.
 */
const daysAfter = (day: string, days: number) => dayjs(day).add(days, 'day').format('YYYY-MM-DD');

export const planSamples = (company: Company) => asPlans(company, [...near, ...pastVisits().map(asSample)]);
/** What a new day adds. */
export const newPlans = (company: Company, day: string) =>
  asPlans(company, later(company, daysAfter(day, AHEAD)).map(asSample));

const asPlans = (company: Company, samples: Sample[]): PlanRecord[] =>
  samples.map(([account, days, [from, to], content, customerId, more]) => {
    // The two lists are taken out so that they don't end up as fields of the plan.
    const { with: others = [], invited = [], ...fields } = more;
    // The accounts in the samples must exist among the company's people; an unknown one fails as
    // soon as its id is read.
    const person = (number: string) => company.people.find((each) => each.number === number)!;
    const owner = person(account);
    const day = dayFrom(days);
    // Visits to a customer take the first way of following up, work without a customer the second.
    const way = followWays[customerId ? 0 : 1]!;
    // Whoever sends a mission does not take part in it, so the owner is left out of its people.
    const leads = fields.kind === 'mission';
    // The sample's own fields are spread last and win: d4 becomes a waiting follow plan this way,
    // and d7 counts as a visit although it has no customer.
    return {
      kind: 'calendar',
      content,
      ...(customerId && customerFields(company, customerId)),
      planStartTime: `${day} ${from}`,
      planEndTime: `${day} ${to}`,
      chargeOperId: owner.userGuid,
      chargeOperName: owner.realName,
      operList: [
        ...(leads ? [] : [asParticipant(owner, 2)]),
        ...others.map((number) => asParticipant(person(number), 2)),
        ...invited.map((number) => asParticipant(person(number), 0)),
      ],
      recentlyFollowWay: way.id,
      recentlyFollowWayName: way.text,
      hours: '1.5',
      isVisit: !!customerId,
      travelMode: 2,
      auditStatus: 3,
      ...(leads && { specialStartTime: `${day} ${from}`, specialEndTime: `${day} ${to}` }),
      ...fields,
    };
  });

/**
 * Plan d1 has no rule, so the empty day is ignored and the id is d1-30211. Its 0.75 hours are the
 * planned time from 08:30 to 09:15.
 */
export const progressSamples = (company: Company): Progress[] => [
  {
    id: dispatchId({ id: 'd1' }, '30211', ''),
    isFinished: true,
    hours: 0.75,
    visitContents: ['按新的钢材价格改了报价单，已发给顾明远。'],
  },
  ...doneOn(company, pastVisits()),
];
/** What was done on the day before. */
export const newProgress = (company: Company, day: string) => doneOn(company, later(company, daysAfter(day, -1)));

/** The visits that took place, each registered. */
function doneOn(company: Company, visits: Visit[]): Progress[] {
  const done: Progress[] = [];
  // The index also counts visits that did not take place, and it decides below which entries get
  // money, reminders, recordings and files.
  for (const [index, visit] of visits.entries()) {
    if (!tookPlace(visit, index)) continue;
    const { account, days, content, customerId } = visit;
    const [from, to] = visit.hours;
    const day = dayFrom(days);
    // The id begins with the plan's id and a hyphen, the prefix by which a plan's progress is
    // looked up.
    const id = dispatchId(visit, account, day);
    const customer = customers(company).get(customerId);
    // The empty defaults keep missing parts out of the texts, and an empty last follow-up sorts
    // before every time.
    const { name, area = '', address = '', finalFollowTime = '' } = customer;
    const said = `和${name}谈了${content}，对方下周给答复。`;
    // A visit adds a follow record only when it ends after the customer's last follow-up, so an
    // older visit neither adds one nor sets that time back.
    if (finalFollowTime < `${day} ${to}`) {
      followRecords(company).add({
        relationId: customerId,
        reporterDateName: day,
        operName: company.person(company.guidOf(account))!.realName,
        recentlyFollowWayName: '上门拜访',
        followResult: said,
      });
      // This changes the stored customer, and the next visit to the same one is compared with the
      // new time.
      customer.finalFollowTime = `${day} ${to}`;
    }
    // The first word of the area is dropped and the others are joined without spaces before the
    // address.
    const place = `${area.split(' ').slice(1).join('')}${address}`;
    // A visit from 10:00 to 11:30 lasts 90 minutes, hence 1.5 hours. Indexes 0, 4 and 8 carry
    // money, and 0, 5 and 10 a reminder a week after the visit. The first three indexes have a
    // recording, whose group must be the one addFiles uses for its sound.
    done.push({
      id,
      clockTime: `${day} ${from}:12`,
      clockAddress: place,
      lastSignTime: `${day} 08:40:00`,
      signOutTime: `${day} ${to}:40`,
      signOutAddress: place,
      isVisited: true,
      hours: dayjs(`${day} ${to}`).diff(`${day} ${from}`, 'minute') / 60,
      visits: [
        {
          id: `${id}-1`,
          content: said,
          visitMoney: index % 4 ? undefined : 20,
          operList: [{ contactName: customerFields(company, customerId).contactName }],
          isNextRemind: index % 5 === 0,
          ...(index % 5 === 0 && { nextRemindTime: `${dayFrom(days + 7)} 09:00`, nextRemindContent: '问一下答复' }),
        },
      ],
      ...(index < 3 && {
        recordings: [
          {
            group: `${id}/sound`,
            duration: 12,
            recordingStartTime: `${day} ${from}:40`,
            recordingEndTime: `${day} ${from}:52`,
          },
        ],
      }),
    });
    // Indexes 0 to 5 get pictures, and the first three of them sound as well, the same three that
    // have a recording above.
    if (index < 6) addFiles(company, id, index < 3);
  }
  return done;
}

function addFiles(company: Company, id: string, withSound: boolean) {
  const picture = (group: string, number: number) => ({
    group,
    filePath: worksPicture(company, number),
    fileName: '现场照片.svg',
    suffix: '.svg',
    categoryName: '附件',
    byteLength: 1480,
  });
  // The length of the id picks the picture, so the choice is stable: 8 characters give number 1.
  files(company).add(picture(id, id.length % 7));
  // This one belongs to the single visit within the entry, whose id ends in -1. Shifting by 3
  // makes it a different number from the one above, here 4.
  files(company).add(picture(`${id}/visit/${id}-1`, (id.length + 3) % 7));
  // The 12 seconds of the sound agree with the duration that doneOn gives the recording.
  if (withSound)
    files(company).add({
      group: `${id}/sound`,
      filePath: `files/${sampleVoice(company, 12)}`,
      fileName: '计划录音.wav',
      suffix: '.wav',
      categoryName: '附件',
      byteLength: 96_044,
    });
}
