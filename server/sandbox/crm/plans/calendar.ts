/*
 * Answers the calendar requests: which plans somebody has on which day, signing in and out at a
 * visit, reporting what was done, and replying to invitations. The plan itself is separate from
 * its progress, which is stored under the dispatch's id and starts with the first action. Handlers
 * that act on a dispatch go through own, which checks the person and hands over the progress so
 * far, and write through keep. A visit runs from signing in to signing out and then to its record;
 * office plans are reported without signing in.
 */
import dayjs from 'dayjs';
import { optional } from '../../../../src/modules/crm/plans/planState';
import { fieldSigns } from '../../attendance/fieldSignIn';
import type { Company, Person } from '../../base/company';
import { allow, type Call, main, refuse } from '../../base/sandbox';
import { at, crm, holds, mayActFor } from '../backEnd';
import { filesOf, keepFiles } from '../files';
import { noteVisit } from '../follow';
import { visitReward } from '../sales/rules';
import {
  asCalendarPlan,
  type Dispatch,
  daysOf,
  dispatchBy,
  dispatchesOn,
  type Progress,
  plans,
  progress,
} from './plans';

/** Somebody's calendar: their plans day by day, and what they do about them. */
const now = () => dayjs().format('YYYY-MM-DD HH:mm:ss');

// The filter may match the plan's content or its customer, and days left without a plan drop out
// of the answer.
crm.get(at('workPlan/cALGetMonthPlanList'), 'Date', ({ company, me, args }) =>
  daysOf(args.Date)
    .map((date) => ({
      date,
      planList: dispatchesOn(company, me, date)
        .filter(({ plan }) => holds(plan.content, args.Filter) || holds(plan.customerName, args.Filter))
        .map((dispatch) => asCalendarPlan(company, dispatch, date)),
    }))
    .filter(({ planList }) => planList.length),
);
/** Whose calendar is read: one's own, or that of somebody whom one leads. */
function ownerAsked({ company, me, args }: Call) {
  // Without a UserId the caller's own calendar is meant; an unknown id is refused like one the
  // caller may not see.
  const person = args.UserId ? company.person(args.UserId) : me;
  allow(person && mayActFor(company, me, person.userGuid), '没有权限查看该员工的日历');
  return person!;
}
crm.get(at('workPlan/cALMainPagePlanInfo'), 'Date', (call) => {
  const { company, args } = call;
  const found = dispatchesOn(company, ownerAsked(call), args.Date);
  return { planList: found.map((dispatch) => asCalendarPlan(company, dispatch, args.Date)) };
});
crm.get(at('workPlan/cALGetPlanMarking'), 'BeginDate EndDate', (call) => {
  const { company, args } = call;
  const owner = ownerAsked(call);
  // The last day is included: the 1st to the 31st differ by 30, which gives 31 days. The cap
  // limits one request to 367 days, as each day costs a search, and an end before the beginning
  // gives an empty list.
  const length = Math.min(dayjs(args.EndDate).diff(args.BeginDate, 'day'), 366);
  return Array.from({ length: length + 1 }, (_, index) =>
    dayjs(args.BeginDate).add(index, 'day').format('YYYY-MM-DD'),
  ).filter((day) => dispatchesOn(company, owner, day).length);
});

/** One's own plan on a day; nobody acts on another's. */
function own(company: Company, me: Person, id: string): Dispatch & { done: Progress } {
  const dispatch = dispatchBy(company, id);
  allow(dispatch.person === me, '只能处理自己的计划');
  // Before the first action there is no progress, so an empty one with just the id stands in. It
  // isn't stored until keep is called.
  return { ...dispatch, done: progress(company).find(id) ?? { id } };
}
/**
 * Merges the given fields into the stored progress and creates it at the front when there is none.
 * Fields missing from done keep their stored value.
 */
const keep = (company: Company, done: Progress) => {
  if (!progress(company).find(done.id)) progress(company).all.unshift(done);
  Object.assign(progress(company).get(done.id), done);
};

