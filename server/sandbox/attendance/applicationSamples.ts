/*
 * Builds the attendance applications a sandbox company starts out with, and does the working-day
 * arithmetic that dates them. Each row of a compact table is expanded into a full application: day
 * counts become dates, accounts become guids, and the state decides which approval steps already
 * carry an answer. Filing, vouching and approval times are all derived from one moment, so they
 * follow each other in a plausible order. Approvers, copied people and lengths come from functions
 * the caller passes in, so only types are imported from the module that owns those rules.
 */
import dayjs from 'dayjs';
import type { ApplicationKind, ApplicationState } from '../../../src/api/KQConstants';
import type { Company } from '../base/company';
import { samplePicture } from '../base/pictures';
import type { Application, Guarantee, ReturnDetails, Step } from './applications';
import { isWorkday } from './attendance';

/**
 * Applications of every kind in every state, around today. Days are counted in working days from today, so that what
 * lies ahead lies ahead whenever somebody looks; the next working day stays free for trying the forms.
 */
type Sample = [
  who: string,
  kind: ApplicationKind,
  state: ApplicationState,
  /** The leave type, the kind of overtime, or the place. */
  detail: string,
  day: number,
  from: string,
  to: string,
  reason: string,
  more?: {
    /** The last day, where it isn't the first. */
    until?: number;
    /** The approver's words, or the applicant's on a request to void. */
    idea?: string;
    /** Those who vouch, by account; with an answer when they gave one. */
    guarantors?: Record<string, string>;
    /**
     * Accounts, not guids; they are translated when the application is built.
     */
    together?: string[];
    /**
     * Picture names without an extension: "病假条" becomes a drawn picture with the file name
     * "病假条.svg".
     */
    pictures?: string[];
    /**
     * Ids of field sign-ins; `recordOf` lists the sign-ins whose id appears here.
     */
    signs?: string[];
    /** How many approvers have passed it already. */
    passed?: number;
    /**
     * Copied over unchanged, and given only on rows of the kind "ReturnWork".
     */
    returnWork?: ReturnDetails;
  },
];

/** How somebody was on the days up to today, the last one first. */
const daysOf = (...symptoms: string[]): ReturnDetails['dayConditionList'] =>
  symptoms.map((symptom, place) => ({
    conditionDate: dayjs().subtract(place, 'day').format('YYYY-MM-DD'),
    isStayHome: place < 2,
    symptom,
    outMemo: place < 2 ? '在家休息' : '在老家，没有去过人多的地方',
  }));

/**
 * A function rather than a constant, because `daysOf` reads the clock: the dates belong to the
 * moment of the call, not to the loading of the module. A row in "Guarantee" needs at least one
 * guarantor with an empty answer, and a row beyond that state only answered ones, or the state
 * would contradict its guarantors.
 */
