/*
 * Shows the form on which somebody reports work at the desk and sends it to PlanApi. useReport
 * supplies the plan and what the form begins with; that comes from whoAmI and from timesOn, which
 * finds a begin and a finish for one day. timesOn runs again when the report date is changed, so
 * the times follow the date. On submit, prepare joins date and clock times into full moments,
 * waits for the photos' root and returns the call that sends the report.
 */
import { useEffect } from 'react';
import { quiet } from '@/api/Request';
import { endFault } from '@/components/form/faults';
import type { Photo } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import dayjs from '@/utils/dayjs';
import { whoAmI } from '../../parts/me';
import { useControlId } from '../../parts/useControlId';
import { PlanApi } from '../api';
import { occurrenceDate, titleOf } from '../planState';
import { attendancePoints, clockOf, workTimes } from './times';
import { type AboutPlan, useReport } from './useReport';

interface ReportDraft extends AboutPlan {
  operId?: string;
  operName?: string;
  reporterDate: string;
  begin?: string;
  finish?: string;
  /**
   * The attendance's own moments have no field on the form. They travel in the draft and go out
   * with the report, even where begin and finish were changed by hand.
   */
  velkorBeginTime?: string;
  velkorFinishTime?: string;
  hours?: string;
  content?: string;
  photos?: Photo[];
}

/** Reports work at the desk for which nobody signs in anywhere. */
export default function CrmDeskWorkerReport() {
  const { item, date } = useScreen<'CrmDeskWorkerReport'>().params;
  const { dispatchId = '', isClocked } = item;
  const { uploadImageService, namedRoot } = useControlId();
  useEffect(() => {
    // Only an explicit false begins the task; an item that doesn't tell is left alone. A failure
    // is swallowed, since the form can be filled in without it.
    if (isClocked === false) void PlanApi.taskBegin({ dispatchId }, quiet).catch(() => {});
  }, []);
  /** What the attendance knows of the day, or else the working hours. */
  const timesOn = async (day: string): Promise<Partial<ReportDraft>> => {
    const points = await attendancePoints(dispatchId, day);
    const { velkorBeginTime, velkorFinishTime } = points;
    // One known moment is enough to skip the working hours. With an arrival at 08:55 and no
    // departure, begin is "08:55" and finish stays empty for the person to fill in.
    const work = velkorBeginTime || velkorFinishTime ? undefined : await workTimes(day);
    return {
      ...points,
      begin: clockOf(velkorBeginTime ?? work?.begin),
      finish: clockOf(velkorFinishTime ?? work?.finish),
    };
  };
  const { plan, initial } = useReport(item, date, async (plan) => {
    const reporterDate = occurrenceDate(plan);
    // The day comes from the plan, not from today, so the proposed times belong to the occurrence
    // being reported.
    const [me, times] = await Promise.all([whoAmI(), timesOn(reporterDate)]);
    return { operId: me?.id, operName: me?.realName, reporterDate, ...times };
  });
  return (
    <RecordForm<ReportDraft>
      decides
      initial={initial}
      groups={[
        {
          title: titleOf(plan),
          fields: [
            { name: 'operName', label: '报工人', kind: 'text', readOnly: true },
            { name: 'reporterDate', label: '报工日期', kind: 'date', required: true, min: () => '2024-01-01' },
            { name: 'begin', label: '实际开始时间', kind: 'time', required: true },
            { name: 'finish', label: '实际结束时间', kind: 'time', required: true },
            { name: 'hours', label: '工时', kind: 'number', unit: '小时' },
          ],
        },
        {
          title: '报工内容',
          fields: [
            {
              name: 'content',
              label: '报工内容',
              kind: 'memo',
              max: 500,
              required: '请输入报工内容',
              placeholder: '请输入报工内容...',
            },
          ],
        },
        { title: '图片', fields: [{ name: 'photos', label: '图片', kind: 'photos', upload: uploadImageService }] },
      ]}
      onChange={({ reporterDate }, patch, changed) => {
        // Only a new date asks again. Answering to begin or finish as well would overwrite what
        // was just typed.
        if (changed === 'reporterDate') patch(timesOn(reporterDate));
      }}
      check={({ begin, finish }) => ({ finish: endFault(begin, finish) })}
      submitText="报工"
      prepare={async ({ begin = '', finish = '', photos, subject, ...report }) => {
        // What is named before the rest stays out of the body: subject only belongs to the draft,
        // and begin, finish and photos are sent in another shape.
        const { reporterDate } = report;
        // Whoever works past midnight ends on the next day.
        const lastDay = finish < begin ? dayjs(reporterDate).add(1, 'day').format('YYYY-MM-DD') : reporterDate;
        // The times compare as text because clockOf writes two-digit hours. On 2027-03-09, "22:00"
        // to "06:00" gives a finishTime of "2027-03-10 06:00"; equal times stay on one day.
        const body = {
          ...report,
          dispatchId,
          beginTime: `${reporterDate} ${begin}`,
          finishTime: `${lastDay} ${finish}`,
          filesRoot: await namedRoot(photos),
        };
        return () => PlanApi.cALInternalReporter(body);
      }}
      done={{
        toast: '报工成功',
        // Opens the day that was reported, which may differ from the day the plan was opened on.
        list: ({ reporterDate }) => void push('CrmCalendarWorkPlanDetail', { item: plan, date: reporterDate }),
      }}
    />
  );
}