crm.get(at('workPlan/cALGetPlanDetailInfo'), 'dispatchId date', ({ company, me, args }) => {
  const dispatch = dispatchBy(company, args.dispatchId);
  allow(dispatch.person === me || company.leads(me, dispatch.person), '只能查看自己的计划');
  const plan = asCalendarPlan(company, dispatch);
  // Undefined fields would vanish from the JSON, so the optional ones are sent as null.
  return { ...plan, ...Object.fromEntries(optional.map((name) => [name, plan[name] ?? null])) };
});

/** Whether somebody is still at another customer's. */
const openVisit = (company: Company, me: Person, day: string) =>
  dispatchesOn(company, me, day).find(({ id }) => {
    // Signed in but not yet signed out counts as open; only the plans of the given day are looked
    // at.
    const done = progress(company).find(id);
    return done?.clockTime && !done.signOutTime;
  });

/**
 * The checks run before anything is stored. A plan that is already signed in is refused first, so
 * an open visit found afterwards belongs to another plan.
 */
function clockIn(company: Company, me: Person, args: { id: string; address?: string; lastSignTime?: string }) {
  const { done, plan, day } = own(company, me, args.id);
  if (plan.isVisit === false) refuse('内勤计划不需要打卡');
  if (done.clockTime) refuse('这项计划已经打过卡了');
  const open = openVisit(company, me, day);
  if (open) refuse(`请先完成“${open.plan.content}”的打卡签退`);
  if (plan.auditStatus !== 3) refuse('计划还没有通过审批');
  keep(company, { ...done, clockTime: now(), clockAddress: args.address, lastSignTime: args.lastSignTime });
}
crm.post(at('workPlan/taskClockBegin'), 'id date address', ({ company, me, args }) => {
  clockIn(company, me, args as { id: string });
  // Comes after clockIn, so a refused sign-in keeps no photos.
  keepFiles(company, args.id, args.filesRoot);
  return true;
});
/** A field sign-in that was begun in the attendance, not from a plan. */
crm.post(at('workPlan/velkorClockBegin'), 'id address tenantId', ({ company, me, args }) => {
  // A dispatch id begins with the plan's id, followed by a hyphen. When that part names no plan,
  // the sign-in belongs to the attendance alone and is answered with true without touching any
  // progress.
  if (plans(company).find(String(args.id).split('-')[0]!)) clockIn(company, me, args as { id: string });
  return true;
});
crm.post(at('workPlan/taskClockFinish'), 'id date signOutTime signOutAddress', ({ company, me, args }) => {
  const { done } = own(company, me, args.id);
  if (!done.clockTime) refuse('这项计划还没有打卡签到');
  if (done.signOutTime) refuse('这项计划已经签退了');
  if (!args.signOutAddress) refuse('缺少签退地点');
  // The time arrives with a T between date and time; 2027-03-09T17:05 is stored as 2027-03-09
  // 17:05, like the sign-in time.
  keep(company, { ...done, signOutTime: args.signOutTime.replace('T', ' '), signOutAddress: args.signOutAddress });
  return true;
});

crm.post(at('workPlan/taskBegin'), 'dispatchId', ({ company, me, args }) => {
  // Beginning stores nothing; the call just refuses somebody else's plan.
  own(company, me, args.dispatchId);
  return true;
});
crm.post(at('workPlan/taskFinish'), 'dispatchId', ({ company, me, args }) => {
  const { done } = own(company, me, args.dispatchId);
  // A plan that was never signed in may be finished, but one with an open sign-in may not.
  if (done.clockTime && !done.signOutTime) refuse('请先打卡签退');
  keep(company, { ...done, isFinished: true });
  return true;
});

