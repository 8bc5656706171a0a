/*
 * Registers the outcome of a customer visit: times, result, people met, notes, photos and a
 * reminder. The route's plan goes through useReport, which loads its current state and asks once
 * for a proposal; timesOf and plannedContact make that proposal side by side. The check then wants
 * a finish not before the begin, and a contact where somebody was met. prepare turns the draft
 * into the service's record, and once that is accepted VISIT_REGISTERED tells listeners which
 * dispatch it was.
 */
import { quiet } from '@/api/Request';
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { useStillOpen } from '@/components/useStillOpen';
import { emit } from '@/events/bus';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { ToastUtils } from '@/utils/toast';
import { VISIT_REGISTERED } from '../../events';
import { contactsOf } from '../../parts/choices';
import { type RemindDraft, remindBody, remindFields } from '../../parts/remindFields';
import { useControlId } from '../../parts/useControlId';
import { PlanApi } from '../api';
import type { ContactChoice } from '../forms/planDraft';
import { occurrenceDate, titleOf } from '../planState';
import type { CalendarPlan } from '../records';
import { attendancePoints, clockOf, valid, workTimes } from './times';
import { type AboutPlan, useReport } from './useReport';

interface VisitDraft extends RemindDraft, AboutPlan {
  begin?: string;
  finish?: string;
  /**
   * Kept apart from begin and finish: these hold what the attendance said and are sent along
   * unchanged, while the other two may be edited.
   */
  velkorBeginTime?: string;
  velkorFinishTime?: string;
  hours?: string;
  visitResult: number;
  contacts?: ContactChoice[];
  content?: string;
  photos?: Photo[];
}

/** Only a talk face to face needs somebody who was met. */
const MET = 1;
/**
 * The values are what the draft holds and what is sent as visitResult, so a changed number changes
 * the record and not just the list.
 */
const results = [
  { value: MET, label: '已面谈' },
  { value: 2, label: '未见到人' },
  { value: 3, label: '改约时间' },
];

/** The plan's own clock first, then what the attendance knows, then the working hours. */
async function timesOf(
  { planId, dispatchId = '' }: CalendarPlan,
  day: string,
  onFailed: () => void,
): Promise<Partial<VisitDraft>> {
  // Without a planId no source is asked at all, so the form begins with empty times.
  if (!planId) return {};
  const [clock, points] = await Promise.all([
    PlanApi.planClockTimes({ planId, day }, quiet).catch(() => {
      // The person is told, but the null lets the attendance and the working hours still fill the
      // gap.
      onFailed();
      return null;
    }),
    attendancePoints(dispatchId, day),
  ]);
  // Asked for as soon as one of the two moments is missing, because begin and finish are each
  // filled on their own below.
  const work = points.velkorBeginTime && points.velkorFinishTime ? undefined : await workTimes(day);
  // An empty or unreadable moment counts as missing and gives way to the next source. With a
  // sign-in at "2027-03-09 10:00:00", no sign-out, no attendance and work ending at 17:30, the
  // form proposes 10:00 to 17:30.
  return {
    ...points,
    begin: clockOf(valid(clock?.beginTime) || points.velkorBeginTime || work?.begin),
    finish: clockOf(valid(clock?.signOutTime) || points.velkorFinishTime || work?.finish),
  };
}

/** Whoever the visit was planned with has most likely been met. */
async function plannedContact({ customerId, contactName }: CalendarPlan) {
  // A plan that lacks either one has nobody to look for, so the contacts aren't loaded.
  if (!customerId || !contactName) return [];
  // The contact is a mere suggestion: if the list fails to load, the form opens with nobody chosen
  // instead of failing with it.
  const contacts = await contactsOf(customerId)
    .load()
    .catch(() => []);
  // The name must match exactly. Of two contacts with the same name the first is taken, and no
  // match gives an empty list.
  return contacts.filter(({ text }) => text === contactName).slice(0, 1);
}

