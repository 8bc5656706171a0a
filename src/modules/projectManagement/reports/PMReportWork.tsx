/*
 * One form both reports work on a task and corrects an earlier report; the route's `editFlag` says
 * which. For a correction the record is fetched afresh before the draft is filled, and the draft's
 * own `report` later decides between `EditWorkData` and `ReportWork`. Progress over 100, a start
 * still to come and a faulty end are caught by `check`. Photos go to the store through
 * `storePicture`, apart from the report.
 */
import { taken } from '@/api/ApiException';
import { findRow } from '@/api/findRow';
import { endFault } from '@/components/form/faults';
import type { FieldGroup } from '@/components/form/fields';
import { RecordForm } from '@/components/form/RecordForm';
import { push } from '@/navigation/NavigationService';
import { useScreen } from '@/navigation/useScreen';
import { companyToday } from '@/utils/companyTime';
import { DateUtils } from '@/utils/DateUtils';
import { ProjectApi } from '../api';
import { Progress } from '../parts/Progress';
import { storePicture } from '../parts/pictures';
import { hoursLeft, planOf } from '../parts/task';
import type { Report, Task } from '../records';
import { changedReport, type Draft, dayOf, draftOf, lasting, newReport, startsLater } from './report';

/**
 * The route carries the report as the list had it, so only its id is used here and the form starts
 * from what `GetWorkData` answers now.
 */
const asItStands = async ({ id }: Report) =>
  taken(
    await findRow(
      (...page) => ProjectApi.GetWorkData({}, ...page),
      (row) => row.id === id,
    ),
    '记录不存在或已被删除',
  );

/** Reports a day's work on a task, or corrects what was reported. */
export default function PMReportWork() {
  // `item` is a task or a report, and the casts below check nothing. Whoever opens this screen for
  // a report must set `editFlag`, or the report is taken for a task.
  const { item, editFlag } = useScreen<'PMReportWork'>().params;
  const report = editFlag ? (item as Report) : undefined;
  const task = editFlag ? undefined : (item as Task);
  return (
    <RecordForm<Draft>
      changes={!!report}
      initial={async () => ({
        ...draftOf(report && (await asItStands(report))),
        before: task?.progress ?? 0,
      })}
      groups={groups(task, report)}
      check={(draft) => ({
        progress: Number(draft.progress) > 100 ? '进度不能超过100' : undefined,
        start: startsLater(draft) ? '还没到开始时间' : undefined,
        end: endFault(draft.start, draft.end),
      })}
      submitText={report ? '保存修改' : '提交报工'}
      send={(draft) =>
        draft.report
          ? ProjectApi.EditWorkData(changedReport(draft.report, draft))
          : ProjectApi.ReportWork([newReport(item.id, draft)])
      }
      done={{
        toast: report ? '修改报工成功' : '报工成功',
        list: () => void push('PMReportRecordList'),
      }}
    />
  );
}

/**
 * Exactly one of the two is given: a task for a new report, a report for a correction. A
 * correction has no deadline or hours left to tell, so its note stays away.
 */
const groups = (task?: Task, report?: Report): FieldGroup<Draft>[] => [
  {
    title: task?.name ?? report?.taskName,
    note: task && [deadline(task), hoursLeft(task)].filter(Boolean).join(' · '),
    boxes: 'figures',
    fields: [
      { name: 'hours', label: '所用工时', kind: 'number', unit: '小时', required: '请输入所用工时' },
      { name: 'progress', label: '做到', kind: 'number', unit: '%', required: '请输入进度' },
      {
        name: 'before',
        label: '',
        kind: 'custom',
        // Only a new report knows how far its task had come; for a correction `before` is merely 0
        // and a bar would mislead.
        when: () => task,
        draw: ({ before = 0, progress }) => <Step before={before} now={Number(progress)} />,
      },
    ],
  },
  {
    title: '工作时间',
    note: lasting,
    boxes: true,
    fields: [
      {
        name: 'day',
        label: '报工日期',
        kind: 'date',
        required: '请选择报工日期',
        max: () => companyToday(),
        also: () => ({ isDayChosen: true }),
      },
      {
        name: 'start',
        label: '开始时间',
        kind: 'time',
        required: '请选择开始时间',
        // The new time is written over the draft's before `dayOf` looks at it, so the day is
        // worked out from the time just chosen. The end does the same.
        also: (start, draft) => dayOf({ ...draft, start }),
      },
      {
        name: 'end',
        label: '结束时间',
        kind: 'time',
        required: '请选择结束时间',
        also: (end, draft) => dayOf({ ...draft, end }),
      },
    ],
  },
  {
    title: '备注和照片',
    fields: [
      { name: 'remarks', label: '备注', kind: 'memo', placeholder: '做了什么，还差什么' },
      { name: 'pictures', label: '照片', kind: 'photos', upload: storePicture },
    ],
  },
  {
    // A back end that doesn't tell who had a copy isn't told anew either.
    when: ({ report }) => !report || report.ccList,
    fields: [{ name: 'copies', label: '抄送', kind: 'people', many: true, from: 'PMUsers' }],
  },
];

/**
 * Undefined for a task without a planned end, which the filter in the note then leaves out along
 * with its separator.
 */
const deadline = (task: Task) => {
  const [, end] = planOf(task);
  return end && `${DateUtils.dayWords(end)}截止`;
};

/** What this report adds to the task. */
const Step = ({ before, now }: { before: number; now: number }) => {
  // From 40 to 55 adds 15. A figure that is lower, above 100 or not a number adds 0, so the bar
  // shows only what stood before and the words about this report are dropped.
  const added = now > before && now <= 100 ? now - before : 0;
  return (
    <>
      <Progress done={before} added={added} />
      <span className="type-13 text-soft">
        {[`已通过 ${before}%`, added && `这次多 ${Math.round(added * 100) / 100}%`].filter(Boolean).join('，')}
      </span>
    </>
  );
};