crm.get(at('workPlan/planClockTimes'), 'planId day', ({ company, me, args }) => {
  // Searches the caller's own dispatches of that day; without a match or without progress both
  // times are undefined.
  const dispatch = dispatchesOn(company, me, args.day).find(({ plan }) => plan.id === args.planId);
  const done = dispatch && progress(company).find(dispatch.id);
  return { beginTime: done?.clockTime, signOutTime: done?.signOutTime };
});
crm.get(at('workPlan/getClockInOutTime'), '', () => [
  { text: '上班时间', memo: '8:30' },
  { text: '下班时间', memo: '17:30' },
]);
/** What the attendance knows of a plan's day: when the person signed in for it, and when they left. */
main.get('/api/Attendance/ThirdGetTwoTimePoints', 'dispatchId day', ({ company, me, args }) => {
  // The day is compared with the beginning of the sign-in time, so a sign-in for the same dispatch
  // on another day doesn't count.
  const sign = fieldSigns(company).all.find(
    ({ operatorGuid, jobTaskId, signInTime }) =>
      operatorGuid === me.userGuid && jobTaskId === args.dispatchId && signInTime?.startsWith(args.day),
  );
  return sign ? { startTime: sign.signInTime, endTime: sign.leaveTime } : null;
});

/** What somebody's visits of a month have earned so far. */
const paidIn = (company: Company, { number }: Person, month: string) =>
  progress(company)
    .all.filter(
      ({ id, visits }) => visits && id.split('-')[1] === number && dispatchBy(company, id).day.startsWith(month),
    )
    .flatMap(({ visits = [] }) => visits)
    .reduce((sum, { visitMoney }) => sum + (Number(visitMoney) || 0), 0);

/**
 * Text is converted, zero is allowed, and negative or unreadable values are refused.
 */
const hoursOf = (text: unknown) => (Number(text) >= 0 ? Number(text) : refuse('工时不正确'));
crm.post(
  at('workPlan/androidVisitRecord'),
  'beginTime finishTime planId dispatchId visitResult operList hours reporterDate isNextRemind filesRoot',
  ({ company, me, args }) => {
    const { done, plan, day } = own(company, me, args.dispatchId);
    if (plan.isVisit === false) refuse('内勤计划请用报工');
    // A visit is recorded once per dispatch, and a sign-in must have been closed by then.
    if (done.isVisited) refuse('这次拜访已经登记过了');
    if (done.clockTime && !done.signOutTime) refuse('请先打卡签退');
    // The two times are compared as they arrive, so as text they need the same format with the
    // largest unit first.
    if (args.finishTime < args.beginTime) refuse('结束时间不能早于开始时间');
    if (args.visitResult === 1 && !args.operList.length) refuse('请选择拜访对象');
    // Only result 1 means that somebody was met; for other results the reward is worked out from
    // an empty list, whatever operList holds.
    const met: { positionDictCode?: string }[] = args.visitResult === 1 ? args.operList : [];
    // The reward depends on what the month has already earned, with 2027-03-09 cut to 2027-03. It
    // is worked out before this visit is kept, so the visit doesn't count itself.
    const visit = {
      id: company.nextId(),
      visitMoney: visitReward(
        company,
        met.map(({ positionDictCode }) => positionDictCode),
        paidIn(company, me, day.slice(0, 7)),
      ),
      content: args.content,
      operList: args.operList,
      isNextRemind: args.isNextRemind,
      nextRemindTime: args.nextRemindTime,
      nextRemindContent: args.nextRemindContent,
    };
    // Converted before keep, so that wrong hours are refused while nothing is stored yet.
    const hours = hoursOf(args.hours);
    keep(company, { ...done, isVisited: true, hours, visits: [visit, ...(done.visits ?? [])] });
    // The visit's own id is part of the group, which keeps its files apart from the sign-in
    // photos; the follow-up note gets the same group.
    const group = `${done.id}/visit/${visit.id}`;
    keepFiles(company, group, args.filesRoot);
    noteVisit(company, me, plan, { followResult: args.content, reporterDateName: args.reporterDate, group });
  },
);
crm.post(
  at('workPlan/cALInternalReporter'),
  'dispatchId reporterDate beginTime finishTime content filesRoot',
  ({ company, me, args }) => {
    const { done, plan } = own(company, me, args.dispatchId);
    // Only an explicit false makes an office plan; a plan without the field counts as a visit.
    if (plan.isVisit !== false) refuse('外勤计划请用拜访登记');
    // Hours that are given win; otherwise they come from the times, so 09:00 to 10:30 gives 90 /
    // 60 = 1.5.
    const hours = args.hours ? hoursOf(args.hours) : dayjs(args.finishTime).diff(args.beginTime, 'minute') / 60;
    const visitContents = [...(done.visitContents ?? []), args.content];
    // Several reports add up: 2 hours so far and 1.5 more make 3.5. A negative span adds nothing,
    // while its text is still appended.
    keep(company, { ...done, isFinished: true, hours: (done.hours ?? 0) + Math.max(hours, 0), visitContents });
    keepFiles(company, done.id, args.filesRoot);
  },
);