const samples = (): Sample[] => [
  // 林晓梅
  ['20418', 'Proposal', 'Waiting', '年假', 6, '08:00', '18:00', '父亲过七十大寿，回老家办事', { until: 7 }],
  [
    '20418',
    'Proposal',
    'WaitingInvalid',
    '事假',
    9,
    '08:00',
    '12:00',
    '带孩子去医院复查',
    { pictures: ['复诊预约单'], idea: '医院改约到下个月' },
  ],
  ['20418', 'Proposal', 'Passed', '调休', 12, '13:00', '18:00', '家里装宽带，需要有人在'],
  ['20418', 'Proposal', 'Passed', '病假', -11, '08:00', '18:00', '感冒发烧，医生建议休息', { pictures: ['病假条'] }],
  ['20418', 'Proposal', 'Nopass', '年假', -18, '08:00', '18:00', '外出旅游', { until: -16, idea: '月底赶货，请改期' }],
  ['20418', 'Proposal', 'Invalid', '事假', -24, '08:00', '12:00', '去银行办理业务'],
  ['20418', 'OverWork', 'Waiting', 'Workingday', -1, '17:30', '20:30', '赶 3 号线出口订单', { together: ['20419'] }],
  ['20418', 'OverWork', 'Passed', 'Workingday', -6, '17:30', '21:30', '赶制出口订单', { together: ['20419', '20420'] }],
  ['20418', 'OverWork', 'Passed', 'Weekend', -14, '08:00', '16:00', '设备搬迁，配合调试'],
  ['20418', 'OverWork', 'Nopass', 'Workingday', -20, '17:30', '19:30', '整理工位', { idea: '请在上班时间完成' }],
  ['20418', 'Out', 'Waiting', '工业园区质检中心', 3, '09:00', '11:30', '送检首件样品', { together: ['50417'] }],
  ['20418', 'Out', 'Passed', '昆山华阳模具', -8, '13:30', '16:30', '确认夹具尺寸', { signs: ['1'] }],
  [
    '20418',
    'Trip',
    'Guarantee',
    '宁波',
    15,
    '08:00',
    '17:00',
    '参加新设备培训',
    { until: 16, guarantors: { '10001': '', '20419': '', '20420': '情况属实，同意担保' }, together: ['20420'] },
  ],
  [
    '20418',
    'Trip',
    'Passed',
    '上海',
    -30,
    '08:00',
    '17:00',
    '参观行业展会',
    { until: -29, signs: ['2', '3'], together: ['20107'] },
  ],
  [
    '20418',
    'DayRecord',
    'Guarantee',
    '',
    -2,
    '07:55',
    '17:34',
    '手机没电，忘记打卡',
    { guarantors: { '10001': '', '20419': '' } },
  ],
  [
    '20418',
    'DayRecord',
    'Nopass',
    '',
    -7,
    '07:58',
    '17:31',
    '忘记打卡',
    { idea: '当天门禁没有您的记录', guarantors: { '20419': '早上一起进的车间' } },
  ],
  [
    '20418',
    'DayRecord',
    'Passed',
    '',
    -13,
    '08:00',
    '17:30',
    '考勤机故障',
    { guarantors: { '20419': '考勤机当天确实坏了' } },
  ],
  [
    '20418',
    'OutSign',
    'Waiting',
    '工业园区质检中心',
    -1,
    '07:05',
    '07:05',
    '地下室没有信号，无法签到',
    { guarantors: { '50417': '我们一起去的' }, pictures: ['送检单'] },
  ],
  [
    '20418',
    'OutSign',
    'Passed',
    '昆山华阳模具',
    -10,
    '13:40',
    '13:40',
    '到达后忘记签到',
    { guarantors: { '10001': '属实', '20420': '属实' } },
  ],
  // Her colleagues
  ['20419', 'Proposal', 'Waiting', '年假', 4, '08:00', '18:00', '女儿家长会，顺便陪她一天'],
  ['20419', 'OverWork', 'Waiting', 'Workingday', -2, '17:30', '20:00', '补 2 号线欠产'],
  ['20419', 'DayRecord', 'Guarantee', '', -1, '07:50', '17:32', '工牌落在家里', { guarantors: { '20418': '' } }],
  ['20419', 'Trip', 'Guarantee', '苏州总部', 8, '08:00', '12:00', '参加班组长培训', { guarantors: { '20418': '' } }],
  [
    '20419',
    'OutSign',
    'Waiting',
    '启衡物流 太仓仓',
    -3,
    '14:20',
    '14:20',
    '手机定位失败',
    { guarantors: { '20418': '当天一起去盘点的' }, pictures: ['盘点表'] },
  ],
  ['20419', 'Proposal', 'WaitingInvalid', '事假', 10, '08:00', '18:00', '办理户口迁移', { idea: '可以网上办理了' }],
  ['20107', 'Proposal', 'Waiting', '年假', 11, '08:00', '18:00', '陪家人体检', { until: 12, pictures: ['体检预约单'] }],
  ['20420', 'OverWork', 'Waiting', 'Weekend', -5, '09:00', '15:00', '2 号注塑机大修', { together: ['20421'] }],
  ['20420', 'Trip', 'Waiting', '宁波海天', 7, '12:00', '17:00', '新注塑机验收', { until: 9, passed: 1 }],
  ['20421', 'Out', 'Waiting', '昆山供应商', 2, '09:00', '16:00', '现场确认来料', {}],
  ['30211', 'Trip', 'Waiting', '合肥、南京', 5, '08:00', '17:00', '拜访三家客户', { until: 7, together: ['30212'] }],
  ['30211', 'Out', 'Passed', '远岸模具', 0, '13:30', '15:30', '样件确认'],
  ['40310', 'Proposal', 'Passed', '婚假', 0, '08:00', '18:00', '结婚', { until: 4, pictures: ['结婚证'] }],
  [
    '30213',
    'DayRecord',
    'Waiting',
    '',
    -1,
    '08:52',
    '18:05',
    '早上直接去了客户处',
    { guarantors: { '30211': '属实' } },
  ],
  [
    '21001',
    'ReturnWork',
    'Waiting',
    '返岗',
    1,
    '08:00',
    '17:00',
    '春节后返岗',
    {
      returnWork: {
        returnWorkType: 2,
        addressApp: '安徽阜阳',
        returnTransport: '火车',
        isOtherSymptom: true,
        isFamilySymptom: false,
        dayConditionList: daysOf('健康', '咳嗽', '健康'),
      },
    },
  ],
  [
    '20419',
    'ReturnWork',
    'Passed',
    '返岗',
    -9,
    '08:00',
    '17:00',
    '病假后返岗',
    {
      returnWork: {
        returnWorkType: 1,
        addressApp: '苏州吴中',
        returnTransport: '自驾',
        isOtherSymptom: false,
        isFamilySymptom: false,
        dayConditionList: daysOf('健康', '健康'),
      },
    },
  ],
];