/** Notes what came of a visit, and ends its plan for the day. */
export default function CrmVisitRegistrationAdd() {
  const { crmPlanItem, initHours, closes } = useScreen<'CrmVisitRegistrationAdd'>().params;
  const isStillOpen = useStillOpen();
  // The answer may fail after the person has left, and then the hint would appear over another
  // screen.
  const askForTimes = () => isStillOpen() && ToastUtils.info('获取签到签退时间失败，请核对报工时间', 1);
  const { plan, initial } = useReport(crmPlanItem, crmPlanItem.date, async (plan) => {
    const [times, contacts] = await Promise.all([
      timesOf(plan, occurrenceDate(plan), askForTimes),
      plannedContact(plan),
    ]);
    // The result starts as a meeting, which is why a contact is proposed with it. An empty answer
    // from timesOf leaves the other values as they are.
    return { visitResult: MET, hours: initHours, contacts, ...times };
  });
  // Read from the plan that useReport returns, not from the route's item: it is replaced when the
  // current one has loaded, and these values follow with the next render.
  const { planId, dispatchId = '', customerId } = plan;
  // The form has no field for the day, so this one date serves both moments, the record and the
  // list opened afterwards.
  const reporterDate = occurrenceDate(plan);
  const { uploadImageService, namedRoot } = useControlId();
  return (
    <RecordForm<VisitDraft>
      decides
      initial={initial}
      groups={[
        {
          title: titleOf(plan),
          note: plan.customerName,
          fields: [
            { name: 'begin', label: '开始时间', kind: 'time', required: '请选择开始和结束时间' },
            { name: 'finish', label: '结束时间', kind: 'time', required: '请选择开始和结束时间' },
            { name: 'hours', label: '拜访工时', kind: 'number', unit: '小时', required: '请输入拜访工时' },
          ],
        },
        {
          title: '拜访结果',
          fields: [
            {
              name: 'visitResult',
              label: '拜访结果',
              kind: 'choice',
              look: 'boxes',
              required: '请选择拜访结果',
              options: results,
            },
            {
              name: 'contacts',
              label: '拜访对象',
              kind: 'record',
              many: true,
              load: () => contactsOf(customerId ?? '').load(),
              note: ({ positionDictName, phone }) => [positionDictName, phone].filter(Boolean).join(' · '),
            },
          ],
        },
        {
          title: '拜访记录',
          fields: [
            { name: 'content', label: '拜访记录', kind: 'memo', max: 500, placeholder: '谈了什么，下一步做什么' },
          ],
        },
        { title: '照片', fields: [{ name: 'photos', label: '照片', kind: 'photos', upload: uploadImageService }] },
        { fields: remindFields },
      ]}
      check={({ begin, finish, visitResult, contacts }) => ({
        ...(begin && finish && finish < begin && { finish: '结束时间不能早于开始时间' }),
        ...(visitResult === MET && !contacts?.length && { contacts: '请选择拜访对象' }),
      })}
      submitText="登记拜访"
      prepare={async ({ begin, finish, contacts = [], photos, subject, ...draft }) => {
        // Both moments lie on the same day, which holds because the check refuses a finish before
        // the begin. Contacts are renamed to the service's fields, text becoming contactName, and
        // remindBody comes last so that its values win over those of the draft.
        const visit = {
          ...draft,
          beginTime: `${reporterDate} ${begin}`,
          finishTime: `${reporterDate} ${finish}`,
          planId,
          dispatchId,
          operList: contacts.map(({ id, text, phone, positionDictCode, positionDictName }) => ({
            contactId: id,
            contactName: text,
            contactPhone: phone,
            positionDictCode,
            positionDictName,
          })),
          reporterDate,
          filesRoot: await namedRoot(photos),
          ...remindBody(draft),
        };
        // The event follows only a successful answer; a rejected request passes on to the form and
        // nobody hears of a visit.
        return () => PlanApi.androidVisitRecord(visit).then(() => emit(VISIT_REGISTERED, dispatchId));
      }}
      done={{
        toast: '拜访登记成功',
        close: closes,
        list: () => void push('CrmCalendarWorkPlanDetail', { item: plan, date: reporterDate }),
      }}
    />
  );
}