crm.post(
  at('workPlan/cALSaveRecording'),
  'dispatchId filesRoot recordingStartTime recordingEndTime duration fileName',
  ({ company, me, args }) => {
    const { done } = own(company, me, args.dispatchId);
    // Each recording gets a group of its own, so the first file found in it is the one just
    // uploaded.
    const group = `${done.id}/sound/${company.nextId()}`;
    keepFiles(company, group, args.filesRoot);
    const [file] = filesOf(company, group);
    // Refused before the recording is listed, so the progress doesn't point to a missing file.
    if (!file) refuse('录音文件不存在，请重新上传');
    const { recordingStartTime, recordingEndTime, duration } = args;
    const recordings = [...(done.recordings ?? []), { group, recordingStartTime, recordingEndTime, duration }];
    keep(company, { ...done, recordings });
    return { dispatchId: done.id, fileId: file!.id, filePath: file!.filePath };
  },
);

/** Invitations to take part in a colleague's plan. The month in the question doesn't narrow them. */
crm.get(at('workPlan/cALCombineTaskList'), 'Date IsReply', ({ company, me, args }) =>
  plans(company).all.flatMap((plan) => {
    const mine = plan.operList.find(({ operId }) => operId === me.userGuid);
    // Left out are plans the caller isn't invited to, those they are in charge of, and missions.
    if (!mine || plan.chargeOperId === me.userGuid || plan.kind === 'mission') return [];
    // A handleType of 0 means not yet answered; the query chooses between answered and open
    // invitations.
    if ((mine.handleType !== 0) !== (args.IsReply === 'true')) return [];
    const { id, content, chargeOperName, planStartTime, planEndTime = '' } = plan;
    // A reply is possible until the plan ends, or until it starts when no end is set, unless it
    // was cancelled.
    const isAllow = !plan.isCancelled && dayjs(planEndTime || planStartTime).isAfter(dayjs());
    // The end shows just its time, as slice(11) cuts the date off: 3月9日 10:00 - 12:00.
    const displayTime = `${dayjs(planStartTime).format('M月D日 HH:mm')} - ${planEndTime.slice(11)}`;
    return [{ id, title: `${chargeOperName}：${content}`, displayTime, handleType: mine.handleType, isAllow }];
  }),
);
crm.post(at('workPlan/cALHandleCombineTask'), 'id handleType', ({ company, me, args }) => {
  const mine = plans(company)
    .get(args.id)
    .operList.find(({ operId }) => operId === me.userGuid);
  if (!mine) return refuse('这项邀请已被撤回');
  // An answer is final; a second one is refused, even if it is the same.
  if (mine.handleType !== 0) refuse('这项邀请已经回复过了');
  // The comparison is strict, so the number 1 or 2 is needed and the text "1" is refused.
  if (![1, 2].includes(args.handleType)) refuse('请选择接受或拒绝');
  // Written straight into the invitee's entry in the plan, where the list of invitations reads it.
  mine.handleType = args.handleType;
});