/** The n-th working day from today; 0 is today, or the next one at a weekend. */
export function workday(count: number): string {
  let day = dayjs();
  // At a weekend the count starts from the next working day. On a Saturday before an ordinary
  // week, 0 is Monday, 1 is Tuesday and -1 is the Friday just past.
  while (!isWorkday(day.format('YYYY-MM-DD'))) day = day.add(1, 'day');
  // The sign gives the direction, and only working days use up the count: from a Friday, 1 passes
  // over Saturday and Sunday and ends on Monday. With 0 the loop doesn't run.
  for (let left = Math.abs(count); left > 0; ) {
    day = day.add(Math.sign(count), 'day');
    if (isWorkday(day.format('YYYY-MM-DD'))) left--;
  }
  return day.format('YYYY-MM-DD');
}

/**
 * Day -1 is the one before the Sunday that opens the week, so a Wednesday goes back four days and
 * a Monday two.
 */
const saturdayBefore = (day: string) => dayjs(day).day(-1).format('YYYY-MM-DD');

/**
 * The rules a sample must agree with, handed in by the caller. `who` is an account, while the
 * people returned are guids in order of approval; `hours` answers in days for a trip.
 */
type Tools = {
  approvers: (who: string, kind: ApplicationKind) => string[];
  copied: (who: string, kind: ApplicationKind) => string[];
  hours: (kind: ApplicationKind, from: string, to: string) => number;
};

/**
 * States in which every remaining step has an answer. "WaitingInvalid" belongs here because only a
 * passed application can be asked to be voided.
 */
const decided: ApplicationState[] = ['Passed', 'Nopass', 'Invalid', 'WaitingInvalid'];

export const sampleApplications = (company: Company, { approvers, copied, hours }: Tools): Application[] => {
  return samples().map(([who, type, status, detail, day, from, to, reason, more = {}], index): Application => {
    // Weekend overtime has to fall on a day off, so its count is moved from the working day to the
    // Saturday before it.
    const on = (count: number) => (detail === 'Weekend' ? saturdayBefore(workday(count)) : workday(count));
    const { until = day } = more;
    // A leave lies within one month: one that wouldn't is earlier.
    const crossesMonth = (back: number) => on(day - back).slice(0, 7) !== on(until - back).slice(0, 7);
    let back = 0;
    // Both ends move back together, one working day at a time, so the leave keeps its number of
    // working days. If day 6 is the last working day of a month and day 7 the first of the next,
    // one step gives days 5 and 6. Without `until` both ends are the same day and nothing moves.
    while (type === 'Proposal' && crossesMonth(back)) back++;
    const startTime = `${on(day - back)} ${from}`;
    const endTime = `${on(until - back)} ${to}`;
    // What lies ahead was filed on the last working day; what is over, on the evening of its own.
    const filed = dayjs(workday(Math.min(day - back, -1)))
      .hour(day < 0 ? 21 : 18)
      .minute((index * 7) % 60);
    const createTime = filed.format('YYYY-MM-DD HH:mm:ss');
    // Counted from the filing: guarantors answer after 20 minutes and a little more, approvers
    // after 60 and 120. Filed at 21:42, an application is vouched for at 22:02 and first approved
    // at 22:42.
    const after = (minutes: number) => filed.add(minutes, 'minute').format('YYYY-MM-DD HH:mm:ss');
    const isDecided = decided.includes(status);
    const steps = approvers(who, type).map((approver, place, all): Step => {
      const isLast = place === all.length - 1;
      // With `passed` 1 the step at place 0 counts as passed and those after it still wait, which
      // makes the second approver the current one.
      const passed = (more.passed ?? 0) > place;
      if (!isDecided && !passed) return { operatorGuid: approver, status: 'Waiting' };
      // The first approver is the one who refuses. A request to void marks the last step alone, as
      // `requestVoid` does, and a voided application keeps its steps on "Passed", as `ruleOnVoid`
      // leaves them.
      const opinion: ApplicationState =
        status === 'Nopass' && !place ? 'Nopass' : status === 'WaitingInvalid' && isLast ? 'WaitingInvalid' : 'Passed';
      // On a request to void, `idea` holds the applicant's words, so it must not appear as the
      // approver's; it reaches the application through `auditReason`.
      const idea = opinion === 'Nopass' ? more.idea : '同意';
      return { operatorGuid: approver, status: opinion, date: after(60 * (place + 1)), idea };
    });
    // Ids count from 1 in table order, and a guarantor's adds its place, as in "13-1". Guarantors
    // come by ascending account whatever order the row has them in, since JavaScript enumerates
    // integer-like keys that way. An empty remark means no answer yet, so it leaves out
    // `guarantTime` and the files.
    return {
      id: String(index + 1),
      type,
      status,
      detail,
      operatorGuid: company.guidOf(who),
      createTime,
      startTime,
      endTime,
      timeLength: hours(type, startTime, endTime),
      reason,
      memo: type === 'OutSign' ? '已与现场人员核对' : undefined,
      auditReason: more.idea,
      steps: status === 'Nopass' ? steps.slice(0, 1) : steps,
      copied: copied(who, type),
      guarantors: Object.entries(more.guarantors ?? {}).map(
        ([number, remark], place): Guarantee => ({
          id: `${index + 1}-${place + 1}`,
          operatorGuid: company.guidOf(number),
          remark,
          guarantTime: remark ? after(20 + place) : undefined,
          fileList: remark
            ? [{ filePath: samplePicture('现场照片'), fileName: '现场照片.svg', memo: 'image/svg+xml' }]
            : [],
        }),
      ),
      together: (more.together ?? []).map(company.guidOf),
      signGuids: more.signs ?? [],
      returnWork: more.returnWork,
      imageList: (more.pictures ?? []).map((name) => ({
        filePath: samplePicture(name),
        fileName: `${name}.svg`,
        memo: 'image/svg+xml',
      })),
    };
  });
};
